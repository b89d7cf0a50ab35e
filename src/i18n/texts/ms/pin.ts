import { texts } from '../../dictionary';

/** PIN lock and PIN setup. */
texts('ms.pin', {
  backspace: ['退格', 'Backspace'],
  digitPrefix: ['数字 ', 'Digit '],
  unlockTitle: ['输入 4 位密码', 'Enter your 4-digit passcode'],
  unlockSubtitle: ['打开我家青禾簿', 'Open Tallybrook'],
  remain: ['还剩 {n} 次', '{n} [try|tries] left'],
  thirdWrong: ['输了 3 次，等 10 秒', '3 wrong tries — wait 10 seconds'],
  forgot: ['忘了密码？', 'Forgot the passcode?'],
  forgotTitle: ['忘了密码，只能重装 App', 'Forgot it? Reinstalling is the only way'],
  forgotBody1: [
    '这是本机的锁，我们没有办法替你解开 —— 也没有后门。',
    'This lock lives on this phone. We cannot unlock it for you — and there is no back door.',
  ],
  forgotBody2: [
    '重装不会丢账：账在云端，重新登录就能看到。',
    'Reinstalling will not lose your records — they are in the cloud and come back after you log in.',
  ],
  forgotBody3: [
    '如果你做过加密备份，用当时抄下的恢复码还能开。',
    'If you made an encrypted backup, the recovery code you wrote down can still open it.',
  ],
  forgotOk: ['知道了', 'Got it'],
  localLockFoot: [
    '这是本机的锁，不是账号密码。',
    'This is a lock on this phone — not your account password.',
  ],
  wrong: ['不对，再试一次', "That's not it — try again"],
  title: ['密码锁', 'Passcode Lock'],
  subtitle: ['挡住旁人一眼，不是银行保险箱', 'Keeps a glance away — not a bank vault'],
  point1: [
    '4 位数字，只存在这台手机，不上传',
    '4 digits, stored only on this phone — never uploaded',
  ],
  point2: ['退到后台再回来，要重新输一次', 'Returning from the background asks for it again'],
  point3: [
    '忘了只能重装 App —— 账在云端，不会丢',
    'If forgotten, only reinstalling helps — records stay in the cloud',
  ],
  statusOn: ['已开启', 'On'],
  enabledMsg: ['密码锁开好了。', 'Passcode lock is on.'],
  mismatchMsg: ['两次不一样，再来一次', "They didn't match — try again"],
  disabledMsg: [
    '密码锁关掉了，指纹也一起关了。',
    'Passcode lock is off; fingerprint unlock was turned off too.',
  ],
  wrongMsg: ['不对，再试一次', "That's not it — try again"],
  confirmTitle: ['再输一次', 'Enter it again'],
  currentTitle: ['输当前的 4 位', 'Enter the current 4 digits'],
  newTitle: ['设一个 4 位数字', 'Set a 4-digit passcode'],
  firstSubtitle: ['4 位数字', '4 digits'],
  confirmSubtitle: ['再输一次确认', 'Enter it again to confirm'],
  closingSubtitle: ['关掉后 App 不再锁', 'The app will no longer lock after this'],
  disable: ['关闭密码锁', 'Turn off passcode lock'],
  enable: ['开启密码锁', 'Turn on passcode lock'],
  cancel: ['取消', 'Cancel'],
  bioRowTitle: ['用指纹解开', 'Unlock with fingerprint'],
  bioUnavailableShort: ['这台手机还没录指纹', 'No fingerprint set up on this phone'],
  foot: ['PIN 只存哈希，不存数字本身。', 'Only a hash of the PIN is stored — never the digits.'],
  bioHint: [
    '用手机里已录的指纹快速解锁；密码永远可用。',
    'Unlock quickly with a fingerprint already set up on this phone. Your passcode always works.',
  ],
  bioUse: ['用指纹解锁', 'Unlock with fingerprint'],
  bioAfterEnable: ['开启密码锁后生效', 'Takes effect once passcode lock is on'],
  cooldown: ['稍等 {n} 秒再试', 'Wait {n}s before trying again'],
});
