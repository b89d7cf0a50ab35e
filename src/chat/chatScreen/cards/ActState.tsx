/*
 * Shows the lower part of a card, which depends on the state of its act: buttons or stars while it
 * waits, an undo button after an automatic entry, and a plain closing text otherwise. A press only
 * calls the `cards` object from the chat context with the card's id; the outcome comes back as a
 * changed `act` prop. All cards share the store's `acting` id, so while one is carried out the
 * buttons here are locked on the others too. The countdown is for show: the deadline itself is
 * enforced in `cards`, by `confirmAct` and `lapse`.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { fill, useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat, useChatState } from '../ChatContext';
import type { ChatAct } from './act';
import { cancelLabel, confirmLabel, endOf } from './actTexts';
import { CityRow } from './CityRow';

interface ActStateProps {
  /**
   * The id of the message that carries the card. `cards` finds the act by it, and the store's
   * `acting` holds the same id while the card is carried out.
   */
  id: string;
  act: ChatAct;
}

/** What can be done with a card now, or what became of it. */
export function ActState(props: ActStateProps) {
  // The order of the tests matters: 'auto' isn't 'pending' either, so the second test would catch
  // it and show an ending while the entry can still be undone.
  const { act } = props;
  if (act.state === 'auto') return <Undo {...props} />;
  if (act.state !== 'pending') return <Text style={styles.end}>{endOf(act)}</Text>;
  return act.action.kind === 'taste' ? <Stars {...props} /> : <Question {...props} />;
}

function Question({ id, act }: ActStateProps) {
  const { cards } = useChat();
  // Null when no card is being carried out. A match with `id` puts the spinner on this card, while
  // any id at all disables the buttons.
  const acting = useChatState((state) => state.acting);
  // Anything else that is missing is told on a press.
  const noSum =
    act.action.kind === 'record' && !act.bill?.targetRecordId && !(act.action.draft.amount > 0);
  // With an amount of 0 the confirm button stays off until an entry is chosen for the photos, as
  // `missingIn` asks for no sum then. The countdown is hidden while this card is carried out,
  // because `lapse` passes over the acting card.
  return (
    <>
      <View style={styles.buttons}>
        <Button
          size="sm"
          label={confirmLabel(act)}
          loading={acting === id}
          disabled={acting !== null || noSum}
          onPress={() => cards.confirmAct(id)}
        />
        <Button
          size="sm"
          variant="secondary"
          label={cancelLabel(act)}
          disabled={acting !== null}
          onPress={() => cards.cancelAct(id)}
        />
      </View>
      {acting !== id && <Countdown text="chat.act.countdown" deadline={act.deadline} />}
    </>
  );
}

/**
 * Here the deadline is the end of the time for undoing. Once it is over, `lapse` turns 'auto' into
 * 'done' and the closing text takes the place of this button.
 */
function Undo({ id, act }: ActStateProps) {
  const t = useT();
  const { cards } = useChat();
  const acting = useChatState((state) => state.acting);
  return (
    <View style={styles.buttons}>
      <Button
        size="sm"
        variant="secondary"
        label={t('chat.act.undo')}
        loading={acting === id}
        disabled={acting !== null}
        onPress={() => cards.undoAutoRecord(id)}
      />
      <Countdown text="chat.act.autoHint" deadline={act.deadline} />
    </View>
  );
}

/** Asks how good a shop was, or first which one it is. */
function Stars({ id, act }: ActStateProps) {
  const t = useT();
  const { palette } = useTheme();
  const { cards } = useChat();
  const locked = useChatState((state) => state.acting !== null);
  // Narrows the draft to that of a taste. It has to stand below the hooks, since React needs them
  // called in the same order on each render.
  if (act.action.kind !== 'taste') return null;
  const { stage, shop_city } = act.action.draft;
  // Before this stage there are no stars, only the request to type the shop's name. A tap on a
  // star needs no further confirmation: `rateTaste` writes the rating into the draft and goes
  // straight on to `confirmAct`.
  const rating = stage === 'rating';
  return (
    <>
      {rating ? (
        <>
          <View style={styles.stars}>
            {[1, 2, 3, 4, 5].map((stars) => (
              <PressableScale
                key={stars}
                accessibilityLabel={String(stars)}
                disabled={locked}
                onPress={() => cards.rateTaste(id, stars)}
                style={styles.star}
              >
                <Text style={[styles.starText, { color: palette.primary }]}>★</Text>
              </PressableScale>
            ))}
          </View>
          <CityRow
            id={id}
            city={shop_city}
            known="chat.taste.cityHint"
            unknown="chat.taste.cityUnknown"
          />
        </>
      ) : (
        <Text style={styles.end}>{t('chat.taste.typeShop')}</Text>
      )}
      <View style={styles.buttons}>
        <Button
          size="sm"
          variant="secondary"
          label={t('chat.taste.cancel')}
          disabled={locked}
          onPress={() => cards.cancelAct(id)}
        />
        {rating && <Countdown text="chat.act.countdown" deadline={act.deadline} />}
      </View>
    </>
  );
}

/**
 * Shorter than a second, so that a late tick doesn't make the countdown skip a number.
 */
const STEP_MS = 500;

/** How many seconds are left, in the words of a text. */
function Countdown({ text, deadline }: { text: string; deadline: number }) {
  const t = useT();
  // The function itself is passed, so React calls it for the first value only and not on each
  // render.
  const [now, setNow] = useState(Date.now);
  // One timer serves as long as the countdown is mounted. A moved deadline needs no new one,
  // because the rest is worked out from the prop on each render.
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  // Rounds up, so 9,200 ms left shows 10 and the last millisecond still shows 1. A deadline that
  // has passed stays at 0 instead of going negative until the card is ended.
  const n = Math.max(0, Math.ceil((deadline - now) / 1_000));
  return <Text style={styles.countdown}>{fill(t(text), { n })}</Text>;
}

/**
 * Equal-width digits keep the countdown from shifting as it runs. A star is 24 in a box of 40,
 * which leaves about 8 on each side; the negative margin takes that back so the row lines up with
 * the text.
 */
const styles = themedStyles((t) => ({
  end: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: t.space.sm,
    paddingTop: t.space.xs,
  },
  countdown: { fontSize: t.font.sm, color: t.textSub, fontVariant: ['tabular-nums'] },
  stars: { flexDirection: 'row', marginHorizontal: -8 },
  star: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  starText: { fontSize: 24 },
}));
