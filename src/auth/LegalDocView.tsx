import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';
import type { LegalKey } from '../../contract/people';
import { useT } from '../i18n/i18n';
import { BackLink } from './BackLink';
import { LegalDocBody } from './LegalDocBody';

interface Props {
  docKey: LegalKey;
  scrollRef: RefObject<ScrollView | null>;
  onBack: () => void;
}

/** A legal document under the way back to the list that it was chosen from. */
export function LegalDocView({ docKey, scrollRef, onBack }: Props) {
  const t = useT();
  return (
    <>
      <BackLink label={t('ms.legal.docBack')} onPress={onBack} />
      <LegalDocBody docKey={docKey} scrollRef={scrollRef} />
    </>
  );
}
