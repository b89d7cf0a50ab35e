import type { PageName } from '../../core/places';
import type { Load } from '../shell/useScript';
import type { PageProps } from './pageProps';

/**
 * The pages of the shell; "home" is that of the traditional mode. Each script is fetched at the
 * first visit at the latest.
 */
export const PAGES: { [Page in PageName]: Load<PageProps<Page>> } = {
  home: () => import('../today/TodayCards').then((script) => script.TodayCards),
  records: () =>
    import('../../ledger/recordsScreen/RecordsSheet').then((script) => script.RecordsSheet),
  add: () => import('../../reminders/addPage/AddPage').then((script) => script.AddPage),
  remind: () => import('../../reminders/remindPage/RemindPage').then((script) => script.RemindPage),
  family: () => import('../../family/familyPage/FamilyPage').then((script) => script.FamilyPage),
  group: () => import('../../family/groups/GroupPage').then((script) => script.GroupPage),
  mine: () => import('../../account/minePage/MinePage').then((script) => script.MinePage),
  stats: () => import('../../reports/statsPage/StatsPage').then((script) => script.StatsPage),
};
