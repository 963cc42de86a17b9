/*
 * Selects the token and purse mask of a verification token response.
 */
import type { Fragment } from '@/api/documents/buildDocument'

export const verificationTokenFields: Fragment = {
  name: 'VerificationTokenFields',
  on: 'VerificationGetTokenResponse',
  select: 'token purseMask',
}
