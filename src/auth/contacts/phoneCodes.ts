import { PhoneCodeMethod } from '@/api/enums/auth'
import type { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import {
  sendPhoneConfirmationCode,
  sendPhoneVerificationCode,
  verifyPhoneCode,
} from '@/api/operations/customer/contacts'
import type { PhoneNumberInput, VerifyPhoneCodeResult } from '@/api/types/customer/phoneCodes'
import type { CodeChannel } from '@/api/types/auth/pinCode'
import { readRecord } from '@/kernel/guards/readAnswer'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'
import { sendCode } from './sendCode'

type Client = GqlBatchedClient | undefined

interface CodeOptions {
  silent?: boolean
}

/** Gives the channel on which the code went out, when the server names it. */
export async function sendCustomerPhoneVerificationCode(
  client: Client,
  { prefix, suffix }: PhoneNumberInput,
  { profileSessionToken, silent }: CodeOptions & { profileSessionToken?: string } = {},
): Promise<CodeChannel | null> {
  const options = { phone: { prefix, suffix }, phoneCodeMethod: PhoneCodeMethod.SMS, profileSessionToken }
  const answer = await sendCode((repeat) => sendPhoneVerificationCode(client, { options }, { silent, ...repeat }))
  return answer?.codeDeliveryMethod ?? null
}

/** To the number that the account has. */
export const sendCodeToCurrentPhone = (client: Client) =>
  sendCode((repeat) => sendPhoneConfirmationCode(client, { options: {} }, repeat))

async function isPhoneConfirmed({ prefix, suffix }: PhoneNumberInput): Promise<boolean> {
  await useUserStore().loadCustomerData(true)
  const { isPhoneConfirmed, customerData } = useCustomerDataStore()
  return isPhoneConfirmed && customerData?.phone?.replace(/^\+/, '') === `${prefix}${suffix}`
}

/** Rejects for a wrong code. Gives nothing when the number is confirmed but the answer was lost. */
export function verifyCustomerPhoneCode(
  client: Client,
  { prefix, suffix }: PhoneNumberInput,
  code: string,
  { silent }: CodeOptions = {},
): Promise<VerifyPhoneCodeResult | undefined> {
  const phone = { prefix, suffix }
  const send = async () => readRecord(await verifyPhoneCode(client, { options: { phone, code } }, { silent }))
  // A code is good once. It is refused too when an earlier press has confirmed the number, and nobody knew.
  return sendAndCheck(send, () => isPhoneConfirmed(phone), { checksRefusals: true })
}
