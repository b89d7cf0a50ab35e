/*
 * Registers the wording of the peek cards, Chinese first and English second in each pair. Many
 * lines are cut into pieces such as `pre`, `mid` and `post`, with values going between them. The
 * spaces at the edges of the pieces belong to the text: without them a number would run into the
 * words.
 */
import { texts } from '../../dictionary';

/** The cards that show a page at a glance. */
texts('pg.peek', {
  open: ['进去看 ›', 'Take a look ›'],
  close: ['不用了', 'Not now'],
  loading: ['正在数…', 'Counting…'],
  failed: ['没拉到，直接进去看也行。', "Couldn't load it — you can still open the page."],
});

texts('pg.peek.family', {
  peoplePre: ['家里 ', ''],
  peoplePost: [' 个人', ' [person|people] at home'],
  thresholdMid: [' · 大额商量 ', ' · large-amount check '],
  thresholdOff: [' · 大额商量还没设', ' · no large-amount threshold yet'],
});

texts('pg.peek.records', {
  expense: ['本月支出 ', 'Spent this month '],
});

texts('pg.peek.remind', {
  pre: ['手上还有 ', ''],
  post: [' 件待办', ' thing[s] to do'],
  many: ['手上还有 50 件以上待办', 'More than 50 things to do'],
});

texts('pg.peek.savings', {
  none: ['还没有存钱计划', 'No savings plans yet'],
  pre: ['共 ', ''],
  mid: [' 个存钱计划，', ' savings plan[s], '],
  duePost: [' 个该存了', ' due now'],
});

// `mid` ends with an opening quotation mark that `percentMid` closes, so the goal's name belongs
// between those two.
texts('pg.peek.goals', {
  none: ['还没有目标', 'No goals yet'],
  pre: ['共 ', ''],
  mid: [' 个目标；最近一个「', ' goal[s]; latest "'],
  percentMid: ['」完成 ', '" at '],
  percentPost: ['%', '%'],
});

texts('pg.peek.stats', {
  pre: ['这个月一起确认了 ', 'Confirmed together this month: '],
  mid: [' 笔；事卡 ', '; things at home '],
  donePost: [' 件办完', ' done'],
});
