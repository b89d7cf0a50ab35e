/*
 * Shows the family's things to do as a sheet that holds either the list or one opened card, with a
 * paper over it for adding a new one. The outer component keeps the list and the set reminders;
 * the inner one exists only while the sheet is visible and keeps the tab, the opened card and the
 * form. List, form and detail share one `writes` object, so one busy flag, tip and error serve
 * them all. That is why messages are cleared when the user moves between views.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { CaseCard } from '../../../contract/cases';
import type { Reading } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Sheet } from '../../ui/kit/Sheet';
import { AddButton } from '../../ui/listing/AddButton';
import { ChipField } from '../../ui/listing/ChipField';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { createCase, listCases } from '../cases';
import { fetchFamilyMe } from '../service';
import { EMPTY_TASK, taskOf } from '../task/taskForm';
import { AddCase } from './AddCase';
import { CaseDetail } from './CaseDetail';
import { CaseRow } from './CaseRow';

interface CasesSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/**
 * The keys double as the tab values and as the statuses asked of `listCases`.
 */
type Cases = Record<'live' | 'closed', CaseCard[]>;

/**
 * Both lists are asked for at once and arrive together. If either request fails, the whole read
 * fails, so the counts on the two tabs come from the same reading.
 */
async function readCases(): Promise<Cases> {
  const [live, closed] = await Promise.all([listCases('live'), listCases('closed')]);
  return { live, closed };
}

/** What somebody at home has to get done. */
export function CasesSheet(props: CasesSheetProps) {
  // Read here and not in `Cases`, so that the list outlasts the closing of the sheet.
  const list = useSheetRead(readCases, props, { kept: true });
  // The ids of cards that got a reminder while this component is mounted. They are kept in memory
  // only, and outside `Cases`, so closing the sheet does not forget them.
  const [reminded, setReminded] = useState<readonly CaseCard['id'][]>([]);
  return (
    props.visible && (
      <Cases
        {...props}
        list={list}
        reminded={reminded}
        onReminded={(id) => setReminded([...reminded, id])}
      />
    )
  );
}

interface OpenCasesProps extends CasesSheetProps {
  list: Reading<Cases>;
  /** A reminder was set for them. */
  reminded: readonly CaseCard['id'][];
  onReminded: (id: CaseCard['id']) => void;
}

/**
 * Mounted anew each time the sheet opens, so every opening starts on the live tab, with no card
 * opened and an empty form.
 */
function Cases({ list, reminded, onReminded, ...props }: OpenCasesProps) {
  const t = useT();
  // Given no handlers of the sheet. Until it has answered, `members` is empty; the sheet works
  // without it, but no member is known as the user yet.
  const family = useSheetRead(fetchFamilyMe, {});
  const writes = useSheetWrites(props, t('sh2.case.offlineLocked'));
  const [tab, setTab] = useState<keyof Cases>('live');
  const [openedId, setOpenedId] = useState<CaseCard['id'] | null>(null);
  const [adding, setAdding] = useState(false);
  const [fields, setFields] = useState(EMPTY_TASK);
  const members = family.data?.members ?? [];

  // Also the way back, with null. Tip and error belong to the view being left, and as `writes` is
  // shared they would otherwise turn up in the next one.
  function open(id: CaseCard['id'] | null) {
    writes.setTip(null);
    writes.setError('');
    setOpenedId(id);
  }

  // The form cannot be left while a write is running. Leaving it keeps `fields`, so what was typed
  // is there again when the form is reopened.
  function leaveForm() {
    if (writes.busy) return;
    writes.setError('');
    setAdding(false);
  }

  // The form is emptied and closed only after `createCase` has resolved. If that throws, both
  // steps are skipped and the user's text stays for another try.
  const add = () =>
    void writes.save(async () => {
      await createCase(taskOf(fields));
      setFields(EMPTY_TASK);
      setAdding(false);
    }, t('sh2.case.posted'));

  // Gives 0 before the first answer, so the title and tabs can be drawn without waiting.
  const countOf = (which: keyof Cases) => ({ n: list.data?.[which].length ?? 0 });

  // While the form is open the list gets an empty error, because the form receives the same
  // `writes` and the message would otherwise stand in two places. `openedId` is compared with null
  // rather than tested for truth, so the choice between list and detail does not hang on the id's
  // value.
  return (
    <Sheet
      visible
      title={t(openedId === null ? 'sh2.case.title' : 'sh2.case.detail')}
      subtitle={openedId === null ? fill(t('sh2.case.sub'), countOf('live')) : undefined}
      onClose={props.onClose}
      onBack
      overlay={
        <BottomPaper visible={adding} title={t('sh2.case.add')} onClose={leaveForm}>
          <AddCase
            fields={fields}
            members={members}
            writes={writes}
            onChange={(changes) => setFields({ ...fields, ...changes })}
            onCancel={leaveForm}
            onSave={add}
          />
        </BottomPaper>
      }
    >
      {openedId !== null ? (
        <CaseDetail
          id={openedId}
          host={props}
          members={members}
          writes={writes}
          reminded={reminded.includes(openedId)}
          onReminded={() => onReminded(openedId)}
          onBack={() => open(null)}
        />
      ) : (
        <Listing
          list={list}
          tip={writes.tip}
          error={adding ? '' : writes.error}
          offline={t('sh2.case.offline')}
          failed={t('sh2.common.loadFailed')}
        >
          {(cases) => (
            <>
              <ChipField
                choices={[
                  { value: 'live', label: fill(t('sh2.case.tabLiveN'), countOf('live')) },
                  { value: 'closed', label: fill(t('sh2.case.tabClosedN'), countOf('closed')) },
                ]}
                value={tab}
                onChange={setTab}
              />
              {cases[tab].length === 0 &&
                (tab === 'live' ? (
                  <EmptyBox text={t('sh2.case.emptyLive')} hint={t('sh2.case.emptyHint')} />
                ) : (
                  <EmptyBox text={t('sh2.case.emptyClosed')} />
                ))}
              {cases[tab].map((card) => (
                <CaseRow key={card.id} card={card} onPress={() => open(card.id)} />
              ))}
              {tab === 'live' && (
                <AddButton
                  label={t('sh2.case.add')}
                  locked={t('sh2.case.offlineLocked')}
                  disabled={writes.busy}
                  onPress={() => writes.begin(() => setAdding(true))}
                />
              )}
              <Text style={textStyles.foot}>{t('sh2.case.foot')}</Text>
            </>
          )}
        </Listing>
      )}
    </Sheet>
  );
}
