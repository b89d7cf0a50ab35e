import { View } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { Button } from '../kit/Button';
import { PaperFoot } from '../kit/PaperFoot';
import { themedStyles } from '../theme/tokens';
import { Banner } from './Banner';

interface FormFootProps {
  writes: Pick<SheetWrites, 'busy' | 'error'>;
  cancel: string;
  onCancel: () => void;
  save: string;
  /** Stands in place of `save` while the write runs. */
  saving?: string;
  onSave: () => void;
  /** There is nothing that could be saved now. */
  disabled?: boolean;
  /** Saving takes something away. */
  danger?: boolean;
}

/** The end of a form or a question: why it wasn't saved, and its two buttons. In a paper or on a page it stays in sight. */
export function FormFoot(props: FormFootProps) {
  const { writes, cancel, onCancel, save, saving = save, onSave, disabled, danger } = props;
  return (
    <PaperFoot>
      {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
      <View style={styles.buttons}>
        <Button
          variant="secondary"
          size="lg"
          label={cancel}
          disabled={writes.busy}
          onPress={onCancel}
          beside
        />
        <Button
          variant={danger ? 'danger' : 'primary'}
          size="lg"
          label={writes.busy ? saving : save}
          loading={writes.busy}
          disabled={disabled}
          onPress={onSave}
          beside
        />
      </View>
    </PaperFoot>
  );
}

const styles = themedStyles((t) => ({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm, paddingTop: t.space.xs },
}));
