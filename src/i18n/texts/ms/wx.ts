import { texts } from '../../dictionary';

/** Completing a sign-up with WeChat. */
texts('ms.wx', {
  regFailed: ['注册失败，请重试', 'Sign-up failed, please try again'],
  back: ['‹ 返回微信登录', '‹ Back to WeChat login'],
  title: ['最后一步，把账号补全', 'One last step to finish your account'],
  sub: [
    '微信已经连上了，再绑一个手机号就能用',
    'WeChat is connected — bind a phone number and you are in',
  ],
  phoneLabel: ['手机号', 'Phone'],
  phonePlaceholder: ['11 位手机号', '11-digit phone number'],
  smsLabel: ['验证码（短信开通后启用）', 'Verification code (after SMS is enabled)'],
  smsPlaceholder: ['暂时不用填', 'Not needed yet'],
  smsButton: ['获取验证码', 'Get code'],
  pwdLabel: ['设置密码', 'Set a password'],
  pwdPlaceholder: ['至少 6 位', '6 characters minimum'],
  nicknameLabel: ['昵称（选填）', 'Nickname (optional)'],
  nicknamePlaceholder: ['不填就叫「用户+手机尾号」', 'Defaults to "User + last 4 digits"'],
  inviteLabel: ['邀请码（选填）', 'Invite code (optional)'],
  invitePlaceholder: ['有家人邀请就填，没有就留空', 'Fill in if a family member invited you'],
  creating: ['正在建号…', 'Creating account…'],
  submit: ['建好并进入', 'Create it and enter'],
  foot: [
    '建好以后，你的账只在这台手机和你的云端备份里。',
    'Once created, your ledger lives only on this phone and in your cloud backup.',
  ],
});
