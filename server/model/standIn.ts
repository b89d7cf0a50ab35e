import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import type { Message, ModelService } from './service.ts';

interface Asked {
  model: string;
  messages: Message[];
  stream: boolean;
  authorization: string | undefined;
}

/** What the stand-in answers: some words, a number for a status of failure, or null to stay silent. */
type Reply = (asked: Asked) => string | number | null;

/** A small model service for tests, which speaks chat completions but says what it is told to. */
export async function startStandIn(reply: Reply) {
  const server = createServer(async (request, response) => {
    const asked: Asked = {
      ...JSON.parse(await text(request)),
      authorization: request.headers.authorization,
    };
    const answer = request.url === '/v1/chat/completions' ? reply(asked) : 404;
    if (answer === null) return;
    if (typeof answer === 'number') response.writeHead(answer).end('{"error":{}}');
    else if (asked.stream) stream(response, answer);
    else {
      response.setHeader('content-type', 'application/json');
      response.end(JSON.stringify({ choices: [{ message: { content: answer } }] }));
    }
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const { port } = server.address() as AddressInfo;
  const service: ModelService = {
    url: `http://127.0.0.1:${port}/v1`,
    model: 'stand-in',
    key: 'secret',
  };
  const env = {
    TALLYBROOK_MODEL_URL: service.url,
    TALLYBROOK_MODEL: service.model,
    TALLYBROOK_MODEL_KEY: service.key,
  };
  const stop = () => {
    server.closeAllConnections();
    server.close();
  };
  return { service, env, stop };
}

/** Character by character, and cut where no frame ends, as networks do. */
function stream(response: ServerResponse, answer: string) {
  response.setHeader('content-type', 'text/event-stream');
  const frames = [...answer].map((content) => ({ choices: [{ delta: { content } }] }));
  const lines = [{ choices: [{ delta: { role: 'assistant' } }] }, ...frames].map(
    (frame) => `data: ${JSON.stringify(frame)}\n\n`,
  );
  const bytes = Buffer.from(`: hello\n\n${lines.join('')}data: [DONE]\n\n`);
  for (let at = 0; at < bytes.length; at += 50) response.write(bytes.subarray(at, at + 50));
  response.end();
}
