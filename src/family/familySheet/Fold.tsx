import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Growing } from '../../ui/kit/Growing';
import { Icon } from '../../ui/kit/Icon';
import { Pocket } from '../../ui/kit/Pocket';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface FoldProps {
  title: string;
  hint?: string;
  danger?: boolean;
  startsOpen?: boolean;
  children: ReactNode;
}

/** A card whose title shows and hides the rest of it. */
export function Fold({ title, hint, danger, startsOpen = false, children }: FoldProps) {
  const [open, setOpen] = useState(startsOpen);
  return (
    <Growing>
      <Pocket stitch={false}>
        <PressableScale
          accessibilityLabel={title}
          accessibilityHint={hint}
          accessibilityState={{ expanded: open }}
          onPress={() => setOpen(!open)}
          style={styles.head}
        >
          <View style={styles.texts}>
            <Text style={[styles.title, danger && styles.danger]}>{title}</Text>
            {hint ? <Text style={styles.hint}>{hint}</Text> : null}
          </View>
          <Icon name={open ? 'chevronDown' : 'chevronRight'} size={16} color={tokens.textMuted} />
        </PressableScale>
        {open && <View style={styles.content}>{children}</View>}
      </Pocket>
    </Growing>
  );
}

const styles = themedStyles((t) => ({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 56,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
    outlineOffset: -2,
  },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  danger: { color: t.expense },
  hint: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  content: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
}));
