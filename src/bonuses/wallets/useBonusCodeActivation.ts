/*
 * Sends a bonus code and keeps the outcome in two refs, one for a success and one for a refusal,
 * both emptied before each attempt and at login. A refusal becomes state that a screen can show,
 * while other failures are thrown to the caller.
 */
import { shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { GqlApiBatchedSubRequestError, GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { doActivateBonusCode } from '@/api/operations/bonuses/customerBonuses'
import type { BonusCodeResult, CustomerBonus } from '@/api/types/bonuses/bonuses'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { sendAndFind } from '@/stores/press/sendAndFind'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'

const NO_ERROR = { message: '', value: '' }

export function useBonusCodeActivation() {
  const unlessLoggedOut = useUnlessLoggedOut()
  const activateBonusCodeSuccess = shallowRef<BonusCodeResult | null>(null)
  /** The server's refusal, and the code that it refused. */
  const activateBonusCodeError = shallowRef(NO_ERROR)

  function clearActivateBonusCodeSuccess() {
    activateBonusCodeSuccess.value = null
  }

  function clearOutcome() {
    clearActivateBonusCodeSuccess()
    activateBonusCodeError.value = NO_ERROR
  }

  /** `findNewBonuses` tells what a code has brought whose answer was lost. */
  async function activateBonusCode(code: string, findNewBonuses?: () => Promise<CustomerBonus[]>) {
    clearOutcome()
    try {
      // The second function looks for proof of a success whose answer was lost. One new bonus is
      // enough, though the campaign then stays unknown; no new bonus, or no `findNewBonuses`,
      // gives `undefined`, which proves nothing.
      const activation = sendAndFind(
        async () => {
          const answer = await doActivateBonusCode(useGraphqlClient(), { options: { bonusCode: code } })
          readAcknowledgement(answer)
          return answer
        },
        async () => ((await findNewBonuses?.())?.length ? { result: 'OK', campaign: null } : undefined),
      )
      const answer = await unlessLoggedOut(activation)
      // A logout came first: the outcome belongs to the customer who has left, so it is neither
      // stored nor counted in analytics.
      if (answer === undefined) return
      activateBonusCodeSuccess.value = answer
      useAnalyticsService().pushDL(MarketingEvent.BONUS_CODE_ACTIVATE_SUCCESS, {
        event_action: 'Promo bonus code activation',
        status: 'Success',
        code,
      })
    } catch (error) {
      // An expired session or a lost answer says nothing about the code itself, which may still be
      // good, so neither is stored as a refusal.
      const isRefusal = error instanceof GqlApiBatchedSubRequestError && !(error instanceof GqlApiSessionExpiredError)
      if (!isRefusal || isAnswerLost(error)) throw error
      activateBonusCodeError.value = { message: error.message, value: code }
    }
  }

  onLogin(clearOutcome)

  return { activateBonusCodeSuccess, activateBonusCodeError, activateBonusCode, clearActivateBonusCodeSuccess }
}
