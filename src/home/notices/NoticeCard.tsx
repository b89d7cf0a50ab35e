/*
 * Draws one notice as a card with a tag for its kind, its title and text, and a row of actions. It
 * keeps no state: what to show comes in as props, and each tap goes back through one of the three
 * callbacks. Wording that belongs to the notice passes through serverText, the card's own through
 * t.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Notice } from '../../../contract/assistant';
import { fill, listed, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { Button } from '../../ui/kit/Button';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Rise } from '../../ui/kit/Rise';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';

/**
 * Holds keys, not finished texts, so that the words are looked up at each render. A kind that is
 * missing here gets the tag for today.
 */
const TAGS = new Map([
  ['confirm', 'home.notice.tagConfirm'],
  ['done', 'home.notice.tagDone'],
  ['info', 'home.notice.tagInfo'],
]);

interface NoticeCardProps {
  item: Notice;
  /** How many others there are. */
  more: number;
  /**
   * Called from two places, the texts and the button with the notice's own label, so both do the
   * same.
   */
  onOpen: () => void;
  /**
   * The button's spoken label adds the notice's title, so that a screen reader tells what is being
   * dismissed.
   */
  onDismiss: () => void;
  /**
   * Can be called only while more is above 0, as the link isn't drawn otherwise.
   */
  onMore: () => void;
}

/** The most urgent notice, on the home page. */
export function NoticeCard({ item, more, onOpen, onDismiss, onMore }: NoticeCardProps) {
  const t = useT();
  // Changes only the colours of the tag. The alert style stands after the tag style in the list,
  // and the later one wins.
  const isAlert = item.kind === 'confirm';
  return (
    <Rise style={styles.card}>
      <View style={styles.row}>
        <Text style={[styles.tag, isAlert && styles.alert]}>
          {t(TAGS.get(item.kind) ?? 'home.notice.tagToday')}
        </Text>
        <PressableScale onPress={onOpen} ripple={false} style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {serverText(item.title)}
          </Text>
          <Text numberOfLines={2} style={styles.body}>
            {serverText(item.body)}
          </Text>
        </PressableScale>
      </View>
      <View style={styles.row}>
        <View style={styles.more}>
          {more > 0 && (
            <PressableScale onPress={onMore} hitSlop={8} ripple={false}>
              <Text style={styles.link}>{fill(t('home.notice.more'), { n: more })}</Text>
            </PressableScale>
          )}
        </View>
        <Button
          size="sm"
          variant="ghost"
          label={t('home.notice.dismiss')}
          accessibilityLabel={listed(t('home.notice.dismiss'), serverText(item.title))}
          onPress={onDismiss}
        />
        <Button size="sm" label={serverText(item.action_label)} onPress={onOpen} />
      </View>
    </Rise>
  );
}

/**
 * Both rows share one style. In each, the part with flex: 1 takes the width that is left: the
 * texts beside the tag, and below them the box of the link, which is drawn even when empty and so
 * keeps the buttons at the far end.
 */
const styles = themedStyles((t) => ({
  card: {
    gap: t.space.sm,
    marginHorizontal: t.space.lg,
    marginTop: t.space.xs,
    padding: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
    ...shadowOf2('card'),
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  tag: {
    paddingHorizontal: t.space.sm,
    paddingVertical: 3,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.xs,
    color: t.primary,
    backgroundColor: t.primarySoft,
  },
  alert: { color: t.expense, backgroundColor: t.dangerBg },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  body: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  more: { flex: 1 },
  link: { fontSize: t.font.sm, lineHeight: 20, color: t.primary },
}));
