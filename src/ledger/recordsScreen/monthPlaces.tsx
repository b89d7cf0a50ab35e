// The places of the month's figures on the records screen. None of them shows anything yet.

/** The month's spending, income and balance with its budget, at the top of the page. */
export const MonthHero = () => null;

/** Whether the month's entries add up, over the list. */
export const IntegrityLine = () => null;

/** What doesn't add up, and the way there. */
export const IntegrityPanel = () => null;

/** Every month and year in figures. */
export const BillPage = () => null;

/** The month's budget in full. */
export const BudgetPanel = () => null;
