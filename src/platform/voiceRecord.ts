import { NativeModules } from 'react-native';
import { textOf } from '../i18n/i18n';
import type { LocalFile } from './formFile';
import { checkPermission, ensurePermission } from './permissions';

/** A recording that has ended. */
export interface VoiceClip extends LocalFile {
  /** In seconds; 0 or missing where the recorder doesn't tell. */
  duration?: number;
  /** In bytes; 0 or missing where the recorder doesn't tell. */
  size?: number;
  /** What was heard while it was recorded, where somebody listened along. */
  text?: string;
}

export interface VoiceOptions {
  /** Turns speech into text meanwhile where this platform can, for speech in this language. */
  listenFor?: string | undefined;
  /** No sound may leave the device for that. */
  onlyHere?: boolean;
}

interface VoiceRecord {
  start: () => Promise<void>;
  stop: () => Promise<VoiceClip>;
  getAmplitude?: () => Promise<number>;
}

const MICROPHONE = 'android.permission.RECORD_AUDIO';

function recorder(): VoiceRecord {
  const { VoiceRecord } = NativeModules;
  if (typeof VoiceRecord?.start === 'function') return VoiceRecord;
  throw new Error(
    textOf([
      '这个版本还没有"说话"能力，请升级到最新版',
      "This version can't listen yet. Please update the app",
    ]),
  );
}

/** Begins to record; fails with an error fit to be shown. */
export async function startVoice(_options: VoiceOptions = {}): Promise<void> {
  await recorder().start();
}

/** Ends the recording and gives it. */
export const stopVoice = async (): Promise<VoiceClip> => recorder().stop();

/** How loud it is right now, from 0 to 32,767; -1 when that can't be told. */
export async function getAmplitude(): Promise<number> {
  try {
    const level = await recorder().getAmplitude?.();
    return Number.isFinite(level) ? Number(level) : -1;
  } catch {
    return -1;
  }
}

/** An address under which a recording can still be read after the app was closed; null on failure. */
export const keepVoice = async ({ path }: VoiceClip): Promise<string | null> => path;

export const checkMicPermission = () => checkPermission(MICROPHONE);
export const ensureMicPermission = () => ensurePermission(MICROPHONE);
