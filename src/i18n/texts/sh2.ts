import { texts } from '../dictionary';

/** Texts that many sheets share. */
texts('sh2.common', {
  retry: ['重试', 'Retry'],
  loadFailed: ['加载失败', 'Failed to load'],
  opFailed: ['操作没成功，稍后再试', "Didn't go through, try again later"],
  yuan: ['元', 'CNY'],
  uncategorized: ['未分类', 'Uncategorized'],
  positiveAmount: ['金额要大于 0', 'Amount must be greater than 0'],
});
