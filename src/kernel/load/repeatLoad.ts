import type { Ref } from 'vue'
import type { Load, LoadStatus } from './useLoad'

/**
 * Refreshes what nobody has asked for again, as a poll does. A failure stays until there is an answer, and with its
 * notice the button to try again.
 */
export function repeatLoad<Args extends unknown[], Data, Initial>(
  load: Load<Args, Data, Initial>,
  ...args: Args
): Promise<Data | undefined> {
  const [status, error]: [Ref<LoadStatus>, Ref<unknown>] = [load.status, load.error]
  const [shownStatus, failure] = [status.value, error.value]
  const answer = load.refresh(...args)
  if (shownStatus === 'failed') status.value = shownStatus
  error.value = failure
  return answer
}
