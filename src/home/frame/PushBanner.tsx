/*
 * Shows the family's unread notes as a card that slides in from above, with the first note's text
 * to unfold and two ways to be rid of it. The notes, the unfolded state and the ids that were put
 * off live in the shell's store; the card is drawn from there and its handlers write back to it.
 * Reading a note tells the server first and takes it out of the store only when that worked, and
 * the next note moves up. Putting off only writes ids to the store and hides the whole list.
 */
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { ackRelay } from '../../family/relay';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { Growing } from '../../ui/kit/Growing';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { PressableScale } from '../../ui/kit/PressableScale';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { DUR, EASE } from '../../ui/theme/motion';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShellState } from '../shell/shell';

const ENTER = { duration: DUR.push, easing: EASE };
const ABOVE = -220;

/**
 * Notes that the family has left for the user, above every page until they are read or put off. It
 * takes room of its own, so nothing below is out of reach.
 */
export function PushBanner() {
  const t = useT();
  const { palette } = useTheme();
  const { layers, store, onChanged } = useShell();
  // An empty result is a new array each time. Compared by its elements it counts as unchanged,
  // where a comparison by reference would see a change at every call.
  const notes = useShellState(useShallow(unreadNotes));
  const [first] = notes;
  const count = notes.length;
  const expanded = useShellState((state) => state.relayExpanded);
  const covered = useShellState((state) => state.resultOpen);
  const offset = useGlide('translateY', ABOVE);
  // Runs before the screen is painted, so the card isn't seen at rest before it slides. It depends
  // on the count: a third note, or one of two being read, makes the card come in again, while at 0
  // there is nothing to move.
  useLayoutEffect(() => {
    if (count === 0) return;
    offset.put(ABOVE);
    offset.move(0, ENTER);
  }, [count, offset]);

  const fold = () => store.setState({ relayExpanded: false });

  /** All of them, until another one comes or the app starts anew. */
  function putOff() {
    fold();
    // The ids replace the earlier ones. Nothing is lost by that, since a list that is shown holds
    // every incoming note, also those put off before.
    store.setState({ notesPutOff: notes.map(({ id }) => id) });
  }

  async function acknowledge(id: number) {
    // Folds before the request, so the card is small again whatever the answer; after a failure
    // the same note waits there folded.
    fold();
    try {
      await ackRelay(id);
    } catch {
      return layers.showHomeToast(t('home.frame.ackFailed'));
    }
    // Filters the list as it is now, not the `notes` of the drawing that was pressed: one that
    // came during the request stays.
    store.setState(({ incomingRelays }) => ({
      incomingRelays: incomingRelays.filter((note) => note.id !== id),
    }));
    onChanged();
    layers.showHomeToast(t('home.frame.acked'));
  }

  return (
    // It comes by itself, maybe while somebody reaches for what stands below.
    <Growing>
      {first && !covered && (
        <GlideView glide={offset} style={styles.banner}>
          <PressableScale
            accessibilityState={{ expanded }}
            onPress={() => store.setState({ relayExpanded: !expanded })}
            style={styles.row}
          >
            <View style={[styles.avatar, { backgroundColor: palette.primarySoft }]}>
              <PemmoSvg size={22} dropShadow={false} />
            </View>
            <View style={styles.texts}>
              <Text style={styles.tag}>{fill(t('home.frame.messages'), { n: count })}</Text>
              <Text numberOfLines={2} style={styles.title}>
                {t('home.frame.messageTitle')}
              </Text>
              <Text numberOfLines={1} style={styles.tag}>
                {t('home.frame.messageSub')}
              </Text>
            </View>
            <Text
              style={[styles.go, { color: palette.primary, backgroundColor: palette.primarySoft }]}
            >
              {t(expanded ? 'home.frame.fold' : 'home.frame.unfold')}
            </Text>
          </PressableScale>
          {expanded && (
            <View style={styles.detail}>
              <ScrollView style={[styles.area, fadedEdges.foot]}>
                <Text style={styles.note}>{first.text}</Text>
              </ScrollView>
              <View style={styles.buttons}>
                <Button size="sm" variant="ghost" label={t('home.frame.later')} onPress={putOff} />
                <Button
                  size="sm"
                  label={t('home.notice.dismiss')}
                  onPress={() => void acknowledge(first.id)}
                />
              </View>
            </View>
          )}
        </GlideView>
      )}
    </Growing>
  );
}

/** When another one comes, those that were put off show with it. */
function unreadNotes({ incomingRelays, notesPutOff }: ShellState) {
  // All or nothing: with 1 and 2 put off the list is empty, and when 3 comes all three are
  // returned. `every` also holds for no notes at all, so that case gives the empty list too.
  return incomingRelays.every(({ id }) => notesPutOff.includes(id)) ? [] : incomingRelays;
}

const styles = themedStyles((t) => ({
  banner: {
    zIndex: 50,
    marginTop: 10,
    marginBottom: t.space.xs,
    marginHorizontal: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
    ...shadowOf2('card'),
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, padding: t.space.md },
  avatar: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
  },
  texts: { flex: 1, gap: 1 },
  tag: { fontSize: t.font.xs, color: t.textSub },
  title: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  go: {
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.sm,
  },
  detail: { paddingHorizontal: t.space.lg, paddingBottom: t.space.md },
  // With large letters a long note would push its buttons off the screen.
  area: { flexGrow: 0, maxHeight: 280 },
  note: { paddingBottom: FADE, fontSize: t.font.md, lineHeight: 23, color: t.text },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: t.space.sm },
}));
