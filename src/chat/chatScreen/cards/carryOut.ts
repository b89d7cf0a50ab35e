import type { DraftOf } from '../../../../contract/assistant';
import type { Reminder } from '../../../../contract/reminders';
import { fill, t } from '../../../i18n/i18n';
import { serverText } from '../../../i18n/serverText';
import { getBook } from '../../../ledger/book';
import { uploadPhoto } from '../../../ledger/photos';
import { createRecord, setRecordTaste } from '../../../ledger/records';
import { savePlaceMemory } from '../../../memory/cards';
import { createAsset } from '../../../money/assets/service';
import type { LocalFile } from '../../../platform/formFile';
import { createReminder } from '../../../reminders/service';
import type { ChatAction } from '../../service';
import { type ChatAct, categoryOf, priceOf, setNote, shopOf, starsOf } from './act';

export const bookOf = ({ scope = getBook() }: DraftOf<'record'>) => scope;

/** What the user has to add before a card can be carried out; null when nothing is missing. */
export function missingIn({ action, bill }: ChatAct): string | null {
  switch (action.kind) {
    case 'record':
      if (bill?.targetRecordId) return null;
      if (!(Number(action.draft.amount) > 0)) return t('chat.page.needAmount');
      // The shop's entries need a category of its own.
      return bookOf(action.draft) === 'shop' && !action.draft.category_id
        ? t('chat.page.shopNeedsCat')
        : null;
    case 'asset':
      return action.draft.name?.trim() ? null : t('chat.act.assetNeedName');
    case 'taste':
      return action.draft.shop_name ? null : t('chat.taste.needShop');
    case 'place':
      return action.draft.shop_name ? null : t('chat.place.needShop');
    case 'reminder':
      return null;
  }
}

/** What is known of a card beside itself. */
interface Circumstances {
  /** What the user had said. */
  line: string;
  /** Hears of each reminder that is set, with the number of those that are by now. */
  onReminder: (reminder: Reminder, made: number) => void;
}

/**
 * Stores what a card offers and gives the note that says so. It may be tried again: the key of a card
 * lives as long as the card, so nothing is stored twice.
 */
export async function carryOut(act: ChatAct, around: Circumstances): Promise<string> {
  const { action } = act;
  switch (action.kind) {
    case 'record':
      return record(act, action);
    case 'reminder':
      return remind(act, action, around);
    case 'asset':
      return keepThing(action);
    case 'taste':
      return rateShop(action.draft, act.praise ?? '');
    case 'place':
      return rememberShop(action.draft);
  }
}

type ActionOf<Kind> = Extract<ChatAction, { kind: Kind }>;

/** Makes the entry that the chat proposes. */
export const createProposed = ({ draft, client_key }: ActionOf<'record'>) =>
  createRecord(
    {
      type: draft.type,
      amount: Number(draft.amount),
      record_date: draft.record_date,
      category_id: draft.category_id ?? null,
      ...(draft.account_id && { account_id: draft.account_id }),
      ...(draft.shared_by && { shared_by: draft.shared_by }),
      ...(draft.card_id && { card_id: draft.card_id }),
      ...(draft.visibility && { visibility: draft.visibility }),
      remark: draft.remark ?? '',
      client_key,
    },
    bookOf(draft),
  );

export const recordedNote = (draft: DraftOf<'record'>, note = 'chat.act.noteRecorded') =>
  fill(t(note), { what: categoryOf(draft) + priceOf(draft.amount) });

async function record({ bill }: ChatAct, action: ActionOf<'record'>): Promise<string> {
  const { files, targetRecordId: target } = bill ?? { files: [], targetRecordId: null };
  const id = target ?? (await createProposed(action)).id;
  const arrived = await upload(id, files, target !== null);
  const photos =
    files.length > 0 ? fill(t('chat.act.notePhotos'), { n: arrived, all: files.length }) : '';
  const { draft } = action;
  const note = recordedNote(draft, target ? 'chat.act.noteAttached' : undefined);
  return note + photos;
}

/** Puts photos on an entry and gives how many have arrived; `needed` makes none at all a failure. */
async function upload(recordId: number, files: readonly LocalFile[], needed: boolean) {
  let arrived = 0;
  let failure: unknown;
  for (const file of files) {
    try {
      await uploadPhoto(recordId, file);
      arrived += 1;
    } catch (error) {
      failure = error;
    }
  }
  if (needed && arrived === 0) throw failure;
  return arrived;
}

async function remind(
  { made = 0 }: ChatAct,
  { draft, client_key }: ActionOf<'reminder'>,
  { line: remark, onReminder }: Circumstances,
): Promise<string> {
  const { title, remind_at, amount, recur_rule, items } = draft;
  if (!items) {
    const reminder = await createReminder({
      title,
      remark,
      client_key,
      remind_at,
      amount,
      recur_rule,
      via: 'text_ai',
    });
    onReminder(reminder, 1);
    return remind_at
      ? fill(t('chat.act.noteSet'), { what: `${remind_at} ${title}` })
      : fill(t('chat.act.noteTodo'), { what: title });
  }
  for (const [index, item] of items.entries()) {
    // Those of an earlier try are there.
    if (index < made) continue;
    onReminder(
      await createReminder({
        ...item,
        remark,
        client_key: `${client_key}-${index}`,
        via: 'text_ai',
      }),
      index + 1,
    );
  }
  return setNote(items);
}

async function keepThing({ draft, client_key }: ActionOf<'asset'>): Promise<string> {
  const name = draft.name.trim();
  const amount = Number(draft.amount);
  await createAsset({
    name,
    kind: draft.kind === 'consumable' ? draft.kind : 'asset',
    amount: amount > 0 ? amount : null,
    client_key,
  });
  return fill(t('chat.act.noteThing'), { what: name + priceOf(amount) });
}

async function rateShop(draft: DraftOf<'taste'>, quote: string): Promise<string> {
  const { record_id, shop_name, shop_city, rating } = draft;
  await setRecordTaste(record_id, {
    shop_name: shop_name ?? '',
    shop_city: shop_city ?? null,
    taste_rating: rating ?? 0,
    quote,
  });
  return fill(t('chat.act.noteRecorded'), { what: shopOf(draft) + starsOf(rating) });
}

async function rememberShop(draft: DraftOf<'place'>): Promise<string> {
  const { shop_name, shop_city, rating, quote } = draft;
  const { ok, warn } = await savePlaceMemory({
    shop_name: shop_name ?? '',
    shop_city: shop_city ?? null,
    rating: rating ?? null,
    quote: quote ?? null,
  });
  if (!ok) throw new Error(warn ? serverText(warn) : t('chat.place.notSaved'));
  return fill(t('chat.act.noteShop'), {
    what: `${shopOf(draft)}${rating ? ` ${starsOf(rating)}` : ''}`,
  });
}
