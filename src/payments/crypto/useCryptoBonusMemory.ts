import { computed, nextTick, onScopeDispose, ref, watch } from 'vue'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { NO_BONUS_CODE } from '@/payments/bonus/bonusFacts'
import { NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useAppRoute } from '@/routing/useAppRouter'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCryptoBonusSelectionStorage } from './useCryptoBonusSelectionStorage'

/** Keeps the stored bonus of a coin's page in step with the customer's choice. */
export function useCryptoBonusMemory(getSystemId: () => string | undefined) {
  const deposit = useDepositStore()
  const bonuses = useBonusStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { restoreSelection, saveSelection } = useCryptoBonusSelectionStorage()

  const queryCampaign = ref(Number(useAppRoute().query.campaignId) || null)
  const campaignInForce = computed(() => Number(deposit.preselectedCampaignId) || queryCampaign.value)
  let isRestoring = false
  /** What was chosen for the other methods, while the stored choice stands in its place. */
  let replaced: { selected: number; preselected: number } | undefined

  function save(campaignId: number) {
    const bonusCode = campaignId === NO_BONUS_ID ? NO_BONUS_CODE : deposit.selectedBonusCode
    // A logout resets the choice too, and the next customer must not inherit that.
    if (isLoggedIn.value) saveSelection(campaignId, bonusCode, getSystemId())
  }

  /** Applies the stored choice, unless a campaign has led here. Gives the coin that a bonus was chosen for. */
  function restoreBonus(): string | undefined {
    const stored = campaignInForce.value ? null : restoreSelection()
    if (!stored) return undefined
    const hasBonus = stored.campaignId !== NO_BONUS_ID
    if (stored.campaignId !== bonuses.selectedBonus) {
      replaced = { selected: bonuses.selectedBonus, preselected: bonuses.preselectedBonus }
    }
    isRestoring = true
    bonuses.setBonusSelection(stored.campaignId)
    bonuses.setWelcomeBonusState(hasBonus)
    if (hasBonus) bonuses.setPreselectedBonus(stored.campaignId)
    void nextTick(() => (isRestoring = false))
    return hasBonus ? stored.paymentSystemId : undefined
  }

  watch(
    () => bonuses.selectedBonus,
    (campaignId) => {
      if (isRestoring) return
      // Made by hand, it is for the other methods too. 0 only ends a choice.
      if (campaignId !== 0) replaced = undefined
      if (campaignId !== 0 && campaignId !== queryCampaign.value) queryCampaign.value = null
      save(campaignId)
    },
  )
  watch(
    () => deposit.currentBonus?.campaignId === campaignInForce.value && getSystemId(),
    (systemId) => systemId && save(bonuses.selectedBonus),
    { immediate: true },
  )
  onLogout(() => (replaced = undefined))
  onScopeDispose(() => {
    if (!replaced) return
    bonuses.setBonusSelection(replaced.selected)
    bonuses.setPreselectedBonus(replaced.preselected)
  })

  return { restoreBonus }
}
