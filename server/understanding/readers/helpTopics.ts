/**
 * Holds the texts with which the app explains itself, and the patterns by which a question finds
 * its text. The help reader goes down HELP_TOPICS and takes the first topic whose about fits;
 * other readers look one up by id, or by go when a sheet was named. Either way answer picks the
 * guide in one language and spreads it into the reply. The list is built once, when the module
 * loads, and shared by later replies. guideToOwed stands apart: its title holds a name, so it
 * builds the same flat shape on each call in the language given.
 */
interface Guide {
  title: string;
  /**
   * In the order in which they are to be done, since nothing numbers them here. A guide on the
   * list has from one to three: feedback makes do with one, recurring takes three. Spreading a
   * guide into a reply copies only the reference, so the steps of a reply are the very array of
   * the topic; adding to it or sorting it there would change the guide for later replies until the
   * process ends. Labels in 「」 or “” are plain text, and no type check notices when a button is
   * renamed.
   */
  steps: string[];
}

/**
 * The place in the list is part of what a topic means, because the patterns overlap. 怎么改密码 fits
 * both password and pin, and gets password since that comes first; 密码锁 passes password by and gets
 * pin. 谁欠谁 would be a debt by its 欠, but settlement stands before debts. start comes last, so
 * 预算怎么用 reaches budget. A pattern must have no g flag: the same RegExp objects are tested for one
 * sentence after another, and with g a test would go on from where the last match ended. Without
 * go, as in device, the reply has no such key.
 */
export interface HelpTopic {
  /**
   * Must be unique and in step with help.ts, which looks topics up by it: PLAIN, GUIDES and
   * NOT_AN_ENTRY hold ids, and so do readers such as setBudget and begin. It is typed as a plain
   * string, so renaming one here still compiles; find then gives undefined and the reader returns
   * null, as if the sentence had meant something else. 撤销一下, for one, goes through PLAIN to void
   * without its about being tested. The id also leaves in the reply, and setBudget and leadToDebts
   * hand it to toldTo. paidByOther isn't on the list, so no search by id finds it.
   */
  id: string;
  /** What a question about it speaks of. */
  about: RegExp;
  /** The page or sheet of the app where it is done. */
  go?: string;
  /**
   * The names zh and en are fixed by answer, which writes them out as keys and chooses with
   * speaksChinese. The choice goes by the text of the line, not by said, nor by which words of
   * about were found: export knows both 导出 and excel, but the word that matched has no say in the
   * language of the reply. Only one of the two guides leaves in a reply, so each has to be
   * complete by itself. Where a step gives a sentence to say, such as 明早八点交话费, it is in the
   * language of its guide.
   */
  zh: Guide;
  en: Guide;
}

/**
 * Takes the first string as the title and gathers the rest into steps, so the three strings of the
 * Chinese pin guide give a title and two steps. The compiler can't tell a step put first from a
 * title, and it accepts a title alone, which gives an empty array. This has to stand above
 * HELP_TOPICS: the list calls it while the module loads, and a const that is used before its line
 * has run throws a ReferenceError. guideToOwed spreads the result beside id and go, so title and
 * steps aren't nested under zh or en there.
 */
const guide = (title: string, ...steps: string[]): Guide => ({ title, steps });

