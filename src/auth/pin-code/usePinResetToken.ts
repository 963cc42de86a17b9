import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import type { Acknowledgement } from '@/api/types/common'
import { resetPinCodeEmail } from '@/api/operations/auth/pinCode'
import { readResetToken, writeResetToken } from './pinCodeStorage'

/** The token of a restore link, which may have to wait for a login before it can be applied. */
export function usePinResetToken() {
  const resetToken = ref('')
  const isPhoneReset = ref(false)
  let consumedToken = ''
  let reading = Promise.resolve()

  async function read() {
    const stored = await readResetToken()
    if (!stored) return
    resetToken.value = stored.resetToken
    isPhoneReset.value = stored.isPhoneReset
  }

  function resetPinCodeToken({ value, phoneReset = false }: { value: string; phoneReset?: boolean }) {
    resetToken.value = value
    isPhoneReset.value = phoneReset
    writeResetToken({ resetToken: value, isPhoneReset: phoneReset })
  }

  /** `sendReset` sends the request that it is given, and settles whether it was done. */
  async function redeemResetToken(
    token: string,
    sendReset: (request: (options: RequestOptions) => Promise<Acknowledgement>) => Promise<unknown>,
  ) {
    await sendReset((options) => resetPinCodeEmail(useGraphqlClient(), { options: { token } }, options))
    consumedToken = token
  }

  return {
    resetToken,
    isPhoneReset,
    resetPinCodeToken,
    redeemResetToken,
    isResetTokenConsumed: (token: string) => token !== '' && token === consumedToken,
    loadResetToken: () => (reading = read()),
    /** The key store answers late: wait for this before a decision by `resetToken`. */
    whenResetTokenLoaded: () => reading,
  }
}
