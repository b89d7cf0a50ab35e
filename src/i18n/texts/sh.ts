import { texts } from '../dictionary';

/** Texts that the accounts and money sheets share. */
texts('sh.common', {
  loadFailed: ['加载失败', 'Failed to load'],
  opFailed: ['操作没成功，稍后再试', "Didn't go through, try again later"],
  retry: ['重试', 'Retry'],
  offline: ['没连上网，先看本地的。', 'No connection — showing what is saved here.'],
  confirmDelete: ['确定删', 'Delete'],
  editOk: ['改好了。', 'Saved.'],
  deleted: ['删掉了。', 'Deleted.'],
  name: ['名字', 'Name'],
  yuan: ['元', 'CNY'],
  bookedAfterAll: [
    '{what} 其实已经记上了，只是上次没等到回音。现在这笔还没记。',
    '{what} was recorded after all, only the answer was lost. Nothing else is recorded yet.',
  ],
  positiveAmount: ['金额要大于 0', 'Amount must be greater than 0'],
});
