/*
 * Sends email codes through `sendCode`, which passes `repeat` on to each request; one sender
 * serves the address on file, the other a new one.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { VerificationObjectType } from '@/api/enums/verification'
import { resendVerificationEmailV2, sendConfirmationCodeEmail } from '@/api/operations/customer/contacts'
import { sendCode } from '@/auth/contacts/sendCode'
import { readEditToken } from '@/profile/personal-data/editToken'

export const sendCodeToCurrentEmail = () =>
  sendCode((repeat) => {
    const options = { verificationObjectType: VerificationObjectType.CODE }
    return resendVerificationEmailV2(useGraphqlClient(), { options }, repeat)
  })

export const sendCodeToNewEmail = (email: string) =>
  sendCode((repeat) => {
    // The edit token is read whenever the callback runs, so a repeated request carries the token
    // stored at that time.
    const options = { email, profileSessionToken: readEditToken() }
    return sendConfirmationCodeEmail(useGraphqlClient(), { options }, repeat)
  })
