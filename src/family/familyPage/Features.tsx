/*
 * Draws one card of tags: first those of features open to the family, in the highlighted style,
 * then those that open later, in the plain outline. featureTags hands over both lists as finished,
 * translated texts, so the code here only decides whether there is a card at all and how a tag
 * looks.
 */
import { Text, View } from 'react-native';
import type { FamilyInfo } from '../../../contract/people';
import { useT } from '../../i18n/i18n';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { themedStyles } from '../../ui/theme/tokens';
import { featureTags } from './features';

/** What the family uses together; nothing while that is nothing. */
export function Features({ family }: { family: FamilyInfo }) {
  const t = useT();
  const { open, soon } = featureTags(family);
  // This return has to stay below useT, since hooks must run in the same order on each render.
  if (open.length + soon.length === 0) return null;
  return (
    <Card>
      <CardHeader>{t('pg.family.featTitle')}</CardHeader>
      <View style={styles.tags}>
        {open.map((text) => (
          <Text key={text} style={[styles.tag, styles.open]}>
            {text}
          </Text>
        ))}
        {soon.map((text) => (
          <Text key={text} style={styles.tag}>
            {text}
          </Text>
        ))}
      </View>
    </Card>
  );
}

/**
 * open is laid over tag and replaces only its colours, so both kinds of tag keep the same size.
 */
const styles = themedStyles((t) => ({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: t.line,
    borderRadius: 999,
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.textSub,
  },
  open: { borderColor: t.primarySoft, backgroundColor: t.primarySoft, color: t.primary },
}));