/** Of two topics that a question speaks of, the earlier is meant. */
export const HELP_TOPICS: readonly HelpTopic[] = [
  {
    id: 'recurring',
    about: /周期|自动记|定期记|固定.*记|recurring|automatic/i,
    go: 'recurring',
    zh: guide(
      '每月固定的账，自动记',
      '打开「周期记账」，新建一条',
      '写上是什么、多少钱、每月几号或每周几',
      '点「记下它」，到日子就自动记上',
    ),
    en: guide(
      'Record a regular payment by itself',
      'Open Recurring entries and add a new rule',
      'Say what it is, how much, and on which day',
      'Tap “Save it”; it is recorded when the day comes',
    ),
  },
  {
    id: 'import',
    about: /[导弄].{0,3}[入进]|import/i,
    go: 'import',
    zh: guide(
      '把微信、支付宝账单导进来',
      '先在微信或支付宝里导出账单文件',
      '打开「导入账单」，点「选一份账单」',
      '核对一遍，再开始导入；24 小时内可以整批撤销',
    ),
    en: guide(
      'Bring in WeChat or Alipay bills',
      'Export the bill file in WeChat or Alipay first',
      'Open Import bills and pick the file',
      'Check the entries and import them; the batch can be undone within 24 hours',
    ),
  },
  {
    id: 'device',
    about:
      /(?:换|新|丢).{0,2}(?:手机|机子|设备)|手机.{0,2}[丢坏]|迁移|数据.*存|new (?:phone|device|tablet)|switch phones/i,
    zh: guide(
      '换了手机，账还在',
      '账存在服务器上，不在手机里',
      '在新手机上用原来的账号和口令登录，就都看得到了',
    ),
    en: guide(
      'Your ledger moves with you',
      'It is kept on the server, not on the phone',
      'Sign in on the new phone with the same account, and everything is there',
    ),
  },
  {
    id: 'export',
    about: /导(?:出|到)|备份|下载|表格|excel|spreadsheet|csv|export|back ?up|download|data out/i,
    go: 'export',
    zh: guide(
      '把账本导出来',
      '打开「导出备份」',
      '点「导出 CSV」，再确认一次',
      '文件存在「下载」里，Excel 能打开',
    ),
    en: guide(
      'Export the ledger',
      'Open Export backup',
      'Tap “Export CSV” and confirm',
      'The file lands in Downloads and opens in Excel',
    ),
  },
  {
    id: 'currency',
    about:
      /币种|货币|外币|汇率|currenc|\bin (?:dollars|euros?|pounds|yen|rupees|pesos|zloty|[a-z]+ (?:dollars|pounds|francs))\b/i,
    go: 'records',
    zh: guide(
      '记别的币种',
      '直接说：在东京吃拉面 1200 日元',
      '改一笔的币种，去「流水」长按那一笔，点「修改」',
    ),
    en: guide(
      'Record in another currency',
      'Just say it: ramen in Tokyo 1200 yen',
      'To change the currency of an entry, hold it in Records and choose Edit',
    ),
  },
  {
    id: 'cards',
    about: /(?:信用卡|花呗|白条)(?!.*账户)|credit card/i,
    go: 'cards',
    zh: guide(
      '刷卡和还款，记在「信用卡」里',
      '打开「信用卡」，没有卡就先加一张',
      '点「还款」，填还了多少、从哪个账户还',
      '还款不算支出：花的时候已经记过了',
    ),
    en: guide(
      'Card charges and repayments live in Credit cards',
      'Open Credit cards; add your card if it is not there',
      'Choose Repay, then enter the amount and the account',
      'A repayment is no spending: that was recorded with the charge',
    ),
  },
  {
    id: 'settlement',
    about: /结算|(?:^|[跟和].{1,4})算算?账|谁(?:该|要)给谁|谁欠谁|settle up|who (?:owes|pays) who/i,
    go: 'settlement',
    zh: guide(
      '家里谁该给谁，在「结算」里',
      '打开「结算」，谁该给谁一眼看清',
      '给过了，点「记一笔还款」，两边就平了',
    ),
    en: guide(
      'Who pays whom at home is in Settle Up',
      'Open Settle Up to see it at a glance',
      'When it was paid, record a repayment there and you are even',
    ),
  },
  {
    id: 'debts',
    about: /借|欠|\b(?:lend|lent|borrow\w*|debts?|ow(?:e[ds]?|ing))\b/i,
    go: 'debts',
    zh: guide(
      '借出去和欠着的，记在「欠款」里',
      '打开「欠款」，点「记一笔」',
      '选「我欠」或「欠我」，写上是谁、一共多少',
      '以后还了或收回了，在那一笔里接着记',
    ),
    en: guide(
      'Money lent or owed lives in Debts',
      'Open Debts and record one',
      'Choose who owes whom, the name and the total',
      'Record each repayment there as it happens',
    ),
  },
  {
    id: 'groups',
    about: /AA|分摊|平摊|均摊|分账|开团|搭子|split/i,
    go: 'group-create',
    zh: guide(
      '和朋友 AA',
      '打开「团 · 朋友 AA」，点「开团」',
      '把入团码发给朋友，各记各垫的钱',
      '最后看结算，谁该给谁一目了然',
    ),
    en: guide(
      'Split costs with friends',
      'Open Groups and start a new one',
      'Send the join code to your friends; everybody records what they paid',
      'The settlement shows who pays whom',
    ),
  },
  {
    id: 'invite',
    about:
      /邀请|[分共]享|一起记|一起用|共用|加入|加家人|拉.*进|给.*看账|(?:two|2) people|same (?:ledger|account|book)|(?<!不想?)[让叫跟和给].*(?:一起|也能|也用|用上|看到|看见|看得到)|invite|join|together|share|(?:wife|husband|partner).*see|see .*\b(?:wife|husband|partner|girlfriend|boyfriend)|add (?:my (?:husband|wife|partner|m[ou]m|dad|family)|(?:another|a|more) (?:person|people|members?|user)|some(?:one|body))/i,
    go: 'family-settings',
    zh: guide(
      '把家里人拉进来一起记',
      '打开「我家」，点「拉一个人进来」；家里已经有人的，在「家庭设置」里点「再拉一个人进来」',
      '把邀请码发给 TA：TA 注册时填上邀请码；已经有账号的，在「家庭设置」里用邀请码加入',
      '加入以后，账就一起看了',
    ),
    en: guide(
      'Share the ledger with your family',
      'Open Home and tap “Bring someone in”; with others at home it is in Family settings',
      'Send the invite code: they enter it when they sign up, or in Family settings if they have an account',
      'From then on you share one ledger',
    ),
  },
  {
    id: 'password',
    about:
      /(?:改|换|登录|账号).*(?:密码|口令)|(?:密码|口令)(?!锁).*[改换]|忘.*(?:密码|口令)|password/i,
    go: 'family-settings',
    zh: guide(
      '改登录口令',
      '打开「我家」里的「家庭设置」，展开「危险操作」',
      '点「改口令」，填现在的和新的',
      '改完用新口令重新登录',
    ),
    en: guide(
      'Change your password',
      'Open Home, then Family settings, and unfold the danger zone',
      'Choose “Change password” and fill in the old and the new one',
      'Sign in again with the new password',
    ),
  },
  {
    id: 'pin',
    about: /密码|锁|指纹|passcode|lock|pin\b/i,
    go: 'pin',
    zh: guide('给 App 上一把锁', '打开「密码锁」，点「开启密码锁」', '设 4 位数字，再输一次确认'),
    en: guide(
      'Lock the app',
      'Open Passcode lock and turn it on',
      'Choose 4 digits and enter them again',
    ),
  },
  {
    id: 'family',
    about:
      /家庭|注销|头像|昵称|名字|大额|静默|免打扰|通知|notification|family|my name|avatar|nickname/i,
    go: 'family-settings',
    zh: guide(
      '家里的名字、成员和规则',
      '打开「我家」里的「家庭设置」',
      '名字和头像在最上面改；大额商量、静默时段在「家里的规则」里',
      '想离开这个家，在「危险操作」里',
    ),
    en: guide(
      'Names, members and house rules',
      'Open Home, then Family settings',
      'Names and avatars are at the top; large amounts and quiet hours under House rules',
      'Leaving the home is in the danger zone',
    ),
  },
  {
    id: 'categories',
    about: /分类|categor/i,
    go: 'categories',
    zh: guide(
      '加分类、排顺序',
      '打开「分类顺序」',
      '点「新建分类」起个名字；长按一格可以拖动',
      '只想改某一笔的分类，去「流水」长按那一笔',
    ),
    en: guide(
      'Add and sort categories',
      'Open Category order',
      'Add a new category, or hold a tile to move it',
      'To change just one entry, hold it in Records',
    ),
  },
  {
    id: 'void',
    about:
      /(?:删|作废|撤).*(?:账|笔|流水|记录)|(?:账|笔|流水|记录|刚才).*删|\b(?:delete|remove|void)\b.*\b(?:entry|record|expense)/i,
    go: 'records',
    zh: guide(
      '作废一笔',
      '打开「流水」，点开那一笔',
      '点「作废」，再点「确定作废」',
      '记录还留着，只是不再计入合计，也能恢复',
    ),
    en: guide(
      'Void an entry',
      'Open Records and tap the entry',
      'Tap “Void” and confirm',
      'It stays in the list, counts no longer, and can be restored',
    ),
  },
  {
    id: 'edit',
    about: /(?:删|改|撤|取消|错).*(?:账|笔|流水|记录|删|改|办|刚才)|[记写]错|edit|undo|wrong/i,
    go: 'records',
    zh: guide(
      '改一笔，或者作废一笔',
      '打开「流水」，长按那一笔',
      '点「修改」改金额、分类和日期；不要了就作废',
      '也可以直接说：昨天打车的 38 改成 28',
    ),
    en: guide(
      'Change or void an entry',
      'Open Records and hold the entry',
      'Edit the amount, category and date, or void it',
      'Or just say: the taxi was 28, not 38',
    ),
  },
  {
    id: 'budget',
    about: /预算|budget/i,
    go: 'budget',
    zh: guide(
      '设这个月的预算',
      '打开「预算」',
      '跟着三步走：大概进多少、固定花多少、剩下的怎么分',
      '每一项都能改，点「就用这套」才算数',
    ),
    en: guide(
      'Set a budget for the month',
      'Open Budget',
      'Follow the three steps: income, fixed costs, and how to split the rest',
      'Change any line; nothing counts until you tap “Use this plan”',
    ),
  },
  {
    id: 'returned',
    about: /退货|买了又退/,
    zh: guide(
      '买了又退，一进一出正好抵消',
      '这笔没有花出去，不用记',
      '要是买的时候已经记过，说「作废那笔」就划掉它',
    ),
    en: guide(
      'Bought and returned: it comes to nothing',
      'No money was spent in the end, so there is nothing to record',
      'If the purchase is in the book already, say “void it”',
    ),
  },
  {
    id: 'moved',
    about: /转账|提现|取现|取钱|\b(?:transfers?|withdraw(?:als?)?)\b/i,
    go: 'accounts',
    zh: guide(
      '自己的钱换了个地方，不用记',
      '没有花出去，也没有赚进来，这笔不算收支',
      '想让余额对得上，打开「账户」改一改两边的余额',
    ),
    en: guide(
      'Your own money only moved: nothing to record',
      'It was neither spent nor earned, so it is no entry',
      'To keep your balances right, open Accounts and edit both of them',
    ),
  },
  {
    id: 'accounts',
    about: /账户|余额|银行卡|存款|账号|account|balance/i,
    go: 'accounts',
    zh: guide(
      '账户和余额，在「账户」里',
      '打开「账户」，点「记一个账户」可以加一个',
      '点开一个账户可以改余额，也能设成默认出账',
      '自己的钱换个地方放，不算支出，改两边的余额就行',
    ),
    en: guide(
      'Accounts and balances live in Accounts',
      'Open Accounts; add one if it is missing',
      'Open an account to edit its balance or make it the default',
      'Moving your own money is no spending: just edit both balances',
    ),
  },
  {
    id: 'reminders',
    about: /提醒|闹钟|日程|remind|alarm/i,
    go: 'reminders',
    zh: guide(
      '让我到点提醒你',
      '直接说事情和时间：明早八点交话费',
      '办完说一声「话费交了」；改时间就说「交话费改到周五」',
      '全部提醒都在「提醒中心」里',
    ),
    en: guide(
      'Let me remind you',
      'Say what and when: pay the phone bill at 8 tomorrow morning',
      'Say so when it is done, or to move it: move the phone bill to Friday',
      'Everything is listed in Reminders',
    ),
  },
  {
    id: 'reports',
    about: /月报|财报|报表|报告|统计|图表|的图|花在?哪|最多|report|statistic|chart/i,
    go: 'reports',
    zh: guide('看每个月的财报', '打开「月度财报」，按月翻', '想看图表，去「统计」'),
    en: guide(
      'See the monthly report',
      'Open Monthly report and turn the months',
      'Charts are in Stats',
    ),
  },
  {
    id: 'goals',
    about: /目标|攒钱|存钱|goal|saving/i,
    go: 'goals',
    zh: guide('立个攒钱目标', '直接说：想攒两万去旅游', '进度在「目标」里看，也能改'),
    en: guide('Set a savings goal', 'Say: save 20000 for a trip', 'Follow and change it in Goals'),
  },
  {
    id: 'private',
    about: /私密|隐藏|不(?:想)?让.*看|看不到|private|hide/i,
    go: 'privacy',
    zh: guide(
      '只给自己看',
      '记账确认时，点「这笔只我看」，家里人就看不到这一笔',
      '不想露出总金额，在「数据与信任」里打开「隐藏总金额」',
    ),
    en: guide(
      'Keep it to yourself',
      'Tap “Just me” when you confirm an entry, and nobody else sees it',
      'To cover your totals, turn on “Hide totals” in Data & trust',
    ),
  },
  {
    id: 'textSize',
    about:
      /字[体号]|字.{0,3}[大小]|看不清|(?:text|font|letters|writing).*(?:size|big|large|small)|(?:big|large|small)\w* (?:text|font|letters)/i,
    zh: guide(
      '把字调大',
      '字的大小跟着手机走：在手机自己的「设置」里调字体大小',
      '用浏览器打开的，在浏览器的设置里调',
    ),
    en: guide(
      'Make the text larger',
      'It follows your phone: change the text size in the phone’s own settings',
      'In a browser, change the font size in its settings',
    ),
  },
  {
    id: 'find',
    about:
      /搜|查找|找[到以一]|[看查].*账(?!户|号)|哪个账本|切换账本|\b(?:search|find|(?:old|see|view|show)(?: my| all| the)* (?:entries|months|records|history))\b/i,
    go: 'records',
    zh: guide(
      '找以前的账',
      '打开「流水」，点右上角的搜索，按备注找',
      '点「筛选」，按人、类型、日期和账本看',
    ),
    en: guide(
      'Find older entries',
      'Open Records and search the notes',
      'Filter shows the entries of a person, a type, a day or a book',
    ),
  },
  {
    id: 'things',
    about: /物品|家里的[东物]|库存|保修|inventory|household items|warranty|belongings/i,
    go: 'assets',
    zh: guide(
      '家里有什么，记在「家里的物」里',
      '直接说：家里还有三包纸巾，新买了台冰箱 3200',
      '问一句「家里还有纸巾吗」，就列给你看',
    ),
    en: guide(
      'Keep track of what is at home',
      'Just say it: three packs of tissues left, or a new fridge for 3200',
      'Ask “any tissues left at home?” to see the list',
    ),
  },
  {
    id: 'messages',
    about: /留言|[带传捎]话|转[告述达]|messages?\b/i,
    go: 'relay',
    zh: guide('给家里人带句话', '直接说：跟老婆说晚上不回来吃饭', '看一眼再发；都在「转述」里'),
    en: guide(
      'Leave a message for your family',
      'Just say it: tell my wife I’ll be late',
      'Check it and send it; all of them are in Messages',
    ),
  },
  {
    id: 'feedback',
    about: /反馈|客服|投诉|联系你们|\bbug\b|feedback|support|contact you/i,
    go: 'feedback',
    zh: guide('哪里不好用，告诉我们', '打开「意见反馈」，写下来就行'),
    en: guide('Tell us what doesn’t work', 'Open Feedback and write it down'),
  },
  {
    id: 'settings',
    about:
      /设置|语言|英文|中文|深色|夜间|颜色|主题|声音|震动|模式|退出登录|setting|language|dark|theme|sound|(?:log|sign) ?out|english|chinese|spanish|french|hindi/i,
    go: 'mine',
    zh: guide(
      '外观、声音和语言',
      '点「更多」，打开「设置」',
      '深浅、颜色、语言、声音和震动都在这里，退出登录也在',
    ),
    en: guide(
      'Looks, sound and language',
      'Go to More and open Settings',
      'Brightness, colours, language, sound and logging out are all there',
    ),
  },
  {
    id: 'firstWords',
    about: /主动(?:找我|说话|开口)|\b(?:speaks? up|writes? to me|talks? to me) first\b/i,
    go: 'contract',
    zh: guide(
      '她开不开口，由你定',
      '打开「我们的约定」',
      '在「主动接一句」那里关掉或打开；安静时段也在那里',
    ),
    en: guide(
      'Whether she speaks first is up to you',
      'Open Our agreement',
      'Switch “Speak up first” off or on; the quiet hours are there too',
    ),
  },
  {
    id: 'forget',
    about: /让你忘|你忘掉|\bmake you forget\b/i,
    go: 'pmem',
    zh: guide('她记住的事，可以划掉', '打开「糯糯记住的事」', '找到那一条，点「删掉」'),
    en: guide(
      'What she remembers can be struck out',
      'Open What Pemmo remembers',
      'Find it and tap “Delete”',
    ),
  },
  {
    id: 'myName',
    about: /你.{0,3}[叫称喊]呼?我|\bwhat you call me\b/i,
    go: 'relation',
    zh: guide(
      '她怎么叫你，由你定',
      '打开「她与我」，在称呼那里点「改」',
      '改掉「她叫你」，再点「存好」；空着她就不叫名字',
    ),
    en: guide(
      'What she calls you is up to you',
      'Open She and me and tap “Edit” beside the names',
      'Change what she calls you and tap “Save”; leave it empty for no name at all',
    ),
  },
  {
    id: 'taboos',
    about: /不想(?:听|提)的|\bnot (?:to )?mention\b/i,
    go: 'relation',
    zh: guide(
      '不想再听到的，写给她',
      '打开「她与我」，在「禁忌」那里点「改」',
      '加上不想听到的那个词，再点「存好」',
    ),
    en: guide(
      'Tell her what not to mention',
      'Open She and me and tap “Edit” beside the off-limits topics',
      'Add the word and tap “Save”',
    ),
  },
  {
    id: 'herName',
    about: /你.{0,3}(?:名字|昵称)|\b(?:your name|rename you)\b/i,
    go: 'relation',
    zh: guide(
      '她叫什么，由你定',
      '打开「她与我」，在称呼那里点「改」',
      '写上「你叫她」什么，再点「存好」',
    ),
    en: guide(
      'Her name is up to you',
      'Open She and me and tap “Edit” beside the names',
      'Fill in what you call her and tap “Save”',
    ),
  },
  {
    id: 'notes',
    about: /记事(?!本)|\bmy notes\b/i,
    go: 'notes',
    zh: guide(
      '价格记在「我的记事」里',
      '打开「我的记事」，写一条',
      '不是花掉的钱，不进账本，只有你看得到',
    ),
    en: guide(
      'Keep prices in My notes',
      'Open My notes and write one',
      'Nothing was spent, so the ledger stays as it is; only you can see it',
    ),
  },
  {
    id: 'start',
    about: /怎么[用玩]|what (?:can|are) you/i,
    zh: guide(
      '想到什么，说一句就行',
      '记账：昨天打车 38。也可以拍张小票',
      '提醒：明早八点交话费',
      '查账：这个月吃饭花了多少',
    ),
    en: guide(
      'Just say it',
      'Record: taxi yesterday 38. Or take a photo of a receipt',
      'Remind: pay the phone bill at 8 tomorrow morning',
      'Ask: how much did we spend on food this month',
    ),
  },
];

/** Asks about money that somebody of another household paid. */
export const guideToOwed = (who: string, inChinese: boolean) => ({
  id: 'paidByOther',
  go: 'debts',
  ...(inChinese
    ? guide(
        `这是${who}付的，要还给 TA 吗？`,
        '要还，就记进「欠款」，还了再销掉',
        '不用还，就不是你家的开销，不用记',
      )
    : guide(
        `${who[0]?.toUpperCase()}${who.slice(1)} paid. Do you owe it to them?`,
        'If so, it goes into Debts until you have paid it back',
        'If not, it was none of your spending: there is nothing to record',
      )),
});
