import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import type { LegalKey } from '../../contract/people';
import { useT } from '../i18n/i18n';
import { Sheet } from '../ui/kit/Sheet';
import { LegalDocBody } from './LegalDocBody';
import { LEGAL_NAMES } from './legalText';

interface Props {
  /** Null while no document is open. */
  docKey: LegalKey | null;
  onClose: () => void;
}

/** One legal document in a sheet of its own. */
export function LegalDocSheet({ docKey, onClose }: Props) {
  const t = useT();
  const scroll = useRef<ScrollView>(null);
  if (!docKey) return null;
  return (
    <Sheet visible title={t(LEGAL_NAMES[docKey])} scrollRef={scroll} onClose={onClose}>
      <LegalDocBody docKey={docKey} scrollRef={scroll} />
    </Sheet>
  );
}
