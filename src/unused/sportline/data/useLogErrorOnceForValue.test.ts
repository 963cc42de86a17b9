/*
 * Checks that repeated errors are logged once until the watched value changes.
 */
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { useLogErrorOnceForValue } from './useLogErrorOnceForValue'

test('an error is logged once for each value', () => {
  const logged = vi.spyOn(logger, 'error').mockReturnValue()
  const id = ref(1)
  const { logError } = useLogErrorOnceForValue(id)
  // Writing an equal value does not trigger the watcher, so 1, 1, 2, 2 gives two log lines. The
  // reset must be synchronous, as logError follows at once.
  for (const value of [1, 1, 2, 2]) {
    id.value = value
    logError('Broken')
  }
  expect(logged).toHaveBeenCalledTimes(2)
})
