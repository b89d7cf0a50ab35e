/** What the server says when it turns something down, in English; it says it in Chinese itself. */
const REFUSALS: Readonly<Record<string, string>> = {
  // Any call
  没有这个地址: "This can't be found",
  没有找到: "This can't be found",
  '内容不对，请检查后再试': "Something isn't right here. Check it and try again",
  内容太大了: 'This is too big to send',
  请求的内容读不懂: "The server couldn't read this",
  '服务器开小差了，请稍后再试': 'The server has a hiccup. Try again later',
  '登录已过期，请重新登录': 'Your login has ended. Please log in again',
  这个请求的方式不对: "The server couldn't read this",
  '试错的次数太多了，请过一刻钟再来': 'Too many tries. Come back in a quarter of an hour',
  '前面几件还没做完，请稍后再试': 'Still busy with what you asked before. Try again in a while',
  '一次传得太多了，等前面的传完再来':
    'Too much at once. Try again when the other files have arrived',
  '服务器前面的代理没有转告来访者的地址（X-Forwarded-For）':
    "The proxy in front of the server doesn't say who calls (X-Forwarded-For)",
  '你的空间用满了，先删掉一些照片再来': 'Your space is used up. Delete some photos first',
  这里放不下更多了: "There's no room for more here",
  没有收到图片: "The picture didn't arrive",
  '图片没有传完整，请再试一次': "The picture didn't arrive whole. Please try again",
  没有收到录音: "The recording didn't arrive",
  '录音没有传完整，请再试一次': "The recording didn't arrive whole. Please try again",
  '这不是能用的图片，请换一张': "This picture can't be used. Try another one",
  安全连接关掉了: 'The secure connection is switched off',
  安全连接没有建立: "The secure connection didn't open",
  '安全连接断开了，请再试一次': 'The secure connection broke. Please try again',

  // Login
  '这个手机号已经注册过了，请直接登录': 'This phone number has an account. Just log in',
  '手机号应该是 1 开头的 11 位数字': 'A phone number has 11 digits and begins with 1',
  账号或密码不对: 'Wrong account or password',
  '这个微信还没注册，接着填一步就好': 'This WeChat is not registered yet — one more step',
  '协议版本对不上，请重新打开这一页': 'The terms have changed. Please open this page again',
  原来的密码不对: 'The old password is wrong',
  密码刚刚已经改过了: 'The password was just changed',
  '这里还没开通微信登录，请用手机号登录': "WeChat login isn't set up here. Use your phone number",
  '微信授权已经失效，请重新点微信登录': 'WeChat no longer vouches for you. Tap WeChat login again',
  '这一步等得太久了，请回去重新点微信登录':
    'That took too long. Go back and tap WeChat login again',
  '密码不对，账号还在': 'Wrong password. Your account is still here',
  '你是户主，家里还有别人。先离开这个家，再注销账号':
    'You own this home and others live here. Leave it first, then delete your account',
  没有这份协议: 'There are no such terms',
  没有这个版本的协议: 'There is no such version of the terms',

  // Home
  '邀请码不对，请再核对一下': 'Wrong invite code. Please check it',
  家里没有这个人: 'Nobody like that is in this home',
  没有这个家: 'There is no such home',
  只有管规则的人能改: 'Only who keeps the rules can change this',
  家的名字不能空着: 'Your home needs a name',
  安静时段要有开始和结束: 'Quiet hours need a start and an end',
  这就是你现在的家: 'This is the home you are in',
  '家里只有你一个人，不用离开': 'You are alone in this home, no need to leave',
  '你已经离开：共同的账留在原来的家，你看不到了；私密的账和账户跟着你走。':
    'You have left. What you shared stays in that home and you no longer see it; your private entries and accounts came along.',
  '上次的账还在搬，过一会儿再试': 'Your entries are still moving. Try again in a while',
  这句话找不到了: "This message can't be found any more",
  写一句要转的话吧: 'Write what to pass on',
  这句话由写的人来决定: 'Who wrote this decides about it',
  这句话已经定过了: 'This message is already decided',
  收话的人已经不在这个家了: 'Who this message is for has left your home',
  自己写的话不用回: 'No need to answer your own message',
  这件事不在了: 'This thing is gone',
  '什么事，写一句吧': 'Write what there is to do',
  这件事还没人接: 'Nobody has taken this yet',
  这件事已经有人接了: 'Somebody has taken this already',
  这件事已经有人在办了: 'Somebody is on it already',
  这件事已经办完了: 'This is done already',
  这件事已经撤销了: 'This was cancelled',
  写一句才能办完: 'Write one line to finish',
  只有接了这件事的人能放回去: 'Only who has taken this can hand it back',
  这一条不在了: 'This item is gone',
  先写一句吧: 'Write a line first',
  这一条已经整理过了: 'This item was sorted already',
  说说是和家里谁结清的: 'Say with whom at home you got even',
  每封都要有个名字: 'Every envelope needs a name',
  有两封的名字一样: 'Two envelopes have the same name',
  只能说自己付了没有: 'You can only say so for yourself',
  团里没有这个人: 'Nobody like that is in the group',
  没有这笔付款: 'There is no such payment',
  '团里的确认撤销了，再确认一次就会重新记上':
    'Its confirmation in the group was undone. Confirming again records it anew',
  '没结清的账太多了，先结一次再记': 'Too much is open here. Settle up before you record more',
  开团以后才能记账: 'Start the group before you record in it',
  你已经退出这个团了: 'You have left this group',
  我承担的不能比这笔金额多: "Your share can't exceed this amount",
  '团里还没有别人，没人分担': 'Nobody else is in the group to share it',
  没有这个团: 'There is no such group',
  给团起个名字: 'Give the group a name',
  '入团码不对，或者团已经撤销了': 'The join code is wrong, or the group was revoked',
  这个团已经满了: 'This group is full',
  只有发起人能这么做: 'Only the founder can do that',
  这个团已经开过了: 'This group was started already',
  '开过的团不能删，可以撤销': "A group that was started can't be deleted, but revoked",
  '发起人不能退团，可以撤销这个团': "The founder can't leave, but can revoke the group",
  这个团已经撤销了: 'This group was revoked already',
  这条已经不在了: 'This is no longer there',
  '家里共同的记忆，只有建卡人或户主删得掉':
    'Only who made it, or the owner, can delete what the home remembers',
  '这段日子不对，换一段看看': 'These days are wrong; try others',
  这个词已经不在了: 'This word is no longer there',
  名字不能空着: "The name can't be empty",
  'TA 还没有头像': 'They have no picture yet',

  // Reminders and notes
  这条记事找不到了: "This note can't be found any more",
  '先写点什么，再存': 'Write something first, then save',
  这条提醒找不到了: "This reminder can't be found any more",
  这条提醒已处理过了: 'This reminder was already handled',
  这条提醒已取消了: 'This reminder was already cancelled',
  '这笔账在等你点头，请先确认或者退回':
    'This entry waits for your OK. Confirm it or send it back first',
  '要提醒什么，写一句吧': 'Write what to remind you of',
  重复的提醒要有一个时间: 'A repeating reminder needs a time',
  这条消息不在了: 'This message is gone',

  // Entries
  '金额不对，请检查一下': "The amount isn't right. Please check it",
  '金额要大于 0': 'Amount must be greater than 0',
  没有这个账户: 'There is no such account',
  账户名字不能空着: 'The account needs a name',
  没有这种账户: 'There is no such kind of account',
  '这个分类用不了了，换一个吧': "This category can't be used any more. Pick another",
  分类名字不能空着: 'The category needs a name',
  已经有这个分类了: 'You already have this category',
  没有这个上级分类: "The category above it doesn't exist",
  这笔账找不到了: "This entry can't be found any more",
  '翻得太远了，选一段日子再看吧': 'That is very far back. Pick some days to look at',
  '这笔账已经作废了，先恢复再改': 'This entry is voided. Restore it before you change it',
  '给谁看、为谁花，只有记这笔的人能改':
    'Only who recorded this can change who sees it and whom it was for',
  '这笔账退过款，金额不能比退款少':
    "Part of this was refunded, so the amount can't be less than that",
  '退过款的账，币种、汇率、信用卡和给谁看都不能换':
    "This was refunded, so its currency, rate, card and who sees it can't change",
  '这笔账退过款，要改成大额，先作废退款':
    'This was refunded. Void the refund before you make it a big amount',
  没有这张卡: 'There is no such card',
  没有这次导入: 'There is no such import',
  这次导入已经撤销了: 'This import was undone',
  备份还没开放: "Backups aren't open yet",
  这份备份已经不收了: 'This backup takes nothing more',
  这份备份已经不在了: 'This backup is gone',
  '备份没有传完整，请再备份一次': "The backup didn't arrive whole. Please make it again",
  这笔账不能换成这个类型: "This entry can't become that kind",
  '折成人民币太大了，请检查金额和汇率': 'That is too much in yuan. Check the amount and the rate',
  这件东西不在了: 'This thing is gone',
  这张照片不在了: 'This photo is gone',
  '服务器上放不下更多文件了，请告诉管服务器的人':
    'The server has no room for more files. Tell whoever looks after it',
  说法不能空着: "The phrase can't be empty",
  没有这种说法了: 'This phrase is gone',
  这个币种还记不了: "This currency can't be recorded yet",
  '汇率不对，请检查一下': "The rate isn't right. Please check it",
  这一笔退不了款: "This one can't be refunded",
  原来那笔账已经作废了: 'The original entry is voided',
  原来那笔账还没入账: "The original entry isn't in the books yet",
  退款加起来超过这笔账了: 'The refunds add up to more than the entry',
  这笔账已经作废了: 'This entry is already voided',
  这笔账没有作废: "This entry isn't voided",
  这笔账不用确认了: 'This entry needs no confirming any more',
  '自己记的这笔，要等家里另一个人确认': 'You recorded this, so somebody else at home confirms it',

  // Plans
  给目标起个名字吧: 'Give the goal a name',
  这个目标不在了: 'This goal is gone',
  选一下哪天记: 'Pick the day to record it',
  这条规则不在了: 'This rule is gone',
  期数必填: 'Say how many times you save',
  这种存法的金额建好后不能改: "With this way of saving the amount can't change later",
  已经存满了: 'All saved up already',
  '这个计划停着，先继续再存': 'This plan is paused. Resume it first',
  这一期已经存过了: 'This one is already saved',
  '已经存过的计划不能删，可以先停着':
    "A plan with savings in it can't be deleted, but you can pause it",
  这个计划不在了: 'This plan is gone',
  先写上是谁: 'Say who it is first',
  这笔欠款不在了: 'This debt is gone',
  没有这一期: 'There is no such period',
  这一期已经还过了: 'This period is already paid',
  剩下的都在等确认: 'The rest is waiting to be confirmed',
  这笔已经还清了: 'This one is already settled',
  给卡起个名字吧: 'Give the card a name',
  '账单日和还款日是 1 到 31 号': 'Statement and due days go from 1 to 31',
  这个分期不在了: 'This plan is gone',
  这个分期已经还完了: 'This plan is already paid off',
  '一期还不到一分钱，少分几期吧': 'Less than a cent per period. Take fewer periods',

  // Receipts
  '没有这个回执编号，请再核对一下': 'No receipt has this number. Please check it',
  '一条记事，连同标题和正文。': 'One note, with its title and its text.',
  '整个家的账、账户、提醒和照片，你的记事和备份，还有你的账号。':
    'All entries, accounts, reminders and photos of the home, your notes and backups, and your account.',
  '你的账号、私密的账、记事和备份。家里共同的账留给家人，记账的人显示为「已注销」。':
    'Your account, private entries, notes and backups. Shared entries stay with the family, without your name.',
  '服务器的备份最晚 30 天后过期，过期后里面也不再有这些内容。':
    'Backups of the server expire within 30 days, and with them the last copies of this.',

  // What was said, photographed or asked
  '这段录音太长了，分几句说': 'That was too long. Say it in parts',
  '这段录音听不了，请再说一次': "I can't play this recording. Please say it again",
  '现在还听不了，先打一句吧': "I can't listen yet. Type it for now",
  '这句没听清，再说一次？': "I didn't catch that. Once more?",
  '我没听清，再说一次？': "I didn't catch that. Once more?",
  '这张图打不开，换一张试试': "This picture doesn't open. Try another one",
  '现在看图的人有点多，请稍后再试': 'Many pictures are waiting. Try again in a moment',
  没有这个模型: 'There is no such model',
  这里还没有接上新闻来源: 'No news source is connected here yet',
  '新闻来源这会儿没有回应，过一会儿再问我':
    "The news source doesn't answer. Ask me again in a while",

  // Feedback
  反馈内容不能为空: 'Write a few words first',
  这条反馈不在了: 'This feedback is gone',
  这张截图不在了: 'This screenshot is gone',
};

