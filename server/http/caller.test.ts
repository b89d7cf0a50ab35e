import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';
import type { Area } from './routes.ts';

const asking: Area = (route) => route('GET', '/who', { access: 'none' }, ({ address }) => address);

test('behind a proxy each caller has an address of their own, and none can invent one', async () => {
  const { app } = await startTestApp({ areas: [asking], env: { TALLYBROOK_PROXY: '127.0.0.1' } });
  const who = async (remoteAddress: string, forwarded?: string) => {
    const headers = forwarded ? { 'x-forwarded-for': forwarded } : {};
    const reply = await app.inject({ url: '/api/who', headers, remoteAddress });
    return reply.json().data ?? reply.statusCode;
  };
  expect(await who('127.0.0.1', '203.0.113.5')).toBe('203.0.113.5');
  expect(await who('::ffff:127.0.0.1', '203.0.113.5')).toBe('203.0.113.5');
  // What the caller sent along stands before what the proxy adds.
  expect(await who('127.0.0.1', '10.0.0.1, 203.0.113.5')).toBe('203.0.113.5');
  // Somebody in the same network who passes by the proxy.
  expect(await who('192.168.1.20')).toBe('192.168.1.20');
  expect(await who('192.168.1.20', '10.0.0.1')).toBe('192.168.1.20');
  // A proxy that keeps the callers' addresses to itself.
  expect(await who('127.0.0.1')).toBe(503);
});
