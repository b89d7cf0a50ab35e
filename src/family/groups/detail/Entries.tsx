/*
 * Groups the entries by their date and renders one titled block for each day. Nothing is sorted:
 * days and entries keep the order in which they arrive. A foot text appears when there are none,
 * and another when the list is long.
 */
import { Text } from 'react-native';
import type { GroupRecord } from '../../../../contract/groups';
import { money } from '../../../core/money';
import { useT } from '../../../i18n/i18n';
import { personName } from '../../../i18n/personName';
import { Group as Rows } from '../../../ui/listing/Group';
import { textStyles } from '../../../ui/listing/textStyles';
import { Row, Sum } from './parts';

/**
 * From this many entries on the foot with recordsCap is shown, at exactly 500 too.
 */
const MOST = 500;

/** What was spent for the group, day by day. */
export function Entries({ entries }: { entries: readonly GroupRecord[] }) {
  const t = useT();
  // The Set removes repeated dates and keeps the order of their first appearance, so entries of
  // one day end up together even if they arrive apart.
  const days = [...new Set(entries.map(({ recordDate }) => recordDate))].map((day) => ({
    day,
    ofDay: entries.filter(({ recordDate }) => recordDate === day),
  }));
  // A date such as 2024-03-09 is cut to 03-09 for the title, and text of another form is shown
  // whole. An entry without a remark takes the person's name as its title, and one with a null
  // amount shows no sum.
  return (
    <>
      {entries.length === 0 && <Text style={textStyles.foot}>{t('ms.gdet.recordsEmpty')}</Text>}
      {days.map(({ day, ofDay }) => (
        <Rows key={day} title={/^\d{4}-\d\d-\d\d/.test(day) ? day.slice(5, 10) : day}>
          {ofDay.map(({ id, userName, isMine, remark, amount, myShare }, index) => (
            <Row
              key={id}
              title={remark || personName(userName)}
              sub={[
                personName(userName) + (isMine ? t('ms.gdet.meSuffix') : ''),
                t('ms.gdet.mySharePrefix') + money(myShare),
              ].join(' · ')}
              last={index === ofDay.length - 1}
            >
              {amount !== null && <Sum text={money(amount)} />}
            </Row>
          ))}
        </Rows>
      ))}
      {entries.length >= MOST && <Text style={textStyles.foot}>{t('ms.gdet.recordsCap')}</Text>}
    </>
  );
}
