import type { IntentResult, ParsedRecord } from '../../../../contract/intent';
import { ApiError, messageOf } from '../../../core/net/apiError';
import { fill, t } from '../../../i18n/i18n';
import { newClientKey } from '../../../ledger/clientKeys';
import type { LocalFile } from '../../../platform/formFile';
import { type PickedImage, pickImages } from '../../../platform/media';
import { readHere } from '../../../understand/photo/readHere';
import { lookImage, parseImage } from '../../../understand/service';
import { loadAiCloudConsent } from '../../cloudConsent';
import { withAccount } from '../cards/paidFrom';
import type { Chat } from '../chat';
import type { Said } from '../turn/turns';
import { additions, agree, type BillDraft, billCard, billOf, entriesOfToday } from './bill';

/** So long after its card a further photo of the same bill joins it. */
const JOIN_MS = 90_000;
const MOST_ON_CARD = 8;
const MOST_AT_ONCE = 8;

export type Photos = ReturnType<typeof createPhotos>;

/** Photos in the talk: a bill becomes a card for its entry, anything else something to talk about. */
export function createPhotos(chat: Chat) {
  const { store, say, tell } = chat;
  const { getState: get, setState: set } = store;

  /** What can be read in a photo, here or by the server, which may be nothing; null when no answer came. */
  async function read(file: LocalFile): Promise<Partial<IntentResult> | null> {
    set({ readingPhoto: true });
    try {
      const here = await readHere(file.path, newClientKey());
      return here?.result ?? (await parseImage(file));
    } catch (error) {
      return error instanceof ApiError && error.code === -1 ? null : {};
    } finally {
      set({ readingPhoto: false });
    }
  }

  /** Puts a further photo of the same bill on the card of the first. */
  function join(file: LocalFile, bill: BillDraft): Said['answer'] {
    const { messages, acting } = get();
    const card = messages.findLast(
      ({ act }) =>
        act?.state === 'pending' && act.bill && Date.now() - act.bill.createdAt < JOIN_MS,
    );
    const { action, bill: photos } = card?.act ?? {};
    if (!card || card.id === acting || action?.kind !== 'record' || !photos) return undefined;
    if (photos.files.length >= MOST_ON_CARD || !agree(action.draft, bill)) return undefined;

    const news = additions(action.draft, bill);
    chat.cards.addPhoto(card.id, file, news);
    const n = photos.files.length + 1;
    return {
      text: news.amount
        ? fill(t('chat.page.imgAmountFixed'), { v: news.amount, n })
        : fill(t('chat.page.imgMore'), { n }),
    };
  }

  /** Offers to make the entry of a bill, or to put the photo on one of today's. */
  async function offer(file: LocalFile, bill: BillDraft): Promise<Said['answer']> {
    const candidates = await entriesOfToday(bill.category_id);
    const known = bill.amount > 0;
    if (!known && candidates.length === 0) return undefined;
    const question =
      candidates.length === 0
        ? t('chat.page.imgAsk')
        : t(known ? 'chat.page.imgPick' : 'chat.page.imgPickNoAmount');
    return {
      text: fill(question, { a: bill.amount.toFixed(2) }),
      act: billCard(await withAccount(bill, bill.remark), file, candidates),
    };
  }

  /** A card of the talk takes yuan alone; the one on the home page asks for the rate. */
  function fromAbroad(read: ParsedRecord | null | undefined): Said['answer'] {
    if (!read?.currency || !read.amount) return undefined;
    const { remark, record_date, amount, currency } = read;
    const line = [remark, record_date, amount, currency].filter(Boolean).join(' ');
    return { text: t('chat.page.imgAbroad'), atHome: line };
  }

  async function look(file: LocalFile): Promise<Said['answer']> {
    const scene = await lookImage(file).catch(() => null);
    return scene ? { text: scene } : undefined;
  }

  async function sendChatPhoto({ path, name, type, uri }: PickedImage) {
    const file = { path, name, type };
    const noWords = t('chat.page.imgBubble');
    say({ role: 'user', text: noWords, uri });
    set({ busy: true });
    const cloud = await loadAiCloudConsent();
    const heard = cloud ? await read(file) : {};
    if (!heard) {
      tell(t('chat.page.imgSlow'));
      return set({ busy: false });
    }

    const words = heard.text?.trim();
    const bill = billOf(heard.record);
    await chat.turns.runChatTurn({
      line: words
        ? fill(t('chat.page.imgPromptHeard'), { t: words })
        : t('chat.page.imgPromptBlind'),
      shown: words || noWords,
      by: 'photo',
      answer:
        fromAbroad(heard.record) ??
        join(file, bill) ??
        (await offer(file, bill)) ??
        (cloud ? await look(file) : undefined),
    });
  }

  return {
    /** Lets the user choose photos and talks about one after the other. */
    async pickChatPhotos() {
      if (get().busy) return;
      set({ tip: '' });
      let images: PickedImage[];
      try {
        images = await pickImages({ limit: MOST_AT_ONCE });
      } catch (error) {
        return tell(messageOf(error, t('chat.page.imgFail')));
      }
      for (const image of images) await sendChatPhoto(image);
    },
  };
}
