import multipart from '@fastify/multipart';
import fastify, {
  type FastifyError,
  type FastifyInstance,
  type FastifyReply,
  type FastifyRequest,
  LogController,
} from 'fastify';
import { accountRoutes } from './account/routes.ts';
import { assistantRoutes } from './assistant/routes.ts';
import { authRoutes } from './auth/routes.ts';
import { caseRoutes } from './cases/routes.ts';
import { dataRoutes } from './data/routes.ts';
import { envelopeRoutes } from './envelope/routes.ts';
import { familyRoutes } from './family/routes.ts';
import { feedbackRoutes } from './feedback/routes.ts';
import { feedRoutes } from './feeds/routes.ts';
import { groupRoutes } from './groups/routes.ts';
import { healthRoutes } from './health/routes.ts';
import { isProxy } from './http/caller.ts';
import { readCertificate, renewCertificate } from './http/certificate.ts';
import { checkValues } from './http/checks.ts';
import { protectBrowsers } from './http/headers.ts';
import { log } from './http/log.ts';
import { Refusal } from './http/refusal.ts';
import { type Area, addRoutes } from './http/routes.ts';
import { recordRoutes } from './ledger/recordRoutes.ts';
import { ledgerRoutes } from './ledger/routes.ts';
import { legalRoutes } from './legal/routes.ts';
import { memoryRoutes } from './memory/routes.ts';
import { assetRoutes } from './money/assets/routes.ts';
import { budgetRoutes } from './money/budget/routes.ts';
import { cardRoutes } from './money/cards/routes.ts';
import { debtRoutes } from './money/debts/routes.ts';
import { goalRoutes } from './money/goals/routes.ts';
import { installmentRoutes } from './money/installments/routes.ts';
import { payableRoutes } from './money/payable/routes.ts';
import { recurringRoutes } from './money/recurring/routes.ts';
import { savingRoutes } from './money/savings/routes.ts';
import { receiptRoutes } from './receipts/routes.ts';
import { reminderRoutes } from './reminders/routes.ts';
import { reportRoutes } from './reports/routes.ts';
import type { Services } from './services.ts';
import { telemetryRoutes } from './telemetry/routes.ts';
import { serveModels } from './understanding/modelFiles.ts';
import { understandingRoutes } from './understanding/routes.ts';
import { serveWebApp } from './webApp.ts';

const AREAS: Area[] = [
  accountRoutes,
  assetRoutes,
  assistantRoutes,
  authRoutes,
  budgetRoutes,
  cardRoutes,
  caseRoutes,
  dataRoutes,
  debtRoutes,
  envelopeRoutes,
  familyRoutes,
  feedbackRoutes,
  feedRoutes,
  goalRoutes,
  groupRoutes,
  healthRoutes,
  installmentRoutes,
  ledgerRoutes,
  legalRoutes,
  memoryRoutes,
  payableRoutes,
  receiptRoutes,
  recordRoutes,
  recurringRoutes,
  reminderRoutes,
  reportRoutes,
  savingRoutes,
  telemetryRoutes,
  understandingRoutes,
];

/** Longer than the app waits for an upload: whoever takes more only holds a connection. */
const REQUEST_MS = 2 * 60 * 1000;

/** Builds the whole system: the API under /api and the browser app at every other address. */
export async function buildApp(
  services: Services,
  options: { log?: boolean; areas?: Area[] } = {},
): Promise<FastifyInstance> {
  const { certificate } = services.settings;
  const app = fastify({
    logger: options.log ? { stream: log } : false,
    // The log names the route, never the address: queries hold what people wrote.
    logController: new LogController({ disableRequestLogging: true }),
    routerOptions: { ignoreTrailingSlash: true },
    trustProxy: (address) => isProxy(services.settings.proxy, address),
    requestTimeout: REQUEST_MS,
    frameworkErrors: refuse,
    ...(certificate && { https: readCertificate(certificate) }),
  }) as unknown as FastifyInstance;

  if (certificate) renewCertificate(app, certificate);
  protectBrowsers(app);
  checkValues(app);
  app.decorateRequest('user', undefined);
  app.decorateRequest('upload', undefined);
  app.setErrorHandler(refuse);
  app.addHook('onResponse', async (request, reply) => {
    request.log.info({
      method: request.method,
      route: request.routeOptions.url,
      status: reply.statusCode,
      ms: Math.round(reply.elapsedTime),
    });
  });

  await app.register(multipart, {
    limits: { files: 1, parts: 20, fileSize: 20 * 1024 * 1024 },
  });
  await app.register(
    async (api) => {
      addRoutes(api, services, options.areas ?? AREAS);
      api.setNotFoundHandler(() => {
        throw new Refusal(404, '没有这个地址');
      });
    },
    { prefix: '/api' },
  );
  if (services.settings.modelsDir) await serveModels(app, services.settings.modelsDir);
  await serveWebApp(app, services.settings.webDir);
  return app;
}

/** Answers a call that failed or was turned down. */
function refuse(error: FastifyError, request: FastifyRequest, reply: FastifyReply) {
  const refusal = refusalOf(error);
  if (refusal.status >= 500) request.log.error({ err: error }, 'call failed');
  return reply
    .status(refusal.status)
    .send({ code: refusal.code, msg: refusal.message, data: refusal.data });
}

function refusalOf(error: FastifyError): Refusal {
  if (error instanceof Refusal) return error;
  const { statusCode: status = 500 } = error;
  // A part of the path that can't name anything, or is too long to.
  if (error.validationContext === 'params' || status === 414) return new Refusal(404, '没有找到');
  if (error.validation) return new Refusal(400, '内容不对，请检查后再试');
  if (status === 413) return new Refusal(status, '内容太大了');
  return status >= 400 && status < 500
    ? new Refusal(status, '请求的内容读不懂')
    : new Refusal(500, '服务器开小差了，请稍后再试');
}
