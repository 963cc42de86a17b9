/*
 * Carries out the customer's own choice of a bonus, or of none, and keeps track of whether the
 * chooser has been shown before. A choice goes to the bonus store first and then to the parent as
 * a code. `chooseNoBonus` also completes the choice, while after `chooseBonus` the caller decides
 * when to do that.
 */
import { type EmitFn, onBeforeMount, onUnmounted } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import type { DepositBonus } from '@/api/types/finance/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'
import { useUserStore } from '@/stores/user/useUserStore'
import { NO_BONUS_CODE } from './bonusFacts'
import { raiseDepositAmount } from './setDepositAmount'

export type BonusChoiceEvents = {
  change: [bonusCode: string]
  /** Only when the customer has never seen the bonuses before. */
  'change-complete': [campaignId: string]
}

/** Choosing among the deposit bonuses, in either generation of the list. `onFirstShow` runs once the list may act. */
export function useBonusChoice(emit: EmitFn<BonusChoiceEvents>, onFirstShow?: () => void) {
  const bonuses = useBonusStore()
  const user = useUserStore()

  function chooseBonus({ campaignId, bonusCode, minDepositAmount }: DepositBonus) {
    bonuses.setBonusSelection(campaignId)
    emit('change', bonusCode ?? '')
    // With a minimum of 20, a typed 5 becomes 20 and a typed 50 stays. A bonus without a minimum
    // passes 0, which changes nothing.
    raiseDepositAmount(minDepositAmount?.amount ?? 0)
  }

  function completeChoice() {
    bonuses.setChoosingBonusBeforeDeposit(false)
    // The flag is set after the event, so `change-complete` is emitted at most once until
    // something resets it.
    if (bonuses.isBonusChooserShownBeforeDeposits) return
    emit('change-complete', String(bonuses.selectedBonus))
    bonuses.setIsBonusChooserShownBeforeDeposits(true)
  }

  function chooseNoBonus() {
    bonuses.setBonusSelection(NO_BONUS_ID)
    emit('change', NO_BONUS_CODE)
    completeChoice()
  }

  onBeforeMount(async () => {
    if (!bonuses.isBonusChooserShownBeforeDeposits) {
      const config = CustomerConfig.BONUS_CHOOSER_SHOWN_BEFORE_DEPOSITS
      // The saved setting is awaited, so `onFirstShow` runs after it. Vue does not wait for this
      // hook, so the component may be mounted by then.
      await user.setAdditionalPropsUser({ config, value: { value: true } })
    }
    onFirstShow?.()
  })
  // Leaving without a choice counts as having seen the chooser as well.
  onUnmounted(() => bonuses.setIsBonusChooserShownBeforeDeposits(true))

  return { chooseBonus, chooseNoBonus, completeChoice }
}
