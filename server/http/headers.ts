import type { FastifyInstance } from 'fastify';

/** Whatever a text or a picture smuggles into a page, the browser runs and loads only what is ours. */
const CONTENT_POLICY = [
  "default-src 'self'",
  // Recognition on the phone runs as WebAssembly; the hash is that of the script in the page's head.
  "script-src 'self' 'wasm-unsafe-eval' 'sha256-HM1LZI/Cw6uk2EOkGvfQluFGv5ZZK1wpWI/+dw61Sdw='",
  // The components write their styles into the page.
  "style-src 'self' 'unsafe-inline'",
  // Private pictures and recordings are fetched with the token and shown from memory.
  "img-src 'self' blob: data:",
  "media-src 'self' blob: data:",
  "connect-src 'self' blob: data:",
  "object-src 'none'",
  "base-uri 'none'",
  "form-action 'self'",
  "frame-ancestors 'none'",
].join('; ');

/**
 * Tells browsers with every answer to run nothing foreign, to show the app in no other page, and to
 * keep no copy; files of the app say for themselves how long they may be kept.
 */
export function protectBrowsers(app: FastifyInstance) {
  app.addHook('onRequest', async (_, reply) => {
    reply.headers({
      'Content-Security-Policy': CONTENT_POLICY,
      'X-Content-Type-Options': 'nosniff',
      'Cache-Control': 'no-store',
    });
  });
}
