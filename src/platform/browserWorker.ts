interface Answer {
  result?: unknown;
  error?: string;
}

/** Has a worker of its own do one piece of work, so that the page goes on; rejects when it fails. */
export async function askWorker<T>(start: () => Worker, task: unknown): Promise<T> {
  const worker = start();
  try {
    const { result, error } = await new Promise<Answer>((resolve) => {
      worker.onmessage = ({ data }) => resolve(data);
      worker.onerror = ({ message }) => resolve({ error: message || 'The worker ended' });
      worker.postMessage(task);
    });
    if (error !== undefined) throw new Error(error);
    return result as T;
  } finally {
    worker.terminate();
  }
}

/** In a worker: answers the page with what the work makes of its task. */
export function answerPage<T>(work: (task: T) => unknown): void {
  self.onmessage = async ({ data }: MessageEvent<T>) => {
    const answer = async (): Promise<Answer> => ({ result: await work(data) });
    self.postMessage(await answer().catch((error) => ({ error: String(error) })));
  };
}
