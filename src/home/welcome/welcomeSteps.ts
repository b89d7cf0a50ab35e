/** A step of the guide. */
interface WelcomeStep {
  state: 'normal' | 'happy';
  title: string;
  body: string;
  /** What can be said, and what comes back. */
  example: { say: string; echo: string };
  note: string;
  /** Leads on. */
  primary: string;
  /** Leaves the guide. */
  secondary: string;
}

export const WELCOME_SCREENS: readonly WelcomeStep[] = [
  {
    state: 'normal',
    title: '花钱这件事，你只管说。',
    body: '不用找功能、不用挑分类。说一句，我替你记。',
    example: { say: '昨天打车 38', echo: '我会先认一遍，给你看一眼再记上。' },
    note: '',
    primary: '继续',
    secondary: '我先自己看看',
  },
  {
    state: 'normal',
    title: '要办的事，你说，我盯着。',
    body: '带上时间说一句，到点我叫你。不用再设闹钟。',
    example: { say: '明早八点交话费', echo: '办完跟我说一声，我记你已经办了。' },
    note: '',
    primary: '继续',
    secondary: '我先自己看看',
  },
  {
    state: 'happy',
    title: '想知道的，直接问。',
    body: '这个月花了多少、上周打车多少 —— 问得出来。',
    example: { say: '这个月吃饭花了多少', echo: '我查完把数给你，不猜。' },
    note: '还有的事我没说。你随口试，我接着。',
    primary: '开始记账',
    secondary: '我先自己看看',
  },
];

export const WELCOME_SCREENS_EN: readonly WelcomeStep[] = [
  {
    state: 'normal',
    title: 'Just say what you spent.',
    body: "No menus, no categories. Say it once and I'll record it.",
    example: {
      say: 'Taxi yesterday 38',
      echo: "I'll read it back first, then record once you confirm.",
    },
    note: '',
    primary: 'Next',
    secondary: 'Let me look around',
  },
  {
    state: 'normal',
    title: 'Tell me what to do. I keep an eye on it.',
    body: "Say it with a time and I'll call you when it's due. No alarms needed.",
    example: {
      say: 'Pay the phone bill at 8 tomorrow morning',
      echo: "Tell me when it's done and I'll mark it off.",
    },
    note: '',
    primary: 'Next',
    secondary: 'Let me look around',
  },
  {
    state: 'happy',
    title: 'Ask me anything about the money.',
    body: 'How much this month, how much on taxis last week — just ask.',
    example: {
      say: 'How much did we spend on food this month',
      echo: "I'll check and give you the number. No guessing.",
    },
    note: "There's more I haven't told you. Try things — I'll follow.",
    primary: 'Start recording',
    secondary: 'Let me look around',
  },
];

/** What the app can already do. */
export const WELCOME_CAPABILITIES: readonly string[] = [
  '说一句就记账，先给你看一眼再记上',
  '说个时间，到点叫你（App 关着也会响）',
  '直接问账：这个月花了多少、吃饭花了多少',
  '拍小票、拍照片，帮你认出金额和分类',
  '大额先商量，两个人都点头才入账',
  '私密流水只你看得到，金额仍算进家里',
  '留句话给对方，他点「知道了」你收回执',
  '账本能导出：Excel、小票、全量备份',
  '周期记账：房租、话费这类每月自动记',
  '存钱目标与记账搭子（家里满 30 天后解锁）',
];

export const WELCOME_CAPABILITIES_EN: readonly string[] = [
  'Say it once and it is recorded — with a look first',
  'Say a time and you get a reminder (works with the app closed)',
  'Ask directly: this month, or just food spending',
  'Snap a receipt or photo — I pick out the amount and category',
  'Big amounts need both of you to agree before they count',
  'Private entries are yours alone; the amount still counts for the home',
  'Leave a message for your partner; their "got it" comes back as a receipt',
  'Export the ledger: Excel, receipts, full backup',
  'Recurring entries: rent, phone bill — recorded every month',
  'Savings goals and shared groups (unlocked after 30 days together)',
];
