/*
 * Lays out an entry for confirmation: the amount, a summary line, the questions still open, notes
 * on how it was understood, and the actions. It has no state of its own. The card supplies the
 * form, what was said and what is missing, and changes go back through card.change or through the
 * small components that are given the card. Corrections beyond those lead to the edit view by
 * onEdit, and saving is left to SaveButton.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { readSum } from '../../core/money';
import { memberName } from '../../family/service';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { moneyIn } from '../../ledger/currencies';
import { PressableScale } from '../../ui/kit/PressableScale';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { IcLink } from '../kit/IcLink';
import { IcSub } from '../kit/IcSub';
import { Seal } from '../kit/Seal';
import { AccountNote } from './AccountNote';
import { AmountLine } from './AmountLine';
import { CurrencyAsk } from './CurrencyAsk';
import { DayNote } from './DayNote';
import { ForeignRate } from './ForeignRate';
import { KindAsk } from './KindAsk';
import { SaveButton } from './SaveButton';
import { styles } from './styles';
import { UnknownMoney } from './UnknownMoney';
import type { RecordCard } from './useRecordCard';

interface ConfirmViewProps {
  card: RecordCard;
  others: readonly FamilyMember[];
  /** So many more entries follow. */
  more: number;
  onCancel: () => void;
  onEdit: () => void;
  /**
   * Handed on to KindAsk unchanged; nothing in this view calls it.
   */
  onMoved?: (() => void) | undefined;
}

/** The entry at a glance; one tap records it. */
export function ConfirmView({ card, others, more, onCancel, onEdit, onMoved }: ConfirmViewProps) {
  const t = useT();
  const { form, category, said, looking, missing, saving } = card;
  const income = form.type === 'income';
  // The operator is || and not ??, so an empty name also falls through. The order is the chosen
  // category, the name that was said, then dots while the lookup runs, and "uncategorized" only
  // once it has ended.
  const categoryName =
    categoryText(category?.name || said.categoryName) ||
    (looking ? '…' : t('cf.common.uncategorized'));
  // What is missing or wrong is also tapped where it stands.
  const edit = saving ? undefined : onEdit;
  // Searched among the others only, so an entry for anyone not in that list gets no name in the
  // summary.
  const member = others.find(({ user_id }) => user_id === form.forUserId);
  // Without sharedBy the test gives undefined for each member, which leaves the list empty.
  const sharers = others.filter(({ user_id }) => form.sharedBy?.includes(user_id));
  // While the kind of the entry is open, neither income nor expense is claimed.
  const type = form.isOpen ? '' : `${t(income ? 'cf.record.income' : 'cf.record.expense')} · `;
  // The card already has a field for it.
  const isAsked =
    form.isOpen ||
    form.lacksCurrency ||
    missing === 'cf.record.needPaidWith' ||
    ((said.unknownMoney || said.lacksCurrency) && missing === 'cf.record.needAmount');
  // Builds the tail of the summary from the parts that apply; filter drops the false and undefined
  // ones. Each part brings its own separator, which is why they are joined with nothing between. A
  // member the entry is for takes precedence over sharers, and a private entry names no sharers,
  // though it can still name that member.
  const dayAndRest = [
    ` · ${dayText(form.day)}`,
    form.isPrivate && t('cf.record.privateSuffix'),
    member && ` · ${t('cf.record.forPrefix')}${memberName(member)}`,
    !member &&
      !form.isPrivate &&
      sharers.length > 0 &&
      ` · ${fill(t('cf.record.sharedWith'), { names: sharers.map(memberName).join(t('cf.record.and')) })}`,
    card.book === 'shop' && t('cf.record.shopSuffix'),
  ]
    .filter(Boolean)
    .join('');

  // A sum of zero or less is passed as null, so AmountLine shows its empty text, and a lacking
  // currency is passed as null to leave out the sign. The warning for a missing field appears only
  // where no question covers it: if the bill lacks a currency and the amount is what is missing,
  // CurrencyAsk already deals with it, so isAsked suppresses the warning. Cancel gets no handler
  // while saving.
  return (
    <>
      <View style={cardStyles.head}>
        <IcHeader icon="goal">{t('cf.record.header')}</IcHeader>
        <Seal text={t('cf.record.sealWait')} tone="wait" />
      </View>
      <View>
        <AmountLine
          value={readSum(form.amount) > 0 ? readSum(form.amount) : null}
          currency={form.lacksCurrency ? null : form.currency}
        />
        <IcSub>
          {type}
          <Text style={styles.category} onPress={edit}>
            {categoryName}
          </Text>
          {dayAndRest}
        </IcSub>
      </View>
      <KindAsk card={card} onMoved={onMoved} />
      <CurrencyAsk card={card} />
      <ForeignRate card={card} />
      <UnknownMoney card={card} />
      <View style={styles.notes}>
        {said.robbed && <Text style={cardStyles.note}>{t('cf.record.robbed')}</Text>}
        {said.shareOf ? (
          <Text style={cardStyles.note}>
            {fill(t('cf.record.shareOf'), {
              x: moneyIn(form.currency, said.shareOf),
            })}
          </Text>
        ) : null}
        {said.secondary ? (
          <Text style={cardStyles.note}>
            {t('cf.record.secondaryPrefix')}
            {said.secondary}
            {t('cf.record.secondarySuffix')}
          </Text>
        ) : null}
        {more > 0 && (
          <Text style={cardStyles.note}>{fill(t('cf.record.moreToCome'), { n: more })}</Text>
        )}
        <DayNote card={card} />
        <AccountNote card={card} />
        {said.fromMemory && (
          <Text style={cardStyles.note}>
            {t('cf.record.fromMemPrefix')}
            {categoryName}
            {t('cf.record.fromMemSuffix')}
          </Text>
        )}
      </View>
      <View style={styles.links}>
        <PressableScale
          accessibilityLabel={t('cf.record.privateOff')}
          accessibilityRole="switch"
          accessibilityState={{ checked: form.isPrivate, disabled: saving }}
          disabled={saving}
          onPress={() => card.change({ isPrivate: !form.isPrivate })}
          ripple={false}
          style={styles.toggle}
        >
          {!form.isPrivate && <View style={styles.unticked} />}
          <Text style={[cardStyles.note, form.isPrivate && styles.toggled]}>
            {t(form.isPrivate ? 'cf.record.privateOn' : 'cf.record.privateOff')}
          </Text>
        </PressableScale>
        <IcLink disabled={saving} onPress={onEdit}>
          {t('cf.record.editLink')}
        </IcLink>
      </View>
      {missing && !isAsked && (
        <Text style={cardStyles.warning} onPress={edit}>
          {t(missing)}
        </Text>
      )}
      {card.error ? <Text style={cardStyles.error}>{card.error}</Text> : null}
      <View style={cardStyles.actions}>
        <IcAct variant="sec" onPress={saving ? undefined : onCancel}>
          {t('cf.common.cancel')}
        </IcAct>
        <SaveButton card={card} />
      </View>
    </>
  );
}
