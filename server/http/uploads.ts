import type { FastifyError, FastifyRequest } from 'fastify';
import { Refusal } from './refusal.ts';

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
