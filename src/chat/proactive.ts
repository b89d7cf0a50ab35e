/*
 * Wraps the proactive endpoints in typed calls that return the request's promise as it is, so a
 * failure reaches the caller.
 */
import { request } from '../core/net/client';

export const fetchProactiveLatest = () => request('GET /proactive/latest');

export const fetchProactiveState = () => request('GET /proactive/state');

/** Gives what the server has now. */
export const setProactiveOptin = (on: boolean) =>
  request('POST /proactive/optin', {
    body: { on: on ? 1 : 0 },
  });

/**
 * The id goes into the path; only the outcome is sent in the body.
 */
export const setProactiveOutcome = (id: number, outcome: 'accepted' | 'rejected') =>
  request('POST /proactive/:id/outcome', { params: { id }, body: { outcome } });
