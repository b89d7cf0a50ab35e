import type { Area } from '../http/routes.ts';

export const assistantRoutes: Area = (route) => {
  // She answers, but doesn't write first.
  route('GET', '/proactive/latest', {}, () => ({ item: null }));
};
