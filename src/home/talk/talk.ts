import type { ParsedHelp } from '../../../contract/intent';
import { isUnauthorized } from '../../core/net/apiError';
import { noteEntrance, noteModelInfer } from '../../core/telemetry/counting';
import { noteNavMiss } from '../../core/telemetry/reports';
import { fill, quoted, t } from '../../i18n/i18n';
import { newClientKey } from '../../ledger/clientKeys';
import { remarkWithSum } from '../../ledger/remarkWithSum';
import { ask } from '../../ui/kit/Dialog';
import { dangerIn, isCry } from '../../understand/danger/danger';
import { leftAlone } from '../../understand/dispatch';
import { asksWhereTo, namedAnew } from '../../understand/goesOn';
import type { RecognizeResult } from '../../understand/intent';
import { looksLikeNavAsk } from '../../understand/navEntries';
import { changeOf, correctionIn } from '../../understand/offered';
import { setPendingPageCommand, takesCommands } from '../../understand/pageCommand';
import {
  addPendingSay,
  listPendingSays,
  listPendingShots,
  markPendingSayEntries,
  markPendingSayFailed,
  markPendingSayReady,
  type PendingSay,
  pendingShotCount,
  removePendingSay,
  removePendingShot,
} from '../../understand/pending';
import {
  type RecognitionStage,
  recognize,
  recognizeAlone,
  recognizeByRules,
  recognizeInCloud,
} from '../../understand/recognize';
import { reportLocal } from '../../understand/service';
import { ownAnswer, type ShownResult } from '../result/result';
import type { Shell } from '../shell/shell';
import { createPhotos, type PhotoSource } from './photos';
import { SHORT_WAYS, SPOKEN_WAYS } from './shortWays';
import { createVoice, type VoiceState, voiceAtStart } from './voice';

export interface TalkState extends VoiceState {
  /** Consent to recognition by the server; read it from the store at each check. */
  aiCloudOn: boolean;
  /** The example above the orb whose turn it is. */
  exampleSlot: number;
  saysWaiting: number;
  /** The newest sentence that waits. */
  wordsWaiting: string | null;
  shotsWaiting: number;
}

export const talkAtStart: TalkState = {
  ...voiceAtStart,
  aiCloudOn: true,
  exampleSlot: 0,
  saysWaiting: 0,
  wordsWaiting: null,
  shotsWaiting: 0,
};

export interface Talk {
  /** One typed line, through every step up to its card. */
  sayText: (text: string) => Promise<void>;
  /** Has the server look once more at a sentence of which the phone was not sure. */
  askCloud: (shown: ShownResult) => Promise<void>;
  /**
   * Opens the sheet that keeps what was told, filled in; the sentence waits until it is stored there. False
   * where there is none.
   */
  openForm: (help: ParsedHelp, id: string | null) => boolean;
  /** Holding the orb records what the user says, from the touch to its end. */
  startHold: () => Promise<void>;
  endHold: () => Promise<void>;
  /** Asks once more for the microphone that was refused. */
  askForMicrophone: () => Promise<void>;
  /** Drops the notice that it was refused, once it was allowed elsewhere. */
  noticeMicrophone: () => Promise<void>;
  /** Drops what is being recorded, without a word. */
  cancelHold: () => void;
  /** Makes an entry of a photographed bill. */
  doPick: (source: PhotoSource) => Promise<void>;
  /**
   * Goes on with what waits: the newest sentence, at the next call the one before it, and after the
   * last of them the photos.
   */
  resumePending: () => Promise<void>;
  /** The stored sentence is done with: its card was saved or cancelled. */
  dropPendingSay: (id: string | null) => Promise<void>;
  /** An entry of a shown sentence is stored or given up; with its last one the sentence is done with. */
  settleEntry: (shown: ShownResult) => Promise<void>;
  /** Gives up all that waits, once the user has seen what it is and agreed. */
  dropAllPending: () => Promise<void>;
  refreshPendingCounts: () => Promise<void>;
}

