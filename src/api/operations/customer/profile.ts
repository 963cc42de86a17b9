import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import type { Acknowledgement, ExplainedAcknowledgement, Sparse } from '@/api/types/common'
import type { ProviderLink, RemoveProviderLinkInput } from '@/api/types/customer/profile'

/** Sets a password on an account that has none. */
export const doInitPassword = defineMutation<{ password: string }, ExplainedAcknowledgement>({
  name: 'doInitPassword',
  path: 'customer.initPassword',
  input: 'InitPasswordRequest!',
  select: 'msg result',
  sendOnce: true,
})

/** Proves the password before a protected change. */
export const doConfirmPassword = defineMutation<{ password: string }, Sparse<{ passwordChallengeId: string }>>({
  name: 'doConfirmPassword',
  path: 'customer.confirmPassword',
  input: 'PasswordConfirmationRequest!',
  select: 'passwordChallengeId',
  sendOnce: false,
})

/** The outside accounts linked to the customer's. */
export const getListProviderLinks = defineQuery<EmptyInput, Sparse<{ providerLinks: ProviderLink[] }>>({
  name: 'getListProviderLinks',
  path: 'customer.oauthLink.listProviderLinks',
  input: 'OauthProviderLinksRequest',
  select: 'providerLinks { providerLinkId provider providerName status humanProviderId }',
})

/** Unlinks an outside account. */
export const doRemoveOauthProviderLink = defineMutation<RemoveProviderLinkInput, Acknowledgement>({
  name: 'doRemoveOauthProviderLink',
  path: 'customer.oauthLink.removeOauthProviderLink',
  input: 'OauthProviderLinkRemovalRequest!',
  select: 'result',
  sendOnce: true,
})

/** Calls off the postponed deletion or cooling-off of the account. */
export const doPostponeAction = defineMutation<NoInput, Acknowledgement>({
  name: 'doPostponeAction',
  path: 'customer.postponeAction.removePostponeAction',
  // It takes back whatever is planned when it arrives, so only a press that has just looked may send it.
  sendOnce: true,
  select: 'result',
})
