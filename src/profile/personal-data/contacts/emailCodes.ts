import { useGraphqlClient } from '@/api/connection/apiClients'
import { VerificationObjectType } from '@/api/enums/verification'
import { resendVerificationEmailV2, sendConfirmationCodeEmail } from '@/api/operations/customer/contacts'
import { readEditToken } from '@/profile/personal-data/editToken'

export const sendCodeToCurrentEmail = () =>
  resendVerificationEmailV2(useGraphqlClient(), { options: { verificationObjectType: VerificationObjectType.CODE } })

export const sendCodeToNewEmail = (email: string) =>
  sendConfirmationCodeEmail(useGraphqlClient(), { options: { email, profileSessionToken: readEditToken() } })
