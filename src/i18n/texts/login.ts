import { texts } from '../dictionary';

/** The login screen. */
texts('login', {
  title: ['我家青禾簿', 'Tallybrook'],
  subtitle: ['欢迎回来，看看这个月的账', 'Welcome back — let’s look at this month'],
  password: ['密码', 'Password'],
  nickname: ['昵称（选填，怎么称呼你）', 'Nickname (optional)'],
  invite: ['邀请码（选填，有就填）', 'Invite code (optional)'],
  shared: ['你会和发邀请码的人共用一个账本', 'You’ll share one ledger with the code’s sender'],
  noSms: ['测试期免短信验证，注册后直接进', 'No SMS verification during beta'],
  noAccount: ['没有账号？点这里用手机号注册', 'No account? Sign up with phone'],
  haveAccount: ['‹ 已有账号，去登录', '‹ Have an account? Log in'],
  switchMethod: ['‹ 换一种方式登录', '‹ Switch login method'],
  wechat: ['微信登录', 'WeChat Login'],
  account: ['账号密码登录', 'Account Login'],
  terms: ['《用户协议》', 'Terms of Service'],
  privacy: ['《隐私政策》', 'Privacy Policy'],
  agreeCheck: ['我已读过并同意这两份协议', 'I have read and agree to both agreements'],
  agreeHint: ['勾选后就能登录', 'Tick the box to log in'],
  effective: ['生效', 'effective'],
  metaLoading: ['正在取协议版本…', 'Fetching agreement versions…'],
  metaErr: ['协议版本没取到，点重试再来', "Couldn't fetch the agreement versions — tap retry"],
  metaRetry: ['重试', 'Retry'],
  unregisteredNotice: [
    '这个微信还没注册，接着填一步就好',
    'This WeChat is not registered yet — one more step',
  ],
  footSafe: [
    '你的账只属于你：不卖数据、不投广告。',
    'Your ledger belongs to you: no data selling, no ads.',
  ],
});

/** The account field, by what the form does. */
texts('login.phone', {
  account: ['手机号 / 账号', 'Phone / Account'],
  register: ['手机号（11 位）', 'Phone number (11 digits)'],
});

/** The login screen's button, by what the form does. */
texts('login.submit', {
  login: ['登 录', 'Log In'],
  register: ['注册并登录', 'Sign Up & Log In'],
});
