import { PhoneCodeMethod } from '@/api/enums/auth'
import type { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { sendPhoneVerificationCode, verifyPhoneCode } from '@/api/operations/customer/contacts'
import type { PhoneNumberInput } from '@/api/types/phoneCodes'
import type { CodeChannel } from '@/api/types/auth/pinCode'

/** Gives the channel on which the code went out, when the server names it. */
export async function sendCustomerPhoneVerificationCode(
  client: GqlBatchedClient | undefined,
  { prefix, suffix }: PhoneNumberInput,
  { profileSessionToken, silent }: { profileSessionToken?: string; silent?: boolean } = {},
): Promise<CodeChannel | null> {
  const options = { phone: { prefix, suffix }, phoneCodeMethod: PhoneCodeMethod.SMS, profileSessionToken }
  return (await sendPhoneVerificationCode(client, { options }, { silent }))?.codeDeliveryMethod ?? null
}

/** Rejects for a wrong code. */
export function verifyCustomerPhoneCode(
  client: GqlBatchedClient | undefined,
  { prefix, suffix }: PhoneNumberInput,
  code: string,
  { silent }: { silent?: boolean } = {},
) {
  return verifyPhoneCode(client, { options: { phone: { prefix, suffix }, code } }, { silent })
}
