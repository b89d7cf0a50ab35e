import type { FastifyError, FastifyRequest } from 'fastify';
import { RawAnswer } from './answers.ts';
import { Refusal } from './refusal.ts';

export interface Image {
  type: string;
  content: Buffer;
}

/** The image of an upload. Refuses a missing file and one whose content is no picture. */
export async function receiveImage(request: FastifyRequest): Promise<Image> {
  const content = await receiveFile(request);
  if (!content) throw new Refusal(400, '没有收到图片');
  const type = imageTypeOf(content);
  if (!type) throw new Refusal(400, '这不是能用的图片，请换一张');
  return { type, content };
}

async function receiveFile(request: FastifyRequest): Promise<Buffer | undefined> {
  try {
    const file = request.isMultipart() ? await request.file() : undefined;
    return await file?.toBuffer();
  } catch (error) {
    // What has no status of its own is a form that broke off or never was one.
    if ((error as FastifyError).statusCode) throw error;
    throw new Refusal(400, '图片没有传完整，请再试一次');
  }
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
