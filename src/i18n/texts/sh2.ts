import { texts } from '../dictionary';

/** Texts that many sheets share. */
texts('sh2.common', {
  retry: ['重试', 'Retry'],
  loadFailed: ['加载失败', 'Failed to load'],
  yuan: ['元', 'CNY'],
  uncategorized: ['未分类', 'Uncategorized'],
});
