import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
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
import { useDraft } from './draft';
import { History } from './History';
import { Screenshots } from './Screenshots';
import { fetchMyFeedback, submitFeedback, uploadFeedbackImage } from './service';

const LONGEST = 500;

interface FeedbackSheetProps {
  visible: boolean;
  onClose: () => void;
  onUnauthorized: () => void;
}

/** Where the user writes to the makers of the app and reads what they answer. */
export const FeedbackSheet = (props: FeedbackSheetProps) =>
  props.visible && <OpenFeedback {...props} />;

function OpenFeedback({ onClose, onUnauthorized }: FeedbackSheetProps) {
  const t = useT();
  const online = useOnline();
  const history = useSheetRead(fetchMyFeedback, { onUnauthorized });
  const { busy, note, setNote, write } = useWrites({ onUnauthorized });
  const draft = useDraft();
  const [shots, setShots] = useState<PickedImage[]>([]);
  /** How many pictures didn't get through with what was sent last; null before anything was. */
  const [missing, setMissing] = useState<number | null>(null);

  async function uploadAll(id: number): Promise<number> {
    let failures = 0;
    for (const shot of shots) {
      try {
        await uploadFeedbackImage(id, shot);
      } catch (error) {
        if (isUnauthorized(error)) throw error;
        failures += 1;
      }
    }
    return failures;
  }

  function send() {
    const content = draft.text.trim();
    if (!content) return setNote(t('ms.fb.empty'));
    if (content.length > LONGEST) return setNote(t('ms.fb.tooLong'));
    void write(async () => {
      setMissing(null);
      const { id } = await submitFeedback(content);
      setMissing(await uploadAll(id));
      draft.clear();
      setShots([]);
      await refreshShown();
    }, t('ms.fb.sendFailed'));
  }

  return (
    <Sheet visible title={t('ms.fb.title')} subtitle={t('ms.fb.subtitle')} onBack onClose={onClose}>
      {!online && <Banner tone="warn" text={t('ms.fb.offline')} />}
      {missing !== null && <Banner tone="ok" text={t('ms.fb.successLine')} />}
      {missing !== null && missing > 0 && (
        <Banner tone="warn" text={fill(t('ms.fb.shotUploadFailed'), { n: missing })} />
      )}
      <FormField
        multiline
        accessibilityLabel={t('ms.fb.title')}
        placeholder={t('ms.fb.placeholder')}
        maxLength={LONGEST}
        editable={!busy}
        value={draft.text}
        onChangeText={draft.change}
        error={note}
      />
      <Text style={[textStyles.text, styles.count]}>{`${draft.text.length}/${LONGEST}`}</Text>
      <Screenshots shots={shots} onChange={setShots} disabled={busy} />
      <Button
        block
        size="lg"
        label={busy ? t('ms.fb.sending') : t('ms.fb.send')}
        loading={busy}
        onPress={send}
      />
      <History history={history} />
      <Text style={textStyles.foot}>{t('ms.fb.foot')}</Text>
    </Sheet>
  );
}

const styles = StyleSheet.create({ count: { textAlign: 'right' } });
