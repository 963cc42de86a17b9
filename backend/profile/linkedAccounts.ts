/*
 * Keeps the outside sign-in providers linked to each customer, and the password steps around them.
 * A customer without a password sets one with doInitPassword; removing a link takes a PIN grant
 * and a fresh id from doConfirmPassword, which is used up by the removal. Seeding adds one
 * customer with two links, whom a control can put into the open guest sessions.
 */
import { randomUUID } from 'node:crypto'
import { OAuthProvider, PinCodePlace } from '@/api/enums/auth'
import type { ProviderLink } from '@/api/types/customer/profile'
import { addCustomer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { requirePinGrant } from '@backend/auth/pin-code/pinCode'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import { useSessions } from '@backend/core/sessions'
import type { World } from '@backend/core/world'

const OK = { result: 'OK' }

/** Has signed in through two providers only: no password, no phone, and an address that is not confirmed. */
export const LINKED_CUSTOMER = { email: 'linked@example.com', fullName: 'Lina Moreau', balance: 500 }

const useLinks = defineCustomerState(() => ({ links: [] as ProviderLink[], passwordChallengeId: '' }))

export const linkedAccountControls = {
  linkProvider(world: World, provider: OAuthProvider, humanProviderId: string, username?: string) {
    const { links } = useLinks(customerNamed(world, username))
    // The first link gets 1, and each later one follows the last in the list: after links 1 and 2,
    // removing 1 still makes the next one 3.
    const providerLinkId = (links.at(-1)?.providerLinkId ?? 0) + 1
    links.push({ providerLinkId, provider, providerName: '', status: 'ACTIVE', humanProviderId })
  },

  /** No form lets this customer in, so every guest who has the app open becomes them, from the next reload. */
  logInLinkedCustomer(world: World) {
    const { login } = customerNamed(world, LINKED_CUSTOMER.email)
    // Sessions that already have a customer keep theirs, because only an unset login is filled.
    for (const session of useSessions(world).values()) session.customerLogin ??= login
  },
}

export function seedLinkedCustomer(world: World): void {
  // The account gets a random password that is not kept anywhere here; the passwordNotSet flag
  // below is what tells the rest of the code that the customer has none.
  const { data } = addCustomer(world, { ...LINKED_CUSTOMER, password: randomUUID() })
  Object.assign(data, { passwordNotSet: true, isEmailConfirmed: false })
  linkedAccountControls.linkProvider(world, OAuthProvider.GOOGLE, 'lina.moreau@example.org', data.email)
  linkedAccountControls.linkProvider(world, OAuthProvider.TELEGRAM, '@lina_moreau', data.email)
}

export const linkedAccountOperations = {
  getListProviderLinks: (_, call) => ({ providerLinks: useLinks(requireCustomer(call)).links }),

  doInitPassword({ password }, call) {
    const customer = requireCustomer(call)
    // This way in asks for no old password, so it is open only while none has been set.
    if (!customer.data.passwordNotSet) throw new OperationError('INVALID_PARAMETER', 'Your account has a password')
    customer.password = password
    customer.data.passwordNotSet = false
    return OK
  },

  doConfirmPassword({ password }, call) {
    const customer = requireCustomer(call)
    if (password !== customer.password) throw new OperationError('INVALID_PASSWORD', 'The password is wrong')
    // Each confirmation replaces the id before it, so only the latest one can be spent.
    return { passwordChallengeId: (useLinks(customer).passwordChallengeId = randomUUID()) }
  },

  doRemoveOauthProviderLink({ providerLinkId, passwordChallengeId }, call) {
    const state = useLinks(requireCustomer(call))
    requirePinGrant(call, PinCodePlace.PROFILE_SETTINGS)
    // The id must be the one from the customer's latest confirmation; a missing id is refused
    // outright.
    if (!passwordChallengeId || passwordChallengeId !== state.passwordChallengeId) {
      throw new OperationError('INVALID_PARAMETER', 'Please confirm your password again')
    }
    // One confirmation pays for one removal, even if no link has the given number and the list
    // stays as it was.
    state.passwordChallengeId = ''
    // Builds a new array, so code that holds on to the old links would miss the change; read them
    // through useLinks each time.
    state.links = state.links.filter((link) => link.providerLinkId !== providerLinkId)
    return OK
  },
} satisfies Handlers
