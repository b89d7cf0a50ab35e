import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { themedStyles, tokens } from '../theme/tokens';
import { Icon } from './Icon';

interface LayerHeaderProps {
  title: string;
  subtitle?: string;
  /** The chevron at the left; none without it. */
  back?: { label: string; onPress?: () => void };
  right?: ReactNode;
}

/** The head of a sheet or page: a way back, the title over its subtitle, and one thing at the right. */
export function LayerHeader({ title, subtitle, back, right }: LayerHeaderProps) {
  return (
    <View style={styles.header}>
      {back && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={back.label}
          onPress={() => back.onPress?.()}
          style={styles.back}
        >
          <Icon name="back" size={24} color={tokens.text} />
        </Pressable>
      )}
      <View style={styles.titles}>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={2} style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      {right}
    </View>
  );
}

const styles = themedStyles((t) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    minHeight: 52,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
  },
  // The touch area reaches 10 further than the chevron on every side.
  back: {
    minWidth: 48,
    minHeight: 48,
    margin: -10,
    // The chevron doesn't fill its place: it begins where the content under the header does.
    marginLeft: -18,
    alignItems: 'center',
    justifyContent: 'center',
  },
  titles: { flex: 1, gap: 2 },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  subtitle: { fontSize: t.font.sm, color: t.textSub },
}));
