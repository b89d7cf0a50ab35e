import { texts } from '../../dictionary';

/** Deleting the account. */
texts('ms.del', {
  title: ['注销账号', 'Delete account'],
  intro: [
    '这一步会真正删除，删除后无法恢复。请看完下面几行再决定。',
    'This really deletes your data and cannot be undone. Please read the following first.',
  ],
  ownerScope: [
    '你是户主：注销会销毁整个家的全部数据（流水、账户、提醒、管家记忆、存钱计划等），并删除你的账号。家里还有别人时，先请对方退出，或者你自己先离开这个家。',
    'You are the owner: this destroys the whole home (records, accounts, reminders, keeper memories, savings plans…) and your account. If someone else is still in the home, they must leave first, or you leave it yourself.',
  ],
  selfScope: [
    '你是家庭成员：只删除你的账号、你的私密流水和成员关系；家庭共享数据保留。',
    'You are a member: only your account, your private records and your membership are removed; shared family data stays.',
  ],
  backup: [
    '线上数据会立即物理删除；服务器备份按 30 天滚动过期。',
    'Data is physically deleted right away; server backups expire on a rolling 30-day cycle.',
  ],
  pwdLabel: ['登录密码', 'Login password'],
  pwdWx: ['微信注册的账号不用填密码。', 'WeChat-created accounts do not need a password.'],
  typeLabel: ['输入 DELETE 确认', 'Type DELETE to confirm'],
  ack: ['我知道，删除后无法恢复', 'I understand this cannot be undone'],
  submit: ['注销并删除', 'Delete my account'],
  errPwd: ['请先输入登录密码。', 'Please enter your password.'],
  errConfirm: ['要把确认词完整输入 DELETE。', 'Type DELETE to confirm.'],
  errAck: ['请先勾选「我知道，删除后无法恢复」。', 'Please tick the confirmation box first.'],
  doneTitle: ['已注销', 'Account deleted'],
  doneBody: ['销毁回执（请留存，事后核对用）：', 'Deletion receipt (keep it for future checks):'],
  failed: ['注销失败，请稍后再试', 'Your account could not be deleted. Try again later'],
  backHome: ['返回', 'Back'],
  logout: ['退出登录', 'Sign out'],
});
