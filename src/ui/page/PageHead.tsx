import { Text, View } from 'react-native';
import { Button } from '../kit/Button';
import { themedStyles } from '../theme/tokens';

interface PageHeadProps {
  title: string;
  /** Left out while it isn't known, its place is kept; null where there is none. */
  sub?: string | null;
  /** Shows a link at the right. */
  action?: { label: string; onPress: () => void };
}

/** What a page is and how things stand there. */
export const PageHead = ({ title, sub, action }: PageHeadProps) => (
  <View style={styles.head}>
    <View style={styles.texts}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {sub !== null && <Text style={styles.sub}>{sub}</Text>}
    </View>
    {action && <Button variant="ghost" size="sm" flush="right" {...action} />}
  </View>
);

const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: t.space.md },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.xl, lineHeight: 30, fontWeight: t.weight.semibold, color: t.text },
  sub: { minHeight: 19, fontSize: t.font.base, lineHeight: 19, color: t.textSub },
}));
