import type { FastifyRequest } from 'fastify';
import type { IntentResult } from '../../contract/intent.ts';
import type { User } from '../auth/sessions.ts';
import { Refusal } from '../http/refusal.ts';
import { receiveFile } from '../http/uploads.ts';
import { bookOf } from '../ledger/seeds.ts';
import { transcribe } from '../model/service.ts';
import type { Services } from '../services.ts';
import { understandWithModel } from './modelReader.ts';

const LARGEST = 10 * 1024 * 1024;

/** The beginnings of what recorders write: the type that an app names proves nothing. */
const FORMATS = [
  ['audio/wav', /^RIFF....WAVE/s],
  ['audio/webm', /^.E\xdf\xa3/s],
  ['audio/ogg', /^OggS/],
  ['audio/mp4', /^....ftyp/s],
  ['audio/mp3', /^(ID3|\xff[\xe2-\xfb])/],
] as const;

/** The recording of an upload. Refuses a missing one and what is no recording. */
export async function receiveVoice(request: FastifyRequest): Promise<Blob> {
  const content = await receiveFile(request, '录音');
  if (content.length > LARGEST) throw new Refusal(413, '这段录音太长了，分几句说');
  const start = content.toString('latin1', 0, 12);
  const [type] = FORMATS.find(([, beginning]) => beginning.test(start)) ?? [];
  if (!type) throw new Refusal(400, '这段录音听不了，请再说一次');
  return new Blob([new Uint8Array(content)], { type });
}

/** What a user said in a recording, and what it means; the attached service does the listening. */
export async function understandVoice(
  services: Services,
  user: User,
  recording: Blob,
  { said_at: saidAt, scope }: { said_at?: string; scope?: string },
): Promise<IntentResult> {
  const { speech } = services.settings;
  if (!speech) throw new Refusal(501, '现在还听不了，先打一句吧');
  const text = await transcribe(speech, recording).catch(() => {
    throw new Refusal(502, '这句没听清，再说一次？');
  });
  if (!text) throw new Refusal(422, '我没听清，再说一次？');
  return understandWithModel(services, user, text, saidAt, bookOf(scope));
}
