/*
 * Lays out the foot of the chat and links its controls to the store and to the parts of the chat.
 * The typed text lives in the store as `draft`: the chips and the field both write it through
 * `turns.write`, and the button and the Enter key both send it through `turns.sendDraft`. One ref
 * to the field is handed down so that chips and button can give it the focus. While the user would
 * rather speak, the field and the send button give way to the hold area.
 */
import type { RefObject } from 'react';
import { ScrollView, Text, TextInput, View } from 'react-native';
import { notePresenceTyping } from '../../../core/telemetry/presence';
import { useT } from '../../../i18n/i18n';
import { Chip } from '../../../ui/kit/Chip';
import { fadedEdges } from '../../../ui/kit/fadedEdges';
import { Icon } from '../../../ui/kit/Icon';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat, useChatState } from '../ChatContext';
import { Tip } from '../Tip';
import { HoldToTalk } from './HoldToTalk';
import { ModelLine } from './ModelLine';

/**
 * Limits what is typed in the field; text written into the draft by a chip does not pass through
 * it.
 */
const MAX_LENGTH = 200;

interface InputBarProps {
  /**
   * Is null while the hold area stands in place of the field, so those who use it must allow for
   * that.
   */
  input: RefObject<TextInput | null>;
}

/** Everything under the talk: a short tip, ways to begin, and the line that is typed. */
export function InputBar({ input, hint }: InputBarProps & { hint: string | null }) {
  // Decides between field and hold area. The draft stays in the store, so a half-typed line is
  // still there after a change to speaking and back.
  const speaks = useChatState((state) => state.speaks);
  return (
    <View style={styles.foot}>
      <View style={styles.tip}>
        <Tip />
        <ModelLine />
      </View>
      <QuickChips input={input} />
      {hint && <TypingHint hint={hint} />}
      <View style={styles.bar}>
        <PhotoButton />
        <View style={[styles.line, speaks && styles.spoken]}>
          {speaks ? <HoldToTalk /> : <TypedLine input={input} />}
          <ModeButton />
          {!speaks && <SendButton input={input} />}
        </View>
      </View>
    </View>
  );
}

/** Puts the beginning of a line into the field. */
function QuickChips({ input }: InputBarProps) {
  const t = useT();
  const { store, turns } = useChat();
  // The first text is the label, the second what is put into the field. The label is also the list
  // key, so two chips must not share one in any language.
  const seeds = [
    [t('chat.quick.record'), t('chat.quick.recordSeed')],
    [t('chat.quick.asset'), t('chat.quick.assetSeed')],
    [t('chat.quick.ask'), t('chat.quick.askSeed')],
    [t('chat.quick.remind'), t('chat.quick.remindSeed')],
  ] as const;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      style={[styles.quick, fadedEdges.sides]}
      contentContainerStyle={styles.chips}
    >
      {seeds.map(([label, draft]) => (
        <Chip
          key={label}
          label={label}
          onPress={() => {
            // Clears a tip that belongs to what went before, then writes the seed and gives the
            // field the focus so that the user can go on typing. In speaking mode there is no
            // field, and the focus call does nothing.
            store.setState({ tip: '' });
            turns.write(draft);
            input.current?.focus();
          }}
        />
      ))}
    </ScrollView>
  );
}

/** She answers a pause in typing; a press puts the line away. */
function TypingHint({ hint }: { hint: string }) {
  const t = useT();
  const { palette } = useTheme();
  // The hint comes in from above as a prop, while putting it away goes through the typing observer
  // that the chat holds.
  const { typing } = useChat();
  return (
    <PressableScale
      accessibilityLabel={`${hint} ${t('chat.typing.dismiss')}`}
      onPress={typing.clearHint}
      style={[styles.hint, { backgroundColor: palette.primarySoft }]}
    >
      <Text accessibilityLiveRegion="polite" style={[styles.hintText, { color: palette.primary }]}>
        {hint}
      </Text>
    </PressableScale>
  );
}

/**
 * Cannot be pressed while an answer is on its way or a photo is being read. Only reading changes
 * the icon and counts as busy for a screen reader; waiting for an answer just fades the button.
 */
function PhotoButton() {
  const t = useT();
  const { tokens } = useTheme();
  const { photos } = useChat();
  const reading = useChatState((state) => state.readingPhoto);
  // The hook is called first and `reading` is joined after it, so the number of hooks stays the
  // same on each render.
  const off = useChatState((state) => state.busy) || reading;
  return (
    <PressableScale
      accessibilityLabel={t('chat.page.imgBtn')}
      accessibilityState={{ disabled: off, busy: reading }}
      disabled={off}
      onPress={photos.pickChatPhotos}
      style={[styles.round, styles.photo, off && styles.off]}
    >
      <Icon name={reading ? 'more' : 'plus'} color={tokens.textSub} />
    </PressableScale>
  );
}

