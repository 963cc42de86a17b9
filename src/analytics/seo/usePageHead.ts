import { effectScope } from 'vue'
import { logger } from '@/kernel/logging/logger'
import type { HeadInput } from './headManager'

/** Puts tags into the document's head while the component lives. They come a moment late: the head manager loads on demand. */
export function usePageHead(input: HeadInput): void {
  const scope = effectScope()
  import('./headManager').then(
    ({ useHeadEntry }) => scope.active && scope.run(() => useHeadEntry(input)),
    (error: unknown) => logger.warn('Unable to load the head manager', error),
  )
}
