import { texts } from '../dictionary';

/** Texts that the pages share. */
texts('pg', {
  retry: ['重试', 'Retry'],
  allAction: ['全部 ›', 'All ›'],
  manageAction: ['管理 ›', 'Manage ›'],
  unitItems: ['件', 'item[s]'],
  unitRecords: ['笔', '[entry|entries]'],
  unitPeople: ['人', '[person|people]'],
});

/** Spoken labels that the pages share. */
texts('pg.a11y', {});

/** Roles of family members. */
texts('pg.fam', {
  owner: ['户主', 'Owner'],
  member: ['成员', 'Member'],
  me: ['我', 'Me'],
});

/** The amount above which both partners have to agree. */
texts('pg.threshold', {
  title: ['大额商量阈值', 'Large-amount threshold'],
  unset: ['未设', 'Not set'],
});

/** The pie chart. */
texts('pg.chart', {
  pieEmpty: ['这个月还没有分类数据', 'No category data this month'],
});

/** Default labels of the form kit. */
texts('pg.form', {
  processing: ['处理中…', 'Processing…'],
  confirmDelete: ['确定删', 'Delete'],
  cancel: ['算了', 'Never mind'],
});
