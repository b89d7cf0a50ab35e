/*
 * Shows the note on an uncertain recognition in three states.
 */
import { LowConfidenceNote } from '../../src/understand/LowConfidenceNote';
import { Case } from '../Case';

export default function LowConfidenceExhibit() {
  // Spread before the other props, so the later cases each override one value and keep the rest.
  const note = { confidence: 0.5, canRetry: true, busy: false, onRetry: () => {} };
  return (
    <>
      <Case name="the server may be asked">
        <LowConfidenceNote {...note} />
      </Case>
      <Case name="busy">
        <LowConfidenceNote {...note} busy />
      </Case>
      <Case name="cloud recognition off">
        <LowConfidenceNote {...note} canRetry={false} />
      </Case>
    </>
  );
}
