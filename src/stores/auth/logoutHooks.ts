import { watch } from 'vue'
import { useIsLoggedIn } from './useIsLoggedIn'

/** For a store that holds a customer's data: `reset` runs the moment the login flag turns false, whatever the cause. */
export function onLogout(reset: () => void): void {
  watch(useIsLoggedIn().isLoggedIn, (isLoggedIn) => isLoggedIn || reset(), { flush: 'sync' })
}

/** `reset` runs the moment the login flag turns true, before anything of the new customer is loaded. */
export function onLogin(reset: () => void): void {
  watch(useIsLoggedIn().isLoggedIn, (isLoggedIn) => isLoggedIn && reset(), { flush: 'sync' })
}

/**
 * Gives a function that waits for a request, and answers `undefined` when a logout came in between. Neither the answer
 * nor the failure of such a request concerns whoever uses the app now.
 */
export function useUnlessLoggedOut() {
  let logouts = 0
  onLogout(() => (logouts += 1))

  return async <Answer>(request: Promise<Answer>): Promise<Answer | undefined> => {
    const logoutsBefore = logouts
    try {
      const answer = await request
      return logouts === logoutsBefore ? answer : undefined
    } catch (error) {
      if (logouts === logoutsBefore) throw error
      return undefined
    }
  }
}
