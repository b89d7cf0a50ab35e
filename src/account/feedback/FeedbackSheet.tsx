/*
 * Lets the user write a text with pictures, sends both and lists earlier texts with their answers.
 * The text comes from a draft that outlives the sheet, while pictures, messages and the success
 * line start afresh at each opening. A send first posts the text, then uses the id it gets to
 * upload the pictures one by one, and clears the field only after that. Pictures that fail don't
 * undo the send: they are counted and reported next to the success line.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView, Text } from 'react-native';
import { isUnauthorized } from '../../core/net/apiError';
import { useOnline } from '../../core/net/connection';
import { refreshShown } from '../../core/net/shown';
import { useSheetRead } from '../../core/net/useSheetRead';
import { useWrites } from '../../core/net/useWrites';
import { fill, useT } from '../../i18n/i18n';
import type { PickedImage } from '../../platform/media';
import { Button } from '../../ui/kit/Button';
import { FormField } from '../../ui/kit/FormField';
import { Sheet } from '../../ui/kit/Sheet';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { useDraft } from './draft';
import { History } from './History';
import { Screenshots } from './Screenshots';
import { fetchMyFeedback, submitFeedback, uploadFeedbackImage } from './service';

/**
 * Limits what can be typed, is checked again before sending and is the second number of the
 * counter.
 */
const LONGEST = 500;

interface FeedbackSheetProps {
  visible: boolean;
  onClose: () => void;
  onUnauthorized: () => void;
  /** Stands in the field unless something was written there and not sent. */
  prefill?: string;
}

/**
 * Where the user writes to the makers of the app and reads what they answer. A text that is on its way
 * when the sheet closes still is when it opens again.
 */
export function FeedbackSheet(props: FeedbackSheetProps) {
  const { visible, onClose, onUnauthorized, prefill } = props;
  const t = useT();
  const online = useOnline();
  const history = useSheetRead(fetchMyFeedback, { visible, onUnauthorized });
  const { busy, note, setNote, write } = useWrites({ onUnauthorized });
  const [text, setText] = useDraft(prefill);
  // Held in this state alone: unlike the text, pictures are not part of the draft.
  const [shots, setShots] = useState<PickedImage[]>([]);
  /** How many pictures didn't get through with what was sent last; null before anything was. */
  const [missing, setMissing] = useState<number | null>(null);
  const scroll = useRef<ScrollView>(null);

  // A layout effect, so that the last visit's message, pictures and success line are gone before
  // the sheet is painted. The text is left alone, as it belongs to the draft.
  useLayoutEffect(() => {
    if (!visible) return;
    setNote('');
    setShots([]);
    setMissing(null);
  }, [visible, setNote]);

  function change(next: string) {
    setText(next);
    setNote('');
  }

  // Gives back how many pictures failed: if the second of three doesn't get through, the third is
  // still tried and the result is 1.
  async function uploadAll(id: number): Promise<number> {
    let failures = 0;
    // Goes through the list as it was when the user pressed send. Reopening the sheet empties the
    // state but not this list, so the uploads carry on.
    for (const shot of shots) {
      try {
        await uploadFeedbackImage(id, shot);
      } catch (error) {
        // An ended login is not counted as a lost picture. It stops the loop and goes on to the
        // write that called this.
        if (isUnauthorized(error)) throw error;
        failures += 1;
      }
    }
    return failures;
  }

  function send() {
    const content = text.trim();
    if (!content) return setNote(t('ms.fb.empty'));
    // Measured without the blanks around it: 498 characters with four blanks beside them count 502
    // in the field but pass here.
    if (content.length > LONGEST) return setNote(t('ms.fb.tooLong'));
    void write(async () => {
      // Takes away the success line of an earlier send while this one is on its way.
      setMissing(null);
      // Has to come first, as the pictures need the id. When it fails, nothing below runs, so the
      // text and the pictures are still there for another try.
      const { id } = await submitFeedback(content);
      // Any number brings up the success line, 0 included. One above 0 adds the warning with the
      // count.
      setMissing(await uploadAll(id));
      setText('');
      setShots([]);
      // The banners stand at the top of the sheet and the button further down, so without this the
      // result could be out of sight.
      scroll.current?.scrollTo({ y: 0 });
      await refreshShown();
    }, t('ms.fb.sendFailed'));
  }

  return (
    <Sheet
      visible={visible}
      title={t('ms.fb.title')}
      subtitle={t('ms.fb.subtitle')}
      scrollRef={scroll}
      onBack
      onClose={onClose}
    >
      {!online && <Banner tone="warn" text={t('ms.fb.offline')} />}
      {missing !== null && <Banner tone="ok" text={t('ms.fb.successLine')} />}
      {missing !== null && missing > 0 && (
        <Banner tone="warn" text={fill(t('ms.fb.shotUploadFailed'), { n: missing })} />
      )}
      <Card style={styles.letter}>
        <FormField
          multiline
          accessibilityLabel={t('ms.fb.title')}
          placeholder={t('ms.fb.placeholder')}
          maxLength={LONGEST}
          editable={!busy}
          value={text}
          onChangeText={change}
        />
        <Text style={[textStyles.text, styles.count]}>{`${text.length}/${LONGEST}`}</Text>
        <Screenshots shots={shots} onChange={setShots} disabled={busy} />
      </Card>
      <Button
        block
        size="lg"
        label={busy ? t('ms.fb.sending') : t('ms.fb.send')}
        loading={busy}
        onPress={send}
      />
      {note !== '' && <Banner tone="danger" text={note} />}
      <History history={history} />
      <Text style={textStyles.foot}>{t('ms.fb.foot')}</Text>
    </Sheet>
  );
}

const styles = themedStyles((t) => ({
  letter: { gap: t.space.sm },
  count: { textAlign: 'right' },
}));
