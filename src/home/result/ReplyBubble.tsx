/*
 * Fills the mascot's bubble and the links under it. The text comes from the first source that has
 * one: words brought by the result, an answer to small talk, a reply written for a line not
 * understood, or a stock line. The last but one and small talk exclude each other by the result's
 * reason. Replies arrive later and replace what is shown, and each link closes the result, some
 * opening another place afterwards.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { quickReply } from '../../chat/quickReply';
import { useRead } from '../../core/net/useRead';
import { noteEntrance } from '../../core/telemetry/counting';
import { fill, textOf, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import type { NavEntry } from '../../understand/navEntries';
import { respond } from '../../understand/persona';
import { chatReply, matchChat } from '../../understand/smallTalk';
import { pickLine } from '../lines/mascotLines';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShownResult } from './result';

/** What the mascot says to small talk, to a question for a place, and to what she didn't catch. */
export function ReplyBubble({ shown }: { shown: ShownResult }) {
  const t = useT();
  const { navigation, result, later } = useShell();
  const { navSuggestion: place, words } = shown;
  const { text, reason } = shown.result;
  const chats = reason === 'chat';
  // Hooks have to run at every render, so a source that doesn't apply is given null instead of
  // being skipped. With words at hand both get null.
  const talk = useSmallTalk(chats && !words ? text : null);
  const own = useOwnWords(chats || words ? null : text);
  // Small talk for which the phone has no answer ends at the stock line, since useOwnWords was
  // given null.
  const reply = words ?? talk ?? own ?? pickLine('unknown');

  function keepChatting() {
    result.close();
    // Waits until the layer, which fades for 180 ms, is out of the way.
    later(250, () => navigation.openSheet('chat'));
  }

  return (
    <Card padding="lg" style={styles.bubble}>
      <Text accessibilityLiveRegion="polite" style={styles.text}>
        {reply}
      </Text>
      <View style={styles.links}>
        {place && <PlaceLink place={place} from="chat" />}
        <Link
          label={t('home.result.keepChatting')}
          spoken={t('home.result.keepChattingSpoken')}
          onPress={keepChatting}
        />
        <Link quiet label={t('home.result.fold')} onPress={result.close} />
      </View>
    </Card>
  );
}

/** The answer to small talk: at once the phone's own, if it has one for the line, then hers. */
function useSmallTalk(line: string | null): string | null {
  const t = useT();
  const own = line === null ? null : chatReply(line);
  const [hers, setHers] = useState<string | null>(null);
  const ask = useEffectEvent(async (signal: AbortSignal) => {
    // Her reply is only asked for when the phone has an answer of its own, which goes along with
    // the request.
    if (line === null || own === null) return;
    const reply = await quickReply(line, own);
    // After unmounting, the controller has aborted and a late reply is ignored.
    if (!signal.aborted) setHers(reply);
  });
  // Asks once per mount. That is enough because ResultLayer keys its content by the id of the
  // result, so another result mounts a new bubble.
  useEffect(() => {
    const shown = new AbortController();
    void ask(shown.signal);
    return () => shown.abort();
  }, []);
  // Until her reply is there, the phone's own answer shows if matchChat knows the line; otherwise
  // a word that she is thinking.
  return hers ?? (own && (matchChat(line) ? own : t('home.thinking')));
}

/** Her words for a line that nobody understood, as soon as the phone's own model has written them. */
function useOwnWords(line: string | null): string | null {
  const score = useShellState((state) => state.summary?.family.intimacy_score ?? 0);
  // A null line is never sent to the model. A reply with a digit in it is discarded below, which
  // leaves the bubble with its stock line.
  const { data } = useRead(async () => (line === null ? null : respond(line, score)));
  // A figure would be made up.
  return data && !/\d/.test(data) ? data : null;
}

/** Leads to a place that a sentence seems to ask for. */
export function PlaceLink({ place, from }: { place: NavEntry; from: 'chat' | 'card' }) {
  const t = useT();
  const { navigation, result, later } = useShell();

  function go() {
    // Counted apart by origin, as nav_suggest_click.card for a link under a card; the way there
    // doesn't wait for it.
    void noteEntrance(`nav_suggest_click.${from}`);
    result.close();
    later(200, () => navigation.openTarget(place.target));
  }

  const title = textOf(place.title);
  return (
    <Link
      label={fill(t('home.result.visit'), { title })}
      spoken={fill(t('home.result.visitSpoken'), { title })}
      onPress={go}
    />
  );
}

interface LinkProps {
  label: string;
  /** Where it differs from the label. */
  spoken?: string;
  onPress: () => void;
  quiet?: boolean;
}

/**
 * The label is 18 high, and a hitSlop of 10 on each side brings the area to touch to about 38.
 */
function Link({ label, spoken, onPress, quiet = false }: LinkProps) {
  const { palette, tokens } = useTheme();
  return (
    <PressableScale accessibilityLabel={spoken} hitSlop={10} onPress={onPress} ripple={false}>
      <Text style={[styles.link, { color: quiet ? tokens.textSub : palette.primary }]}>
        {label}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  bubble: { gap: t.space.md },
  text: { fontSize: t.font.md, lineHeight: 24, color: t.text },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.lg, rowGap: t.space.md },
  link: { fontSize: t.font.base, lineHeight: 18 },
}));