/** Changes between typing and speaking. */
function ModeButton() {
  const t = useT();
  const { tokens } = useTheme();
  const { store, voice } = useChat();
  const speaks = useChatState((state) => state.speaks);

  function change() {
    // The hold area leaves the screen with this change, and the release of a finger on it might
    // never be heard. So a hold under way is cancelled before the mode turns.
    voice.cancelHold();
    store.setState({ speaks: !speaks, tip: '' });
  }

  return (
    <PressableScale
      accessibilityLabel={t(speaks ? 'chat.page.toKeyboard' : 'chat.page.toVoice')}
      onPress={change}
      style={styles.round}
    >
      <Icon name={speaks ? 'keyboard' : 'mic'} color={tokens.textSub} />
    </PressableScale>
  );
}

/**
 * The field shows what the store holds, so a seed from a chip or a draft emptied elsewhere appears
 * in it at once. It may grow over several lines, yet Enter sends and does not break the line. The
 * arrow around `sendDraft` matters: that function takes a line as its argument, and would
 * otherwise be given the submit event.
 */
function TypedLine({ input }: InputBarProps) {
  const t = useT();
  const { tokens } = useTheme();
  const { turns } = useChat();
  const draft = useChatState((state) => state.draft);
  return (
    <TextInput
      ref={input}
      value={draft}
      multiline
      maxLength={MAX_LENGTH}
      autoComplete="off"
      placeholder={t('chat.page.placeholder')}
      placeholderTextColor={tokens.textMuted}
      accessibilityLabel={t('chat.page.placeholder')}
      submitBehavior="submit"
      returnKeyType="send"
      enterKeyHint="send"
      onChangeText={turns.write}
      onSubmitEditing={() => turns.sendDraft()}
      onFocus={() => void notePresenceTyping(true)}
      onBlur={() => void notePresenceTyping(false)}
      style={[styles.input, GROWING]}
    />
  );
}

function SendButton({ input }: InputBarProps) {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { turns } = useChat();
  // A draft of spaces or line breaks alone counts as empty. The selector gives a plain boolean, so
  // typing further letters does not render the button anew.
  const off = useChatState(({ busy, draft }) => busy || !draft.trim());

  // Sends what is in the store, the same way as Enter, and then brings the focus back so that the
  // next line can follow.
  function send() {
    turns.sendDraft();
    // A press on the button took the focus, and with it the keyboard.
    input.current?.focus();
  }

  return (
    <PressableScale
      accessibilityLabel={t('chat.page.send')}
      accessibilityState={{ disabled: off }}
      disabled={off}
      hitSlop={4}
      onPress={send}
      style={[styles.round, { backgroundColor: palette.primary }, off && styles.off]}
    >
      <Icon name="send" size={18} color={tokens.onColor} />
    </PressableScale>
  );
}

// In the browser only this makes a field as high as its text. The style's type knows only the phone's words.
const GROWING: object = { fieldSizing: 'content' };

/**
 * Several sizes depend on each other. One line of text fills the least height of the field: 9 + 22
 * + 9 = 40, the same as a round button. At 132 the field stops growing, after about five lines,
 * and scrolls. The photo button stands outside the frame, so its margin of 5 makes up for the
 * frame's padding of 4 and border of 1.
 */
const styles = themedStyles((t) => ({
  foot: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    gap: t.space.sm,
    paddingTop: t.space.sm,
    paddingBottom: t.space.sm,
  },
  tip: { paddingHorizontal: t.space.lg },
  quick: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: t.space.sm, paddingHorizontal: t.space.lg },
  hint: {
    alignSelf: 'flex-start',
    marginHorizontal: t.space.lg,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: t.radiusCard,
    borderBottomLeftRadius: 6,
  },
  hintText: { fontSize: t.font.sm, lineHeight: 18 },
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: t.space.sm,
    paddingHorizontal: t.space.md,
  },
  line: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 2,
    padding: 4,
    paddingLeft: t.space.lg,
    borderWidth: 1,
    borderColor: t.line,
    borderRadius: 24,
    backgroundColor: t.card,
  },
  spoken: { paddingLeft: 4 },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 40,
    maxHeight: 132,
    paddingVertical: 9,
    fontSize: 16,
    lineHeight: 22,
    color: t.text,
    outlineWidth: 0,
  },
  // Stands level with the line beside it.
  photo: { marginBottom: 5 },
  round: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
  },
  off: { opacity: t.opacity.disabled },
}));
