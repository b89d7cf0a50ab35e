import { textOf } from '../i18n/i18n';
import { type Listener, listenAlong } from './browserListener';
import { checkPermission, ensurePermission } from './permissions';
import type { VoiceClip, VoiceOptions } from './voiceRecord';

const MICROPHONE = 'android.permission.RECORD_AUDIO';
/** The loudest sample of a 16-bit recording, the scale that levels are told on. */
const FULL_SCALE = 32_767;
/** Long enough for the level to cover all the time between two looks at it. */
const SAMPLES = 8192;

interface Recording {
  recorder: MediaRecorder;
  pieces: Blob[];
  startedAt: number;
  sound: AudioContext;
  level: AnalyserNode;
  listener: Listener | null;
}

let recording: Recording | null = null;

/** Begins to record; fails with an error fit to be shown. */
export async function startVoice({ listenFor, onlyHere }: VoiceOptions = {}): Promise<void> {
  if (!navigator.mediaDevices || typeof MediaRecorder === 'undefined') {
    throw new Error(
      textOf(['这个浏览器录不了音，先打一句吧', "This browser can't record. Type it for now"]),
    );
  }
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const sound = new AudioContext();
  const level = new AnalyserNode(sound, { fftSize: SAMPLES });
  sound.createMediaStreamSource(stream).connect(level);
  const recorder = new MediaRecorder(stream);
  const pieces: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => pieces.push(data));
  recorder.start();
  const listener = listenFor ? listenAlong(listenFor, onlyHere) : null;
  recording = { recorder, pieces, startedAt: Date.now(), sound, level, listener };
}

/** Ends the recording and gives it. */
export async function stopVoice(): Promise<VoiceClip> {
  if (!recording) throw new Error(textOf(['麦克风没启动', "The microphone didn't start"]));
  const { recorder, pieces, startedAt, sound, listener } = recording;
  recording = null;
  const duration = (Date.now() - startedAt) / 1000;
  const ended = new Promise((resolve) => recorder.addEventListener('stop', resolve));
  recorder.stop();
  const [text] = await Promise.all([listener?.finish(), ended]);
  // Only now does the browser take its sign away that somebody listens.
  for (const track of recorder.stream.getTracks()) track.stop();
  void sound.close();
  const clip = new Blob(pieces, { type: recorder.mimeType });
  const path = URL.createObjectURL(clip);
  return { path, name: 'voice', type: clip.type, duration, size: clip.size, ...(text && { text }) };
}

/** How loud it was since the last look, from 0 to 32,767; -1 when that can't be told. */
export async function getAmplitude(): Promise<number> {
  if (recording?.sound.state !== 'running') return -1;
  const samples = new Float32Array(SAMPLES);
  recording.level.getFloatTimeDomainData(samples);
  return samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0) * FULL_SCALE;
}

/** An address that still holds the recording after the page was closed; null on failure. */
export async function keepVoice({ path }: VoiceClip): Promise<string | null> {
  try {
    const clip = await (await fetch(path)).blob();
    return await new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.addEventListener('load', () => resolve(String(reader.result)));
      reader.addEventListener('error', reject);
      reader.readAsDataURL(clip);
    });
  } catch {
    return null;
  }
}

export const checkMicPermission = () => checkPermission(MICROPHONE);
export const ensureMicPermission = () => ensurePermission(MICROPHONE);
