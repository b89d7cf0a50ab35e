import type { Area } from '../http/routes.ts';

export const healthRoutes: Area = (route) => {
  // Each offline phone asks every ten seconds, so this touches no data.
  route('GET', '/health', { access: 'none' }, () => ({ ok: true }));
};
