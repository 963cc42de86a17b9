const BATCH_SIZE = 5

/** Runs the task for five items at a time. Results and failures are ignored. */
export async function promisesInBatch<T>(items: readonly T[], task: (item: T) => unknown): Promise<void> {
  for (let start = 0; start < items.length; start += BATCH_SIZE) {
    await Promise.allSettled(items.slice(start, start + BATCH_SIZE).map(async (item) => task(item)))
  }
}