const FEATURES: Readonly<Record<string, string>> = {
  管家记忆: 'Keeper memories',
  月报分享卡: 'Monthly report card',
  '搭子（共同消费）': 'Groups',
  存钱计划: 'Savings plans',
  攒钱目标: 'Savings goals',
  拍照记账: 'Photo records',
  批量导入: 'Batch import',
  云端加密备份: 'Encrypted cloud backup',
  到期来电式提醒: 'Due-date calls',
  外币记账: 'Foreign currencies',
};

/** Refusals that name something, with what stands in place of it. */
const WITH_VALUES: readonly [RegExp, (value: string) => string | undefined][] = [
  [/^一笔账最多放 (\d+) 张照片$/, (most) => `An entry holds up to ${most} photos`],
  [/^这笔只差 (.+) 了$/, (owed) => `Only ${owed} is still owed`],
  [
    /^余额刚变过，现在是 (.+)。再存一次就按你的来$/,
    (balance) => `The balance was just changed: now ${balance}. Save again to keep yours`,
  ],
  [/^团里刚有新的账，现在该付 (.+)$/, (owed) => `The group has just changed: you now owe ${owed}`],
  [
    /^这笔 (.+) 对方已经记过了，不用再记。要是又给了一次，再点一下就记上$/,
    (sum) =>
      `The other one has already entered these ${sum}, so there is nothing left to do. If it was paid again, tap once more`,
  ],
  [/^一笔账最多 (\d+) 个标签$/, (most) => `An entry can have up to ${most} tags`],
  [/^一次最多问 (\d+) 样$/, (most) => `Ask about up to ${most} things at a time`],
  [/^最多分成 (\d+) 封$/, (most) => `At most ${most} envelopes`],
  [
    /^分装加起来超过了总额 (.+)$/,
    (total) => `The envelopes add up to more than the total of ${total}`,
  ],
  [/^最多分 (\d+) 期$/, (most) => `At most ${most} periods`],
  [
    /^最多留 (\d+) 份备份，先删一份旧的$/,
    (most) => `Up to ${most} backups are kept. Delete an old one first`,
  ],
  [/^(.+)还没开$/, (feature) => FEATURES[feature] && `${FEATURES[feature]}: not open yet`],
  [
    /^(.+刚被改过.*)。再存一次就按你的来$/s,
    (changed) => `${changeIn(changed)}. Save again to keep yours`,
  ],
];

