import { showErrorDialog } from '@/analytics/errors/errorDialog'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { SECOND_MS } from '@/kernel/time/durations'
import { noop } from '@/kernel/values/functions'
import { isSessionUpdateRequired } from '@/native/sessions/sessions'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'

/** The splash waits for the login. One that takes longer goes on behind a guest's page. */
const LONGEST_WAIT = 15 * SECOND_MS

function tellIfOut(): void {
  if (useIsLoggedIn().isLoggedIn.value) return
  showErrorDialog(new GqlApiSessionExpiredError({ extensions: { errorCode: 'ACCESS_DENIED' } }), useAppRouter())
}

/** Lets the customer in on the origin of this start. Whoever is still out then reads over the first page how to get in. */
export async function renewSession(): Promise<void> {
  const isRequired = isSessionUpdateRequired()
  const renewal = Promise.resolve(useGraphqlClient()?.updateSession())
  await promiseTimeout({ promise: renewal, timeout: LONGEST_WAIT }).catch(noop)
  if (isRequired) useOnAppContentLoadedCallback().performOnLoad(tellIfOut)
}
