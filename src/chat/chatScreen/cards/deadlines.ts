import type { Chat } from '../chat';
import { isOpen } from './act';

const TICK_MS = 500;

/** Ends cards when their time is over, for as long as any waits and the chat exists. */
export function watchDeadlines({ store, lifetime, cards }: Chat) {
  let ticking: ReturnType<typeof setInterval> | undefined;

  function stop() {
    clearInterval(ticking);
    ticking = undefined;
  }

  store.subscribe(({ messages }, last) => {
    if (messages === last.messages) return;
    if (!messages.some(isOpen)) stop();
    else ticking ??= setInterval(cards.lapse, TICK_MS);
  });
  lifetime.addEventListener('abort', stop);
}
