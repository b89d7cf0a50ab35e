/*
 * Runs voice entry end to end against a small HTTP server in this process that plays the
 * transcription service. Each test starts an app with its own environment, posts bytes as a form
 * upload and checks the JSON reply. Both tests share the server and its mock, so an answer queued
 * for one call has to be used up by the test that queues it.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { afterAll, expect, test, vi } from 'vitest';
import { startTestApp } from '../testApp.ts';

const heard = vi.fn((_form: string) => '午饭三十');
const service = createServer(async (request, response) => {
  const form = (await buffer(request)).toString('latin1');
  const text = request.url === '/v1/audio/transcriptions' ? heard(form) : '';
  response.writeHead(text ? 200 : 500).end(JSON.stringify({ text }));
});
await new Promise<void>((listening) => service.listen(0, '127.0.0.1', listening));
afterAll(() => void service.close());

const MODEL = {
  TALLYBROOK_MODEL_URL: `http://127.0.0.1:${(service.address() as AddressInfo).port}/v1`,
  TALLYBROOK_MODEL: 'words',
};

async function startEar(env: Record<string, string>) {
  const { app, signUp } = await startTestApp({ env });
  const headers = { authorization: `Bearer ${signUp().token}` };
  return async (...bytes: number[]) => {
    const payload = new FormData();
    payload.append('audio', new Blob([new Uint8Array(bytes)]), 'voice');
    const call = { method: 'POST', url: '/api/ai/parse-voice', headers, payload } as const;
    return (await app.inject(call)).json();
  };
}

/**
 * Bytes two to four, E, df and a3, are what the check for audio/webm looks for; 1, 2, 3 alone
 * match no format.
 */
const WEBM = [0x1a, 0x45, 0xdf, 0xa3, 1, 2, 3];

test('a recording is listened to by the attached service and understood like a typed line', async () => {
  const say = await startEar({ ...MODEL, TALLYBROOK_SPEECH_MODEL: 'ear' });
  expect(await say(...WEBM)).toMatchObject({
    code: 0,
    data: { text: '午饭三十', intent: 'record', record: { amount: 30 } },
  });
  const [form = ''] = heard.mock.lastCall ?? [];
  expect(form).toMatch(/name="model"\s+ear\s[\s\S]*filename="speech\.webm"/);

  // Holds for one call: the server turns the empty text into a 500, which the app reports as 502.
  heard.mockReturnValueOnce('');
  expect(await say(...WEBM)).toMatchObject({ code: 502 });
  expect(await say(1, 2, 3)).toMatchObject({ code: 400 });
});

test('without a model for speech the app learns at once that nobody listens', async () => {
  const say = await startEar(MODEL);
  expect(await say(...WEBM)).toMatchObject({ code: 501, msg: '现在还听不了，先打一句吧' });
});
