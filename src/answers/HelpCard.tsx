/*
 * Draws a help card with a title, steps, buttons and a mascot whose pose depends on the topic. The
 * flags asks and tells change the wording, and tells also removes the numbering, while go decides
 * whether there is a second button. The pose is worked out first because the layout follows it:
 * each pose reaches over a different part of the card, and a margin or padding elsewhere makes the
 * room. Pressing a button only calls back to the parent; the card holds no state.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ParsedHelp } from '../../contract/intent';
import { fill, useT } from '../i18n/i18n';
import type { PemmoState } from '../ui/mascot/PemmoFace';
import { PemmoSvg } from '../ui/mascot/PemmoSvg';
import { Card } from '../ui/page/Card';
import { themedStyles } from '../ui/theme/tokens';
import { cardStyles } from './kit/cardStyles';
import { IcAct } from './kit/IcAct';
import { IcHeader } from './kit/IcHeader';

/**
 * Text keys for the destinations that have a name. A destination missing here still gets a button
 * and is still passed to onGo, but with the general label.
 */
const PLACES: Partial<Record<string, string>> = {
  accounts: 'ms.help.dest.accounts',
  records: 'ms.help.dest.records',
  'family-settings': 'ms.help.dest.familySettings',
  'group-create': 'ms.help.dest.groupCreate',
  export: 'ms.help.dest.export',
  reminders: 'ms.help.dest.reminders',
  categories: 'ms.help.dest.categories',
};

/**
 * The order decides which topic gets which pose, so moving or adding an entry changes the mascot
 * on existing cards.
 */
const POSES = ['peek', 'sit', 'hug'] as const;
/**
 * The record type asks for a face for each pose. A new pose also needs a style of the same name,
 * as the card looks it up by styles[pose].
 */
const FACES: Record<(typeof POSES)[number], PemmoState> = {
  peek: 'happy',
  sit: 'attend',
  hug: 'normal',
};

/** How the mascot sits on the card of a topic; always the same for one. */
export function poseOf(id: string) {
  // A rolling hash over the characters. The remainder of 997 at each step keeps the number small
  // however long the id is: abc goes 97, 114, 642, and 642 % 3 is 0, so peek. An empty id leaves
  // 0, which is peek too.
  let hash = 0;
  for (let at = 0; at < id.length; at += 1) hash = (hash * 31 + id.charCodeAt(at)) % 997;
  return POSES[hash % POSES.length] ?? 'peek';
}

interface HelpCardProps {
  help: ParsedHelp;
  onGo: (place: string) => void;
  onClose: () => void;
}

/** Tells how something is done, and leads to where that is. */
export function HelpCard({ help, onGo, onClose }: HelpCardProps) {
  const { id, title, steps, go, asks, tells } = help;
  const t = useT();
  const pose = poseOf(id);
  // Falsy both without a destination and for one that has no name; the two cases part again where
  // go itself is tested.
  const place = go && PLACES[go];
  // What a screen reader says: the prefix plus the name of the place, such as 带我去：导出备份.
  const spoken = t('ms.help.goA11yPrefix') + t(place || 'ms.help.go');
  const way = place ? fill(t('ms.help.goTo'), { x: t(place) }) : t('ms.help.go');
  // For a card that asks, the second button is an answer and not a way to somewhere, so this label
  // is spoken as well in place of the one above.
  const goLabel = asks ? t('ms.help.isOwed') : way;
  // Closing is the primary button only when it's the only one; with a destination it steps back to
  // secondary. The mascot is drawn last, lies over the content, takes no touches and is hidden
  // from screen readers.
  return (
    <Card
      padding="lg"
      style={[styles.card, pose === 'peek' && styles.topFree, pose === 'sit' && styles.footFree]}
    >
      <IcHeader icon="info">
        {t(asks ? 'ms.help.asking' : tells ? 'ms.help.telling' : 'ms.help.header')}
      </IcHeader>
      <Text style={styles.title}>{title}</Text>
      <View style={[styles.steps, pose === 'hug' && styles.beside]}>
        {!tells && <View style={styles.axis} />}
        {steps.map((step, index) => (
          <View key={step} style={styles.step}>
            {!tells && (
              <View style={styles.badge}>
                <Text style={styles.number}>{index + 1}</Text>
              </View>
            )}
            <Text style={styles.stepText}>{step}</Text>
          </View>
        ))}
      </View>
      <View style={cardStyles.actions}>
        <IcAct variant={go ? 'sec' : 'pri'} onPress={onClose}>
          {t(asks ? 'ms.help.notOwed' : 'ms.help.close')}
        </IcAct>
        {go && (
          <IcAct variant="pri" spoken={asks ? goLabel : spoken} onPress={() => onGo(go)}>
            {goLabel}
          </IcAct>
        )}
      </View>
      <Text style={[styles.tip, pose === 'sit' && styles.besideTip]}>
        {t(tells ? 'ms.help.tipMore' : go ? 'ms.help.tipGo' : 'ms.help.tipStay')}
      </Text>
      <View aria-hidden style={[styles.mascot, styles[pose]]}>
        <PemmoSvg size={52} state={FACES[pose]} dropShadow={false} />
      </View>
    </Card>
  );
}

/**
 * Shared by the badges and the line behind them: half of it puts the line through the centre of
 * the badges and ends it inside the first and the last.
 */
const BADGE = 20;

/**
 * Some numbers belong in pairs: topFree's 30 matches peek's top of -30, and footFree's 12 matches
 * sit's bottom of -12. The right paddings keep text from running under the mascot.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  // The mascot reaches over the edge.
  topFree: { marginTop: 30 },
  footFree: { marginBottom: 12 },
  title: {
    paddingRight: 56,
    fontSize: t.font.lg,
    lineHeight: 24,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  steps: { gap: t.space.md },
  beside: { paddingRight: 56 },
  axis: {
    position: 'absolute',
    top: BADGE / 2,
    bottom: BADGE / 2,
    left: BADGE / 2,
    width: StyleSheet.hairlineWidth,
    backgroundColor: t.line,
  },
  step: { flexDirection: 'row', gap: t.space.sm },
  badge: {
    alignSelf: 'flex-start',
    minWidth: BADGE,
    minHeight: BADGE,
    paddingHorizontal: t.space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE,
    backgroundColor: t.primarySoft,
  },
  number: { fontSize: t.font.xs, fontWeight: t.weight.semibold, color: t.primary },
  stepText: { flex: 1, fontSize: t.font.base, lineHeight: 20, color: t.text },
  tip: {
    paddingTop: t.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.textSub,
  },
  besideTip: { paddingRight: 64 },
  mascot: { position: 'absolute', pointerEvents: 'none' },
  peek: { top: -30, right: 18, transform: [{ rotate: '-8deg' }] },
  sit: { bottom: -12, right: 8, transform: [{ rotate: '4deg' }] },
  hug: { top: '40%', right: -4, transform: [{ rotate: '-6deg' }] },
}));
