import type { FastifyRequest } from 'fastify';
import { RawAnswer } from './answers.ts';
import { Refusal } from './refusal.ts';
import { receiveFile } from './uploads.ts';

export interface Image {
  type: string;
  content: Buffer;
}

/** The image of an upload. Refuses a missing file and one whose content is no picture. */
export async function receiveImage(request: FastifyRequest): Promise<Image> {
  const content = await receiveFile(request, '图片');
  const type = imageTypeOf(content);
  if (!type) throw new Refusal(400, '这不是能用的图片，请换一张');
  return { type, content };
}

/** Sends an image as it is. */
export function imageAnswer({ type, content }: Image): RawAnswer {
  return new RawAnswer(content, { 'Content-Type': type });
}

/** Told by the first bytes: the name and type that a phone sends prove nothing. */
function imageTypeOf(content: Buffer): string | undefined {
  const start = content.toString('latin1', 0, 12);
  if (start.startsWith('\xff\xd8\xff')) return 'image/jpeg';
  if (start.startsWith('\x89PNG\r\n\x1a\n')) return 'image/png';
  if (/^RIFF....WEBP/s.test(start)) return 'image/webp';
  return start.startsWith('GIF8') ? 'image/gif' : undefined;
}
