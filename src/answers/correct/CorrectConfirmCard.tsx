import { useEffect } from 'react';
import { ActivityIndicator, View } from 'react-native';
import type { ParsedCorrection } from '../../../contract/intent';
import type { LedgerRecord } from '../../../contract/ledger';
import { money } from '../../core/money';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { ErrLine } from '../../ui/page/ErrLine';
import { tokens } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { IcSub } from '../kit/IcSub';
import { Seal } from '../kit/Seal';
import { TurningCard } from '../kit/TurningCard';
import { Correction } from './Correction';
import { findEntry } from './findEntry';

export interface CorrectConfirmCardProps {
  /** Read once: another correction is another card. */
  correct: ParsedCorrection;
  /** The entry that it is for shows. */
  onFound?: (entry: LedgerRecord) => void;
  /** The entry is changed; its receipt follows. */
  onStored: () => void;
  onDone: () => void;
  onCancel: () => void;
  onGoRecords: () => void;
  onUnauthorized: () => void;
}

/** What comes of others, such as refunds, changes with them. */
const CORRECTABLE = ['expense', 'income'] as const;

/** Looks for the entry that a sentence corrects and has the user confirm the change. */
export function CorrectConfirmCard(props: CorrectConfirmCardProps) {
  const { correct, onFound, onCancel, onGoRecords, onUnauthorized } = props;
  const t = useT();
  // Not refreshed: what is written meanwhile must not put another entry under the user's hand.
  const find = async () => {
    const found = await findEntry(correct, CORRECTABLE);
    if (found) onFound?.(found);
    return found;
  };
  const search = useRead(find, { wanted: false, onUnauthorized });
  const { data: entry, error, reload } = search;
  useEffect(() => void reload(), [reload]);

  if (entry) return <Correction {...props} entry={entry} />;
  const missing = entry === null;
  return (
    <TurningCard view={missing ? 'missing' : 'search'}>
      <View style={cardStyles.head}>
        <IcHeader icon="goal">{t('cf.correct.header')}</IcHeader>
        {missing && <Seal text={t('cf.correct.sealNotFound')} tone="wait" />}
      </View>
      {missing && (
        <IcSub>
          {fill(t('cf.correct.notFound2'), { x: saidOf(correct) || t('cf.correct.thisOne') })}
        </IcSub>
      )}
      {error && <ErrLine text={messageOf(error, t('cf.correct.notFoundErr'))} onRetry={reload} />}
      {missing || error ? (
        <View style={cardStyles.actions}>
          <IcAct variant="sec" onPress={onCancel}>
            {t('cf.correct.retrySay')}
          </IcAct>
          <IcAct variant="pri" onPress={onGoRecords}>
            {t('cf.correct.goRecords')}
          </IcAct>
        </View>
      ) : (
        <>
          <ActivityIndicator color={tokens.primary} />
          <IcSub>{t('cf.correct.searching')}</IcSub>
        </>
      )}
    </TurningCard>
  );
}

/** What the sentence told of the entry. */
const saidOf = ({ old_amount, target_hint }: ParsedCorrection) =>
  [old_amount !== null && money(old_amount), target_hint].filter(Boolean).join(' · ');