/** As many as a question has room for. */
const MOST_NAMED = 6;

/** Later the same words tell of another time: the way there, and the way back. */
const SAME_MS = 10 * 60_000;
/** As many questions as the next one can go on from. */
const MOST_ASKED = 3;

export function createTalk(shell: Shell): Talk {
  const { getState, setState } = shell.store;
  const photos = createPhotos(shell);
  const voice = createVoice(shell, { hearText: (text) => hear(text, null, 'voice'), hearAnswer });
  let lastResumed: string | undefined;
  /** When the user was done with an entry last. */
  let settledAt = 0;
  /** The last question, with those that went on from it. */
  let asked: string[] = [];

  async function hear(line: string, waiting: PendingSay | null, by: 'text' | 'voice' = 'text') {
    if (await takesShortWay(line, by)) return talk.dropPendingSay(waiting?.id ?? null);
    const saidAt = waiting?.created_at;
    const known =
      recognizeByRules(line, saidAt) ??
      (getState().aiCloudOn ? null : await recognizeAlone(line, saidAt).catch(() => null));
    if (!known && !getState().aiCloudOn) {
      if (await asksIfHurt(line, waiting?.id ?? null)) return;
      shell.layers.showHomeToast(t('home.talk.cloudOff'));
      // A refused line can be taken up again where it was typed.
      if (!waiting) setState({ dockText: line });
      return;
    }
    if (!known) noteMiss(line, by);
    await understand(line, waiting, known);
  }

  async function takesShortWay(line: string, by: 'text' | 'voice'): Promise<boolean> {
    for (const takes of by === 'text' ? SHORT_WAYS : SPOKEN_WAYS) {
      const answer = takes(line, shell);
      // Most know at once, and what they open must not wait.
      if (!(typeof answer === 'boolean' ? answer : await answer)) continue;
      // Behind what was opened nobody thinks about a recording any more.
      if (getState().thinking) shell.result.closeNow();
      return true;
    }
    return false;
  }

  /** What may tell of danger and can't be understood now gets her question, and waits no longer. */
  async function asksIfHurt(line: string, id: string | null): Promise<boolean> {
    if (!dangerIn(line)) return false;
    shell.result.showResult(ownAnswer(line));
    await talk.dropPendingSay(id);
    return true;
  }

  function noteMiss(line: string, by: 'text' | 'voice') {
    if (!looksLikeNavAsk(line)) return;
    void noteEntrance(`nav_miss.${by}`);
    void noteNavMiss(line);
  }

  /**
   * Keeps a sentence until its card is done with. Said once more soon after its card was left alone, it
   * takes the place of the one that waits, so that it isn't offered twice.
   */
  async function keep(text: string, saidAt = Date.now()): Promise<string | null> {
    const isSame = (say: PendingSay) =>
      say.text === text && say.stage === 'ready' && Math.abs(saidAt - say.created_at) < SAME_MS;
    const before = (await listPendingSays()).filter(isSame);
    const id = await addPendingSay(text, saidAt);
    if (id) await Promise.all(before.map((say) => removePendingSay(say.id)));
    return id;
  }

  /** What the server heard and understood in one go; the sentence waits like a typed one. */
  async function hearAnswer(answer: RecognizeResult, tooLate: AbortSignal, saidAt?: number) {
    const { text } = answer.result;
    const inTime = !tooLate.aborted;
    // However late, a cry is answered.
    if ((inTime || isCry(text)) && (await takesShortWay(text, 'voice'))) return;
    noteMiss(text, 'voice');
    const id = text ? await keep(text, saidAt) : null;
    const clientKey = id ?? newClientKey();
    await take(
      answer,
      { clientKey, pendingSayId: id, line: text, saidAt },
      inTime && !tooLate.aborted,
    );
  }

  /** `known` is what the phone's rules made of it. */
  async function understand(
    line: string,
    waiting: PendingSay | null,
    known: RecognizeResult | null,
  ) {
    const tooLate = shell.result.think();
    const id = waiting?.id ?? (await keep(line));
    const saidAt = waiting?.created_at;
    // One key for a sentence, however often its card is opened: it can be recorded only once.
    const clientKey = id ?? newClientKey();
    try {
      const showStage = (thinking: RecognitionStage) => {
        if (!tooLate.aborted) setState({ thinking });
      };
      const goesOn = namedAnew(line) !== null || asksWhereTo(line);
      const before = goesOn ? asked : [];
      const answer = known ?? (await recognize(line, showStage, clientKey, saidAt, before));
      report(answer, clientKey);
      asked = answer.result.intent === 'query' ? [...before, line].slice(-MOST_ASKED) : [];
      if (await putRight(answer, id, !tooLate.aborted)) return;
      await take(answer, { clientKey, pendingSayId: id, line, saidAt }, !tooLate.aborted);
    } catch (error) {
      if (isUnauthorized(error)) return shell.onUnauthorized();
      if (!tooLate.aborted && (await asksIfHurt(line, id))) return;
      const { message } = error as Error;
      if (id) await markPendingSayFailed(id, message);
      await talk.refreshPendingCounts();
      if (tooLate.aborted) return;
      shell.result.showFailure(id ? fill(t('home.talk.sayKept'), { why: message }) : message);
    }
  }

  /**
   * Has the card of the entry that was offered last show what a correction made of it. False for any other
   * answer, and where it is meant for an entry that is stored.
   */
  async function putRight(
    { result: heard }: RecognizeResult,
    id: string | null,
    inTime: boolean,
  ): Promise<boolean> {
    const correct = correctionIn(heard);
    const [offered] = (await listPendingSays()).filter((say) => say.id !== id);
    const { record, records } = offered?.answer?.result ?? {};
    if (!correct || !offered?.answer || !record || records) return false;
    if (Date.now() - offered.created_at > SAME_MS) return false;
    // Of one that was left lying before others were recorded nobody says 上一笔.
    if (!correct.target_hint && offered.created_at <= settledAt) return false;
    const { amount, category_candidates } = record;
    const category = category_candidates[0]?.name ?? '';
    const change = changeOf({ amount, remark: offered.text, category }, correct);
    if (!change) return false;
    const sum = change.amount ?? amount ?? 0;
    // Another thing may belong to another category.
    const other = change.remark && (await recognize(`${change.remark} ${sum}`)).result.record;
    await talk.dropPendingSay(id);
    const { answer, id: pendingSayId, created_at: saidAt } = offered;
    const { category: filedUnder, ...changes } = change;
    const result = {
      ...answer.result,
      text: other ? `${change.remark} ${sum}` : remarkWithSum(offered.text, amount ?? 0, sum),
      record: {
        ...record,
        ...changes,
        ...(other && { category_candidates: other.category_candidates }),
        ...(filedUnder && { category_candidates: [{ id: null, name: filedUnder }] }),
      },
    };
    await take(
      { ...answer, result },
      { clientKey: pendingSayId, pendingSayId, line: '', saidAt },
      inTime,
    );
    return true;
  }

  /** What the phone understood without the server may teach the server, unless the user keeps it. */
  function report({ result, layer, ms }: RecognizeResult, clientKey: string) {
    if (layer === 'ondevice') void noteModelInfer(ms);
    if (layer === 'cloud' || !getState().aiCloudOn) return;
    reportLocal(result, layer, clientKey).catch(() => {});
  }

  /**
   * Shows an answer, unless the user has turned to something else. Its sentence goes on waiting when
   * it wasn't seen or has to be confirmed.
   */
  async function take(
    answer: RecognizeResult,
    origin: {
      clientKey: string;
      pendingSayId: string | null;
      line: string;
      entriesDone?: number;
      /** Now when left out. */
      saidAt?: number | undefined;
    },
    inTime: boolean,
  ) {
    const { pendingSayId: id } = origin;
    const { help } = answer.result;
    const isOpened = inTime && help && !help.asks && talk.openForm(help, id);
    if (inTime && !isOpened) shell.result.showResult(answer, origin);
    if (!id) return;
    if (inTime && leftAlone(answer.result) !== 'waits') await removePendingSay(id);
    else await markPendingSayReady(id, answer);
    await talk.refreshPendingCounts();
  }

  const talk: Talk = {
    async sayText(text) {
      const line = text.trim();
      setState({ dockOpen: false });
      if (line) await hear(line, null);
      else shell.layers.showHomeToast(t('home.talk.nothing'));
    },

    openForm({ go = '', told }, id) {
      if (!told || !takesCommands(go)) return false;
      const onStored = () => void talk.dropPendingSay(id);
      setPendingPageCommand({ page: go, ...told, onStored });
      shell.result.closeNow();
      shell.navigation.showSheet(go);
      return true;
    },

    async askCloud({ id, result, clientKey, pendingSayId }) {
      if (!getState().aiCloudOn) {
        return shell.layers.showHomeToast(t('home.talk.cloudOff'));
      }
      const key = clientKey ?? newClientKey();
      try {
        const answer = await recognizeInCloud(result.text, key);
        const inTime = getState().shown?.id === id;
        await take(answer, { clientKey: key, pendingSayId, line: '' }, inTime);
      } catch (error) {
        if (isUnauthorized(error)) shell.onUnauthorized();
        else shell.layers.showHomeToast((error as Error).message);
      }
    },

    startHold: voice.startHold,
    endHold: voice.endHold,
    askForMicrophone: voice.askForMicrophone,
    noticeMicrophone: voice.noticeMicrophone,
    cancelHold: voice.cancelHold,

    doPick: photos.doPick,

    async resumePending() {
      const waiting = [...(await listPendingSays()), ...(await listPendingShots())];
      const last = waiting.findIndex(({ id }) => id === lastResumed);
      const next = waiting[(last + 1) % waiting.length];
      if (!next) return talk.refreshPendingCounts();
      lastResumed = next.id;
      shell.navigation.goSay();
      if ('path' in next) return next.type ? voice.resumeClip(next) : photos.resumeShot(next);
      const { id, text, answer, entriesDone = 0, created_at: saidAt } = next;
      // By now the place may be there where it can be done.
      if (!answer || answer.result.help?.todo || isCry(text)) return hear(text, next);
      await take(answer, { clientKey: id, pendingSayId: id, line: '', entriesDone, saidAt }, true);
    },

    async dropPendingSay(id) {
      if (!id) return;
      // The talk page may show before the store has forgotten it.
      setState(({ saysWaiting }) => ({ saysWaiting: Math.max(0, saysWaiting - 1) }));
      await removePendingSay(id);
      await talk.refreshPendingCounts();
    },

    async settleEntry({ pendingSayId: id, entriesDone, result: { records } }) {
      settledAt = Date.now();
      const done = entriesDone + 1;
      if (!id || done >= (records?.length ?? 1)) return talk.dropPendingSay(id);
      await markPendingSayEntries(id, done);
    },

    async dropAllPending() {
      const [says, shots] = [await listPendingSays(), await listPendingShots()];
      const named = [
        ...says.map(({ text }) => quoted(text)),
        ...shots.map(({ type }) => t(type ? 'home.talk.aClip' : 'home.talk.aPhoto')),
      ];
      const agreed = await ask({
        title: t('home.talk.dropAsk'),
        message: [...named.slice(0, MOST_NAMED), ...(named.length > MOST_NAMED ? ['…'] : [])].join(
          '\n',
        ),
        confirm: t('home.talk.dropAll'),
        cancel: t('home.talk.dropNone'),
        danger: true,
      });
      if (!agreed) return;
      for (const { id } of says) await removePendingSay(id);
      for (const { id } of shots) await removePendingShot(id);
      await talk.refreshPendingCounts();
    },

    async refreshPendingCounts() {
      const says = await listPendingSays();
      setState({
        saysWaiting: says.length,
        wordsWaiting: says[0]?.text ?? null,
        shotsWaiting: await pendingShotCount(),
      });
    },
  };
  return talk;
}
