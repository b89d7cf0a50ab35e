import type { FastifyError, FastifyRequest } from 'fastify';
import { Refusal } from './refusal.ts';

/** What is on its way lies in memory until all of it is here. */
const MOST_UNFINISHED = 8;

/** Receives uploads, of each user only so many at a time. */
export function createUploads() {
  const unfinished = new Map<number, number>();
  const count = (userId: number, change: 1 | -1) => {
    const left = (unfinished.get(userId) ?? 0) + change;
    if (left > 0) unfinished.set(userId, left);
    else unfinished.delete(userId);
    return left;
  };

  return async function receive<T>(userId: number, upload: () => Promise<T>): Promise<T> {
    try {
      if (count(userId, 1) > MOST_UNFINISHED) {
        throw new Refusal(429, '一次传得太多了，等前面的传完再来');
      }
      return await upload();
    } finally {
      count(userId, -1);
    }
  };
}

/** The file of an upload; `what` names it to the user when it is missing or broke off. */
export async function receiveFile(request: FastifyRequest, what: string): Promise<Buffer> {
  const content = await read(request, what);
  if (!content) throw new Refusal(400, `没有收到${what}`);
  return content;
}

async function read(request: FastifyRequest, what: string): Promise<Buffer | undefined> {
  try {
    const file = request.isMultipart() ? await request.file() : undefined;
    return await file?.toBuffer();
  } catch (error) {
    // What has no status of its own is a form that broke off or never was one.
    if ((error as FastifyError).statusCode) throw error;
    throw new Refusal(400, `${what}没有传完整，请再试一次`);
  }
}