/** What is told of a thing that somebody else has just changed. */
const CHANGED: Readonly<Record<string, string>> = {
  分装刚被改过: 'The envelopes were just changed',
  刚被改过: ' was just changed',
  这笔账: 'This entry',
  这条周期记账: 'This recurring entry',
  这个目标: 'This goal',
  这个存钱罐: 'This jar',
  这个账户: 'This account',
  总预算: 'The budget',
  '，现在是': ', now ',
  '、': ', ',
  没有备注: 'without a note',
  没有预算: 'none',
  '「未分类」': 'Uncategorized',
  目标额: 'target',
  已存: 'saved',
  每期: 'each period',
  每周日: 'every Sunday',
  每周一: 'every Monday',
  每周二: 'every Tuesday',
  每周三: 'every Wednesday',
  每周四: 'every Thursday',
  每周五: 'every Friday',
  每周六: 'every Saturday',
};
const OWN_OR_KNOWN = new RegExp(
  `「(.*?)」|每月 (\\d+) 号|(?:，现在是|、) ?|${Object.keys(CHANGED).join('|')}`,
  'gs',
);

/** What has become of a thing; what stands in quotes is the family's own. */
const changeIn = (told: string) =>
  told.replace(
    OWN_OR_KNOWN,
    (part, own, day) => CHANGED[part.trim()] ?? (day ? `day ${day} of each month` : `“${own}”`),
  );

/** A refusal in English; one that nobody has put into English comes back as it is. */
export function refusalInEnglish(message: string): string {
  const whole = REFUSALS[message];
  if (whole) return whole;
  for (const [pattern, inEnglish] of WITH_VALUES) {
    const value = pattern.exec(message)?.[1];
    const text = value !== undefined && inEnglish(value);
    if (text) return text;
  }
  return message;
}
