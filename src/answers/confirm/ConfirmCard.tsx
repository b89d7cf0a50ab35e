import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { type FeedbackKind, feedback } from '../../core/feedback';
import { useOnline } from '../../core/net/connection';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { newClientKey } from '../../ledger/clientKeys';
import { Icon, type IconName } from '../../ui/kit/Icon';
import { tokens } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { IcLink } from '../kit/IcLink';
import { TurningCard } from '../kit/TurningCard';
import { styles } from './styles';

/** What the cards here are told by whoever shows them. */
export interface ConfirmHost {
  /** The key of the user action that made the card: under it the thing is stored once. */
  clientKey?: string;
  /** The thing is safe; its receipt follows. */
  onStored?: () => void;
  /** The receipt has been read. */
  onSaved: () => void;
  onCancel: () => void;
  onUnauthorized: () => void;
}

interface ConfirmCardProps extends ConfirmHost {
  icon: IconName;
  /** Gives a text of the card by its name; those asked for here are in the group of every card. */
  text: (
    name: 'header' | 'backPreview' | 'saving' | 'saveFailed' | 'receipt' | 'receiptHint' | 'ok',
  ) => string;
  labels: { cancel: string; edit: string; save: string };
  /** Why it can't be stored without a connection; left out, that is tried. */
  offline?: string;
  form: { check: () => boolean; mistakes: Partial<Record<string, string>> };
  /** Opens with the fields, because what was said tells too little. */
  opensFields?: boolean;
  /** Nothing can be stored yet from the view at a glance. */
  incomplete?: boolean;
  store: (clientKey: string) => Promise<unknown>;
  cue: FeedbackKind;
  glance: ReactNode;
  fields: (editable: boolean) => ReactNode;
}

/** Shows one new thing before it is stored, lets the user change it, stores it, and becomes its receipt. */
export function ConfirmCard(props: ConfirmCardProps) {
  const { icon, text, labels, offline, form, opensFields, incomplete, store, cue } = props;
  const t = useT();
  const online = useOnline();
  const writes = useSheetWrites(props, offline);
  const [clientKey] = useState(() => props.clientKey ?? newClientKey());
  const [view, setView] = useState<'glance' | 'fields' | 'receipt'>(
    opensFields ? 'fields' : 'glance',
  );
  const { busy, tip, error } = writes;
  const atGlance = view === 'glance';

  // Beside its field a mistake is told there.
  const mistake = atGlance && Object.values(form.mistakes).find(Boolean);
  const problem = mistake ? t(mistake) : !online && tip ? tip.text : error;

  async function write() {
    await store(clientKey);
    feedback(cue);
    setView('receipt');
    props.onStored?.();
  }

  function save() {
    if (form.check()) writes.begin(() => void writes.save(write, undefined, text('saveFailed')));
  }

  if (view === 'receipt') {
    return (
      <TurningCard view={view}>
        <IcHeader icon={icon}>{text('header')}</IcHeader>
        <View style={styles.receipt}>
          <Icon name="check" size={20} color={tokens.income} />
          <View style={styles.receiptTexts}>
            <Text accessibilityLiveRegion="polite" style={styles.done}>
              {text('receipt')}
            </Text>
            <Text style={cardStyles.note}>{text('receiptHint')}</Text>
          </View>
        </View>
        <View style={cardStyles.actions}>
          <IcAct variant="pri" onPress={props.onSaved}>
            {text('ok')}
          </IcAct>
        </View>
      </TurningCard>
    );
  }

  return (
    <TurningCard view={view}>
      {offline && !online && problem !== offline ? (
        <Text style={cardStyles.warning}>{offline}</Text>
      ) : null}
      <IcHeader icon={icon}>{text('header')}</IcHeader>
      {atGlance ? props.glance : props.fields(!busy)}
      {atGlance && (
        <View style={styles.links}>
          <IcLink disabled={busy} onPress={() => setView('fields')}>
            {labels.edit}
          </IcLink>
        </View>
      )}
      {problem ? (
        <Text accessibilityLiveRegion="polite" style={cardStyles.error}>
          {problem}
        </Text>
      ) : null}
      <View style={cardStyles.actions}>
        <IcAct
          variant="sec"
          disabled={busy}
          onPress={atGlance ? props.onCancel : () => setView('glance')}
        >
          {atGlance ? labels.cancel : text('backPreview')}
        </IcAct>
        <IcAct variant="pri" busy={busy} disabled={busy || (atGlance && incomplete)} onPress={save}>
          {busy ? text('saving') : labels.save}
        </IcAct>
      </View>
    </TurningCard>
  );
}
