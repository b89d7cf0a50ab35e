import { isUnauthorized, messageOf } from '../../core/net/apiError';
import { noteEntrance, noteFunnel, noteTap } from '../../core/telemetry/counting';
import { fill, getLocale, t } from '../../i18n/i18n';
import type { PermissionResult } from '../../platform/permissions';
import {
  checkMicPermission,
  ensureMicPermission,
  getAmplitude,
  keepVoice,
  stopVoice,
  type VoiceClip,
} from '../../platform/voiceRecord';
import type { RecognizeResult } from '../../understand/intent';
import { addPendingShot, type PendingShot, removePendingShot } from '../../understand/pending';
import { parseVoice } from '../../understand/service';
import { isTooQuiet, VAD_INITIAL, vadStep } from '../../understand/voice/endOfSpeech';
import { recordHeld, SPOKEN } from '../../understand/voice/recordHeld';
import { transcribeOnDevice } from '../../understand/voice/transcribe';
import type { Shell } from '../shell/shell';
import { sayErrText } from './photos';

export interface VoiceState {
  /** A recording runs. */
  listening: boolean;
  /** Why it can't: the microphone was refused. */
  micNotice: Exclude<PermissionResult, 'granted'> | null;
}

export const voiceAtStart: VoiceState = { listening: false, micNotice: null };

/** Whoever lets go sooner has tapped, and means to type. */
const TAP_MS = 400;
/** The fastest taps don't even turn the microphone on. */
const QUICK_TAP_MS = 150;
const LEVEL_EVERY_MS = 150;
/** The server has nothing to listen with. */
const CANNOT_LISTEN = 501;

interface Hearing {
  /** What somebody said, where it was turned into text on the way. */
  hearText: (text: string) => Promise<void>;
  /** What the server made of a recording. */
  hearAnswer: (answer: RecognizeResult, tooLate: AbortSignal, saidAt?: number) => Promise<void>;
}

