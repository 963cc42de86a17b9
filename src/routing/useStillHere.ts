import { onScopeDispose } from 'vue'
import { waitForPageChange } from './waitForPageChange'

/**
 * For an answer that leads on, but may take seconds. Gives a function that tells whether the customer is still on the
 * page, once a change of page that is under way has ended.
 */
export function useStillHere(): () => Promise<boolean> {
  let hasLeft = false
  onScopeDispose(() => (hasLeft = true))

  return async () => {
    if (!hasLeft) await waitForPageChange()
    return !hasLeft
  }
}
