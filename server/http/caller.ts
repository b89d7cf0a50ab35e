import { type BlockList, isIP, isIPv6 } from 'node:net';
import type { FastifyRequest } from 'fastify';
import { Refusal } from './refusal.ts';

/** Names calls that arrived sealed, and the protocol that they came in by. */
export const SEALED = 'x-sealed';

/** Whether an address is that of the proxy in front of this server. */
export const isProxy = (proxy: BlockList | undefined, address = '') =>
  isIP(address) > 0 && proxy?.check(address, isIPv6(address) ? 'ipv6' : 'ipv4') === true;

/**
 * The network address of the caller. Refuses when the proxy doesn't tell it: all would count as one
 * then, and whoever guesses passwords would lock everybody out.
 */
export function callerAddress(request: FastifyRequest, proxy: BlockList | undefined): string {
  if (!request.headers['x-forwarded-for'] && isProxy(proxy, request.socket.remoteAddress)) {
    throw new Refusal(503, '服务器前面的代理没有转告来访者的地址（X-Forwarded-For）');
  }
  return request.ip;
}

/** The protocol that the caller speaks with the server, or with the proxy in front of it. */
export const callerProtocol = ({ headers, protocol }: FastifyRequest) =>
  String(headers[SEALED] ?? protocol);
