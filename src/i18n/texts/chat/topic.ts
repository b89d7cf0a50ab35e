import { texts } from '../../dictionary';

/** Topics of the chat. */
texts('chat.topic', {
  photo: ['照片', 'Photo'],
  button: ['话题', 'Topics'],
  title: ['话题', 'Topics'],
  current: ['正在聊：{t}', 'Now: {t}'],
  new: ['＋ 新话题', '+ New topic'],
  count: ['{n} 条', '{n} msg[s]'],
  empty: ['还没有话题。说一句，就有一个。', "No topics yet. Say something and there's one."],
  archivedTag: ['已存放', 'Stored'],
  showArchived: ['看已存放的', 'Show stored'],
  hideArchived: ['收起已存放的', 'Hide stored'],
  stored: [
    '「{t}」已存放 —— 话没删，按日期仍找得到',
    '"{t}" stored — nothing deleted, still under By date',
  ],
  restored: ['「{t}」取回来了', '"{t}" is back'],
  hint: [
    '点一下续上；长按可以存放或取回。存放不删话。',
    'Tap to pick it up again; long press to store it or bring it back. Storing deletes nothing.',
  ],
  rename: ['改名', 'Rename'],
  renameTitle: ['给这个话题改个名字', 'Rename this topic'],
  renamePh: ['最多 12 个字', 'Up to 12 characters'],
  saveName: ['存这个名字', 'Save this name'],
  back: ['返回', 'Back'],
  mergeInto: ['也可以并到另一个话题里：', 'Or merge it into another topic:'],
  mergeHint: [
    '合并只挪归属，话一条都不删；挪过去之后可以再改名。',
    'Merging only moves the messages; nothing is deleted, and you can rename it afterwards.',
  ],
  noOther: ['还没有别的话题可以并。', 'No other topic to merge into yet.'],
  nameEmpty: ['名字不能是空的', "The name can't be empty"],
  nameExists: [
    '已经有同名话题了 —— 想并到一起就点下面那个名字',
    'That name is taken — to merge the two, tap it below',
  ],
  renamed: ['改好了', 'Renamed'],
  merged: ['并进「{t}」了，话没少一条', 'Merged into "{t}" — nothing lost'],
  mergeFail: ['没并成，再试一次', "Couldn't merge, try again"],
});
