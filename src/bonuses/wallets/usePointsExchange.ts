/*
 * Loads the terms for exchanging points and sends the exchange itself. Both terms are 0 until they
 * have been loaded, and a login sets them back to 0.
 */
import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doEncashBonus, getEncashBonusData } from '@/api/operations/bonuses/loyalty'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** The exchange of loyalty points for money. */
export function usePointsExchange() {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  /** The fewest points that one exchange takes. */
  const min = ref(0)
  /** What one point is worth. */
  const oneCoin = ref(0)

  async function fetchEncashBonusData() {
    if (!isLoggedIn.value) return
    const answer = await unlessLoggedOut(getEncashBonusData(useGraphqlClient(), {}))
    // No answer, as after a logout, is read as zero terms, so old values do not linger.
    const terms = readRecord(answer ?? { min: 0, oneCoin: 0 }, { min: optional(isNumber), oneCoin: optional(isNumber) })
    min.value = terms.min ?? 0
    oneCoin.value = terms.oneCoin ?? 0
  }

  // Sends the amount as given: it is not compared with `min` here, and errors go to the caller.
  async function encashBonus(amount: number) {
    readAcknowledgement(await doEncashBonus(useGraphqlClient(), { options: { amount } }))
  }

  // The next customer may keep another currency.
  onLogin(() => (min.value = oneCoin.value = 0))

  return { min, oneCoin, fetchEncashBonusData, encashBonus }
}
