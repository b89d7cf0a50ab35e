const WORKERS = 3;

/** Does something with each item, a few at the same time, until all are done or it is over. */
export async function withEach<T>(
  items: readonly T[],
  work: (item: T, index: number) => Promise<unknown>,
  isOver = () => false,
): Promise<void> {
  const queue = items.entries();
  await Promise.all(
    Array.from({ length: WORKERS }, async () => {
      for (const [index, item] of queue) {
        if (isOver()) return;
        await work(item, index);
      }
    }),
  );
}