/** Holding the orb records; what was said then goes the way of a typed line. */
export function createVoice(shell: Shell, { hearText, hearAnswer }: Hearing) {
  const { getState, setState } = shell.store;
  /** The touch that goes on, and the recording that goes on; each may end before the other begins. */
  let hold: { since: number } | null = null;
  let levels: ReturnType<typeof watchLevels> | null = null;

  function watchLevels() {
    let state = VAD_INITIAL;
    let last = Date.now();
    const heard = { maxAmp: 0, ampSeen: false };
    async function look() {
      const level = await getAmplitude();
      if (level >= 0) {
        heard.ampSeen = true;
        heard.maxAmp = Math.max(heard.maxAmp, level);
      }
      const now = Date.now();
      const step = vadStep(state, level, now - last);
      last = now;
      state = step.state;
      if (step.stop) void voice.endHold();
    }
    const timer = setInterval(look, LEVEL_EVERY_MS);
    return { heard, stop: () => clearInterval(timer) };
  }

  /** Asks for the microphone, though not somebody who only taps. */
  async function mayRecord(stillHeld: () => boolean): Promise<boolean> {
    const known = (await checkMicPermission()) === 'granted';
    await new Promise<void>((resolve) => shell.later(known ? QUICK_TAP_MS : TAP_MS, resolve));
    if (known) setState({ micNotice: null });
    else if (stillHeld()) await voice.askForMicrophone();
    return stillHeld() && getState().micNotice === null;
  }

  /** Ends the recording that runs, if any, and tells how loud it was. */
  function endCapture() {
    const heard = levels?.heard;
    levels?.stop();
    levels = null;
    setState({ listening: false });
    return heard;
  }

  async function understand(clip: VoiceClip, tooLate: AbortSignal) {
    if (clip.text) return hearText(clip.text);
    setState({ thinking: 'cloud' });
    const startedAt = Date.now();
    try {
      const result = await parseVoice(clip);
      await hearAnswer({ result, layer: 'cloud', ms: Date.now() - startedAt }, tooLate);
    } catch (error) {
      if (isUnauthorized(error)) return shell.onUnauthorized();
      const text = await transcribeOnDevice(clip.path);
      if (text) await hearText(text);
      else await keep(clip, error, tooLate);
    }
  }

  /** What nobody could listen to yet waits, unless there is nobody who ever could. */
  async function keep(clip: VoiceClip, error: unknown, tooLate: AbortSignal) {
    const why = sayErrText(error);
    if ((error as { code?: unknown }).code === CANNOT_LISTEN) {
      if (tooLate.aborted) return;
      shell.result.closeNow();
      shell.layers.showHomeToast(why);
      return shell.layers.openDock();
    }
    const copy = await keepVoice(clip);
    const kept = copy && (await addPendingShot(copy, why, clip.type));
    await shell.talk.refreshPendingCounts();
    if (tooLate.aborted) return;
    shell.result.showFailure(
      fill(t(kept ? 'home.talk.voiceKept' : 'home.talk.voiceLost'), { why }),
    );
  }

  const voice = {
    /** The finger is on the orb. */
    async startHold() {
      if (levels) return;
      const mine = { since: Date.now() };
      hold = mine;
      const stillHeld = () => hold === mine;
      const { dockOpen, pickerOpen } = getState();
      if (dockOpen || pickerOpen) {
        hold = null;
        return setState({ dockOpen: false, pickerOpen: false });
      }
      shell.result.close();
      if (!(await mayRecord(stillHeld))) return;
      try {
        // A browser may send what it hears to its maker, which takes the same consent.
        const listenFor = getState().aiCloudOn ? SPOKEN[getLocale()] : undefined;
        if (!(await recordHeld(stillHeld, { listenFor }))) return;
      } catch (error) {
        if (stillHeld()) shell.result.showFailure(messageOf(error, t('home.talk.micFailed')));
        return;
      }
      void noteEntrance('home_voice');
      void noteFunnel('talk_start');
      void noteTap('home', 'talk');
      levels = watchLevels();
      setState({ listening: true, micNotice: null });
    },

    /** Asks once more for the microphone that was refused. */
    async askForMicrophone() {
      const permission = await ensureMicPermission();
      setState({ micNotice: permission === 'granted' ? null : permission });
    },

    /** Drops the notice once the microphone was allowed elsewhere. */
    async noticeMicrophone() {
      if (getState().micNotice && (await checkMicPermission()) === 'granted') {
        setState({ micNotice: null });
      }
    },

    /** The finger is gone, or enough was said. */
    async endHold() {
      const isTap = hold && Date.now() - hold.since < TAP_MS;
      if (isTap) {
        voice.cancelHold();
        return shell.layers.openDock();
      }
      hold = null;
      const heard = endCapture();
      if (!heard) return;
      const tooLate = shell.result.think();
      try {
        const clip = await stopVoice();
        const { duration, size } = clip;
        if (isTooQuiet({ duration, size, ...heard })) {
          shell.result.showFailure(t('home.talk.unheard'));
        } else if (!getState().aiCloudOn) {
          shell.result.showFailure(t('home.talk.cloudOff'));
        } else {
          await understand(clip, tooLate);
        }
      } catch (error) {
        shell.result.showFailure(sayErrText(error));
      }
    },

    /** Drops what is being recorded, without a word. */
    cancelHold() {
      hold = null;
      if (endCapture()) void stopVoice().catch(() => {});
    },

    /** Has the server listen once more to a recording that waits; it goes once its answer shows. */
    async resumeClip({ id, path, type = '', created_at: saidAt }: PendingShot) {
      if (!getState().aiCloudOn) {
        return shell.layers.showHomeToast(t('home.talk.cloudOff'));
      }
      const tooLate = shell.result.think();
      setState({ thinking: 'cloud' });
      try {
        const result = await parseVoice({ path, name: 'voice', type }, saidAt);
        if (tooLate.aborted) return;
        await hearAnswer({ result, layer: 'cloud', ms: 0 }, tooLate, saidAt);
        await removePendingShot(id);
        await shell.talk.refreshPendingCounts();
      } catch (error) {
        if (isUnauthorized(error)) return shell.onUnauthorized();
        if (tooLate.aborted) return;
        shell.result.showFailure(t('home.talk.voiceAgain'));
      }
    },
  };
  return voice;
}
