/*
 * Loads the bonuses that go with a deposit, and keeps the customer's choice and the flags of the
 * chooser beside them. The selection is 0 before a choice, -1 for no bonus, and otherwise a
 * campaign id. Loading never touches the selection, which changes through its setter and at
 * logout.
 */
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getBonuses } from '@/api/operations/bonuses/offers'
import type { DepositBonusOffer } from '@/api/types/bonuses/bonuses'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { onLogin, onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

const WITHOUT_BONUS = -1

/** The bonuses offered with a deposit, and the customer's choice among them. */
export function useDepositBonuses() {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()

  const paymentBonuses = shallowRef<readonly DepositBonusOffer[]>([])
  const isPaymentBonusesLoading = ref(false)
  const isBonusChooserShownBeforeDeposits = ref(false)
  const isChoosingBonusBeforeDeposit = ref(false)
  /** A campaign id; 0 before the customer has chosen. */
  const selectedBonus = ref(0)
  const preselectedBonus = ref(0)
  const isWelcomeBonusSelected = ref(false)

  async function getPaymentBonuses() {
    if (!isLoggedIn.value) return
    isPaymentBonusesLoading.value = true
    try {
      const answer = await unlessLoggedOut(getBonuses(useGraphqlClient(), {}))
      if (answer === undefined) return
      // An offer needs a picture in one of the two fields, or it is left out of the list.
      paymentBonuses.value = keepReadable(answer?.bonuses).filter(({ imgUrl, image }) => imgUrl || image?.src)
      isBonusChooserShownBeforeDeposits.value = answer?.isBonusChooserShownBeforeDeposits ?? false
    } catch (error) {
      // The failure is not thrown on, so a caller sees an empty list and can continue without
      // offers. The chooser flag keeps its earlier value.
      logger.info(`api.getBonuses: ${String(error)}`)
      paymentBonuses.value = []
    }
    isPaymentBonusesLoading.value = false
  }

  // The login below leaves the selection alone, so a customer who logs in after a logout starts
  // with -1 and `isNoneSelected` true, not with the 0 of a fresh page.
  onLogout(() => (selectedBonus.value = WITHOUT_BONUS))
  onLogin(() => {
    paymentBonuses.value = []
    // The loading flag is included because a load that a logout cut off returns without lowering
    // it.
    isPaymentBonusesLoading.value = isBonusChooserShownBeforeDeposits.value = false
    isChoosingBonusBeforeDeposit.value = isWelcomeBonusSelected.value = false
    preselectedBonus.value = 0
  })

  return {
    paymentBonuses,
    isPaymentBonusesLoading,
    isBonusChooserShownBeforeDeposits,
    isChoosingBonusBeforeDeposit,
    selectedBonus,
    preselectedBonus,
    isWelcomeBonusSelected,
    isNoneSelected: computed(() => selectedBonus.value === WITHOUT_BONUS),
    getPaymentBonuses,
    // Called without an id, this and the next setter choose no bonus: `setBonusSelection()` stores
    // -1, and `setBonusSelection(42)` stores 42.
    setBonusSelection: (campaignId = WITHOUT_BONUS) => void (selectedBonus.value = campaignId),
    setPreselectedBonus: (campaignId = WITHOUT_BONUS) => void (preselectedBonus.value = campaignId),
    setChoosingBonusBeforeDeposit: (value: boolean) => void (isChoosingBonusBeforeDeposit.value = value),
    setIsBonusChooserShownBeforeDeposits: (value: boolean) => void (isBonusChooserShownBeforeDeposits.value = value),
    setWelcomeBonusState: (value: boolean) => void (isWelcomeBonusSelected.value = value),
  }
}
