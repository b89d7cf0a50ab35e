import { Ajv } from 'ajv';
import type { FastifyInstance } from 'fastify';
import { Refusal } from './refusal.ts';
import { FORMATS } from './shapes.ts';

const EXACT = { minimum: Number.MIN_SAFE_INTEGER, maximum: Number.MAX_SAFE_INTEGER };
/** What holds for texts (in UTF-16 units) and numbers whose shape names no limit of its own. */
const LIMITS: Record<string, object> = {
  string: { maxLength: 2000 },
  integer: EXACT,
  number: EXACT,
};
/** Nothing is sent on purpose that lies deeper; reading on would end in a stack overflow. */
const MOST_LEVELS = 50;

/**
 * Checks what calls send. Texts of an address are turned into the numbers asked for; values of a
 * body must be right as they come.
 */
export function checkValues(app: FastifyInstance) {
  // The logger would only warn of `unicode`, which says that lengths count UTF-16 units.
  const options = { formats: FORMATS, unicode: false, logger: false } as const;
  const strict = new Ajv(options);
  // Hundreds of digits become infinity, which "strict numbers" spares the limits.
  const lenient = new Ajv({ ...options, coerceTypes: true, strictNumbers: false });
  app.setValidatorCompiler(({ schema, httpPart }) =>
    (httpPart === 'body' ? strict : lenient).compile(withLimits(schema)),
  );

  // Pieces of backups.
  app.addContentTypeParser('application/octet-stream', { parseAs: 'buffer' }, (_, body, done) =>
    done(null, body),
  );
  const parseJson = app.getDefaultJsonParser('error', 'error');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    // The app names the type of its body also where it sends none.
    if (!body) return done(null);
    parseJson(request, body as string, (error, value) => {
      if (!error && isTooDeep(value)) done(new Refusal(400, '请求的内容读不懂'));
      else done(error, value);
    });
  });
}

function withLimits(schema: unknown): object {
  return JSON.parse(JSON.stringify(schema), (_, part) => {
    const limits = LIMITS[part?.type];
    return limits ? { ...limits, ...part } : part;
  });
}

function isTooDeep(value: unknown): boolean {
  let level = [value];
  for (let depth = 0; depth < MOST_LEVELS; depth += 1) {
    level = level.flatMap((part) => (part instanceof Object ? Object.values(part) : []));
    if (level.length === 0) return false;
  }
  return true;
}
