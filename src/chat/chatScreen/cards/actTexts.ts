/*
 * Words a card in the user's language: its title, the lines below, the labels of its buttons and
 * its ending. The functions only read the act and choose by the kind of its action or by its
 * state, so they can be called on each render. `ActionCard` takes the title and lines, `ActState`
 * the labels and the ending.
 */
import { money } from '../../../core/money';
import { fill, quoted, t } from '../../../i18n/i18n';
import { repeatText } from '../../../reminders/repeatText';
import type { ChatAction } from '../../service';
import { type ChatAct, categoryOf, shopOf, starsOf } from './act';

/**
 * Like `priceOf`, but set off by a dot for titles. An amount that is zero, missing or not a number
 * gives an empty string, so it can be appended without a check.
 */
const sumOf = (amount: unknown) => (Number(amount) > 0 ? ` · ${money(Number(amount))}` : '');

/** What a card offers, in one line. */
export function titleOf(action: ChatAction): string {
  switch (action.kind) {
    case 'record': {
      const { draft } = action;
      return draft.amount > 0
        ? categoryOf(draft) + sumOf(draft.amount)
        : t('chat.page.noAmountTitle');
    }
    case 'asset':
      return fill(t('chat.act.thing'), { what: action.draft.name + sumOf(action.draft.amount) });
    case 'taste':
      return action.draft.shop_name ? shopOf(action.draft) : t('chat.taste.askShop');
    // The city is left out of this title, because a waiting place shows it in a row of its own.
    case 'place': {
      const { shop_name, rating } = action.draft;
      return quoted(shop_name ?? '') + (rating ? ` ${starsOf(rating)}` : '');
    }
    case 'reminder': {
      const { title, remind_at, items } = action.draft;
      // Several reminders are tested first: the title then gives only their number, and `linesOf`
      // lists each with its own time.
      if (items) return fill(t('chat.act.several'), { n: items.length });
      return remind_at ? `${remind_at} · ${title}` : quoted(title);
    }
  }
}

/** What else there is to know about it. */
export function linesOf(action: ChatAction): string[] {
  switch (action.kind) {
    case 'record': {
      const { type, remark, account_name: name, scope } = action.draft;
      // Becomes part of the text keys: an income reads `cf.record.toAccPrefix` and
      // `cf.record.toAccSuffix` around the account's name, any other type the `fromAcc` pair.
      const way = type === 'income' ? 'toAcc' : 'fromAcc';
      const account = name ? t(`cf.record.${way}Prefix`) + name + t(`cf.record.${way}Suffix`) : '';
      const book = scope === 'shop' ? t('rec.bookShop') : '';
      // Drops the parts that are empty, so that a card without a remark or account has no blank
      // lines.
      return [remark && t('chat.act.remarkPrefix') + remark, account, book].filter(Boolean);
    }
    case 'taste': {
      const { amount, category_name } = action.draft;
      return Number(amount) > 0
        ? [categoryOf({ category_name: category_name ?? '' }) + sumOf(amount)]
        : [];
    }
    case 'place':
      return action.draft.quote ? [quoted(action.draft.quote)] : [];
    case 'reminder': {
      const { remind_at, recur_rule = null, items } = action.draft;
      // Takes 11 characters from position 5, so a time written as YYYY-MM-DD HH:MM loses its year
      // and anything after the minutes.
      if (items) return items.map((item) => `${item.remind_at.slice(5, 16)} · ${item.title}`);
      if (!remind_at) return [t('chat.act.todoNoTime')];
      // `repeatText` may give null, and then there is no line at all.
      return [repeatText(recur_rule)].filter((text) => text !== null);
    }
    case 'asset':
      return [];
  }
}

/** Whether a card is a thing to do at any time. */
const isTodo = (action: ChatAction) => action.kind === 'reminder' && !action.draft.remind_at;

export function confirmLabel({ action, bill }: ChatAct): string {
  switch (action.kind) {
    case 'record':
      // A chosen entry means the photos are attached to it; null means a new entry is recorded.
      return t(bill?.targetRecordId ? 'chat.page.confirmAttach' : 'chat.act.confirmRecord');
    case 'asset':
      return t('chat.act.confirmAsset');
    case 'reminder':
      return t(isTodo(action) ? 'chat.act.confirmTodo' : 'chat.act.confirmReminder');
    // Serves the place. A taste would land here too, but `ActState` shows it stars instead of a
    // confirm button.
    default:
      return t('chat.place.confirm');
  }
}

export const cancelLabel = ({ action }: ChatAct) =>
  t(isTodo(action) ? 'chat.act.notThis' : 'chat.act.cancel');

/** What became of a card that no longer waits. */
export function endOf({ action, state }: ChatAct): string {
  switch (state) {
    case 'done':
      return doneText(action);
    case 'cancelled':
      return t('chat.act.stateCancelled');
    case 'undone':
      return t('chat.act.stateUndone');
    case 'expired':
      return t('chat.act.stateExpired');
    // Meant for 'failed'. 'pending' and 'auto' would also end up here, so the caller has to deal
    // with them first, as `ActState` does.
    default:
      return t('chat.act.stateFailed');
  }
}

function doneText(action: ChatAction): string {
  switch (action.kind) {
    case 'record':
      return t('chat.act.stateDoneRecord');
    case 'taste':
      return t('chat.taste.stateDone');
    case 'place':
      return t('chat.place.stateDone');
    default:
      return t(isTodo(action) ? 'chat.act.stateDoneTodo' : 'chat.act.stateDoneReminder');
  }
}
