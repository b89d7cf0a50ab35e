import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { BottomPaper } from '../kit/BottomPaper';
import { About } from './About';
import { FormFoot } from './FormFoot';
import { textStyles } from './textStyles';

/** What is asked in a paper before something is done that can't be taken back. */
export interface PaperQuestion {
  title: string;
  /** What it is about, in words that the user knows. */
  about?: string;
  body: string;
  cancel: string;
  save: string;
  /** Stands in place of `save` while the write runs. */
  saving?: string;
  onSave: () => void;
  /** Yes takes nothing away. */
  harmless?: boolean;
  /** There is no connection to do it over. */
  disabled?: boolean;
}

interface AskPaperProps {
  /** The paper is closed without one. */
  question: PaperQuestion | null | undefined | false;
  writes: Pick<SheetWrites, 'busy' | 'error'>;
  onCancel: () => void;
}

/** Asks before something is deleted. Why it couldn't be is told in the same place. */
export const AskPaper = ({ question, writes, onCancel }: AskPaperProps) => (
  <BottomPaper
    visible={Boolean(question)}
    title={question ? question.title : undefined}
    onClose={() => !writes.busy && onCancel()}
  >
    {question && (
      <>
        {question.about && <About text={question.about} />}
        <Text style={textStyles.text}>{question.body}</Text>
        <FormFoot {...question} danger={!question.harmless} writes={writes} onCancel={onCancel} />
      </>
    )}
  </BottomPaper>
);
