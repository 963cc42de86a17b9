/*
 * Sends a logged-in customer with an unsettled country to the completion page before other pages
 * open. The decision is a function of its input alone, while the guard reads the login and the
 * customer store afresh at each navigation. On a redirect it first hands the wanted address to the
 * pending-address handler.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import type { AppRouter } from '@/routing/AppRouter'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface RegistrationState {
  isSimpleRegistrant?: boolean
  isRegistrationFinish?: boolean
  isCountryConfirmed?: boolean
  isForbiddenCountry?: boolean
  /** The customer's country used to be served. */
  isExAllowedCountry?: boolean
}

interface RegistrationGuardInput {
  to: Pick<RouteLocationNormalized, 'name' | 'fullPath'>
  isLoggedIn: boolean
  customer: RegistrationState
}

/**
 * The completion page has to be in this list, or the redirect to it would be redirected again.
 */
const OPEN_ROUTES: readonly unknown[] = [RouteName.HOME, RouteName.REGISTRATION_COMPLETION, RouteName.LOGIN]

/** Where to send a customer whose short registration has left the country unsettled; nothing for anyone else. */
export function registrationCompletionGuard(input: RegistrationGuardInput): RouteLocationRaw | undefined {
  const { to, isLoggedIn, customer } = input
  if (!isLoggedIn || OPEN_ROUTES.includes(to.name) || /^\/registration/i.test(to.fullPath)) return undefined

  const isIncomplete = customer.isSimpleRegistrant && (!customer.isRegistrationFinish || customer.isExAllowedCountry)
  // An unset confirmation counts as doubt. With a finished registration, a confirmed country and
  // both country flags true, the customer is incomplete but not in doubt, so nothing happens; an
  // unfinished one with only the forbidden flag is redirected.
  const isCountryInDoubt = !customer.isCountryConfirmed || (customer.isForbiddenCountry && !customer.isExAllowedCountry)
  if (!isIncomplete || !isCountryInDoubt) return undefined
  return {
    name: RouteName.REGISTRATION_COMPLETION,
    params: { customerAction: CustomerCompletionAction.ForbiddenCountry },
  }
}

export function createRegistrationNavigationGuard(router: AppRouter): void {
  const { isLoggedIn } = useIsLoggedIn()
  const customer = useCustomerDataStore()

  router.beforeEach((to) => {
    const completion = registrationCompletionGuard({ to, isLoggedIn: isLoggedIn.value, customer })
    if (completion) RegCompletionRouteParametersHandler.setRedirectLocation(to)
    return router.next(completion)
  })
}
