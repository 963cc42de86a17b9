import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const awaitedLoads = defineScoped('api-clients/awaited-loads', () => ({ count: 0 }))

/**
 * For what a page of the line opens with, or loads again at a press. Its requests are as silent as those of a poll, which
 * look for no other origin. While somebody waits for them, they do, as all others.
 */
export async function whileAwaited<Answer>(load: () => Promise<Answer>): Promise<Answer> {
  const loads = useScoped(awaitedLoads)
  loads.count += 1
  try {
    return await load()
  } finally {
    loads.count -= 1
  }
}

export const isReadAwaited = () => useScoped(awaitedLoads).count > 0
