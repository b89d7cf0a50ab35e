import { texts } from '../dictionary';

/** Buttons and labels that the confirm cards share. */
texts('cf.common', {
  back: ['返回', 'Back'],
  save: ['记下', 'Save'],
  cancel: ['不记了', "Don't record"],
  edit: ['改一下', 'Edit'],
  category: ['分类', 'Category'],
  amount: ['金额', 'Amount'],
  otherDate: ['其它日期…', 'Other date…'],
  uncategorized: ['未分类', 'Uncategorized'],
});
