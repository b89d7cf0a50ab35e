/*
 * Maps each sheet key to a function that loads the sheet's component. SheetHost takes its list of
 * keys from here, mounts a sheet once it has first been opened, and passes the loader on to
 * useScript; if that reports a failure, the sheet is closed and a toast says so. Opened sheets are
 * rendered in the order of this table, not in the order of opening.
 */
import type { SheetKey } from '../../core/places';
import type { Load } from '../shell/useScript';
import type { SheetProps } from './sheetProps';

/** Every sheet that the shell can open. Its script is fetched at the first opening at the latest. */
export const SHEETS = {
  // Each import stands inside a function, since a bare one would start loading as soon as the
  // table is built. It resolves to the whole module, from which then picks the component that Load
  // asks for. Params given on opening, such as the initialQuery of this sheet, are spread last in
  // OneSheet and so win over calls and values of the same name.
  records: () =>
    import('../../ledger/recordsScreen/RecordsSheet').then((script) => script.RecordsSheet),
  accounts: () =>
    import('../../ledger/accountsSheet/AccountsSheet').then((script) => script.AccountsSheet),
  family: () => import('../../family/familySheet/FamilySheet').then((script) => script.FamilySheet),
  budget: () => import('../../money/budget/BudgetSheet').then((script) => script.BudgetSheet),
  reports: () =>
    import('../../reports/reportsSheet/ReportsSheet').then((script) => script.ReportsSheet),
  recurring: () =>
    import('../../money/recurring/RecurringSheet').then((script) => script.RecurringSheet),
  goals: () => import('../../money/goals/GoalSheet').then((script) => script.GoalSheet),
  savings: () => import('../../money/savings/SavingSheet').then((script) => script.SavingSheet),
  settlement: () =>
    import('../../money/settlement/SettlementSheet').then((script) => script.SettlementSheet),
  debts: () => import('../../money/debts/DebtSheet').then((script) => script.DebtSheet),
  cards: () => import('../../money/cards/CardSheet').then((script) => script.CardSheet),
  installments: () =>
    import('../../money/installments/InstallmentSheet').then((script) => script.InstallmentSheet),
  groups: () => import('../../family/groups/GroupSheet').then((script) => script.GroupSheet),
  categories: () =>
    import('../../ledger/categoriesSheet/CategoriesSheet').then((script) => script.CategoriesSheet),
  // A reserved word, as is export below, but allowed as the name of a property.
  import: () => import('../../data/importSheet/ImportSheet').then((script) => script.ImportSheet),
  imphist: () =>
    import('../../data/historySheet/ImportHistorySheet').then(
      (script) => script.ImportHistorySheet,
    ),
  export: () => import('../../data/exportSheet/ExportSheet').then((script) => script.ExportSheet),
  backup: () => import('../../data/backupSheet/BackupSheet').then((script) => script.BackupSheet),
  models: () =>
    import('../../understand/modelSheet/ModelSheet').then((script) => script.ModelSheet),
  calendar: () =>
    import('../../reminders/calendarSheet/CalendarSheet').then((script) => script.CalendarSheet),
  legal: () => import('../../auth/LegalSheet').then((script) => script.LegalSheet),
  assets: () => import('../../money/assets/AssetSheet').then((script) => script.AssetSheet),
  relay: () => import('../../family/relaySheet/RelaySheet').then((script) => script.RelaySheet),
  reminders: () =>
    import('../../reminders/remindersSheet/RemindersSheet').then((script) => script.RemindersSheet),
  memories: () =>
    import('../../memory/phrasesSheet/MemoriesSheet').then((script) => script.MemoriesSheet),
  pmem: () =>
    import('../../memory/cardsSheet/PemmoMemorySheet').then((script) => script.PemmoMemorySheet),
  pprof: () =>
    import('../../memory/wordsSheet/PemmoProfileSheet').then((script) => script.PemmoProfileSheet),
  contract: () =>
    import('../../memory/contract/ContractSheet').then((script) => script.ContractSheet),
  growth: () =>
    import('../../memory/growth/GrowthReportSheet').then((script) => script.GrowthReportSheet),
  notes: () => import('../../reminders/notesSheet/NotesSheet').then((script) => script.NotesSheet),
  drec: () =>
    import('../../account/receiptsSheet/DeletionReceiptsSheet').then(
      (script) => script.DeletionReceiptsSheet,
    ),
  relation: () =>
    import('../../memory/relation/RelationSheet').then((script) => script.RelationSheet),
  inbox: () => import('../../family/inboxSheet/InboxSheet').then((script) => script.InboxSheet),
  timeline: () =>
    import('../../memory/timeline/TimelineSheet').then((script) => script.TimelineSheet),
  cases: () => import('../../family/casesSheet/CasesSheet').then((script) => script.CasesSheet),
  feedback: () =>
    import('../../account/feedback/FeedbackSheet').then((script) => script.FeedbackSheet),
  whatsnew: () => import('../../account/news/WhatsNewSheet').then((script) => script.WhatsNewSheet),
  // A screen, like chat below, but mounted as the sheets are: it stays in the tree after closing
  // and has to go by the visible prop.
  yearbook: () =>
    import('../../reports/yearbookSheet/YearbookScreen').then((script) => script.YearbookScreen),
  chat: () => import('../../chat/chatScreen/ChatScreen').then((script) => script.ChatScreen),
  chatlog: () => import('../../chat/logSheet/ChatLogSheet').then((script) => script.ChatLogSheet),
  receipt: () =>
    import('../../reports/receiptSheet/ReceiptSheet').then((script) => script.ReceiptSheet),
  pin: () => import('../../auth/PinSetupSheet').then((script) => script.PinSetupSheet),
  offfix: () =>
    import('../../ledger/offlineFixSheet/OfflineFixSheet').then((script) => script.OfflineFixSheet),
  // The satisfies below makes the compiler refuse a missing key, an unknown one, or a component
  // whose props don't fit its key. SheetHost relies on that when it casts the loaders to
  // Load<object>, so a mismatch shows up here or not at all.
  privacy: () =>
    import('../../account/privacy/PrivacyCenterSheet').then((script) => script.PrivacyCenterSheet),
} satisfies { [Key in SheetKey]: Load<SheetProps<Key>> };
