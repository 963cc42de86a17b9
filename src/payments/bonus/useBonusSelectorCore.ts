/*
 * Holds what the bonus selectors have in common: finding the chosen bonus, opening and closing the
 * list, and setting a choice in the page's name. The selection and the open state live in the
 * bonus store and come back as props, while the hooks let each selector add its own steps. The
 * list can also be opened from elsewhere through the bus.
 */
import { computed, nextTick } from 'vue'
import type { DepositBonus } from '@/api/types/finance/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { findBonusByCampaignId } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'

export interface BonusSelectorProps {
  /** The bonuses to choose from. */
  depositBonusList: readonly DepositBonus[]
  /** The chosen campaign. */
  selectedBonus: number
  /** The list is open. */
  isChoosingBonusBeforeDeposit?: boolean
}

interface SelectorHooks {
  onChange(bonusCode: string): void
  onOpenList?(): void
  onBeforeSelect?(campaignId: number): void
}

export function useBonusSelectorCore(props: BonusSelectorProps, hooks: SelectorHooks) {
  const bonuses = useBonusStore()
  const deposit = useDepositStore()
  // Ids from an address or from the deposit store may be strings, so they are made numbers before
  // the search.
  const findBonus = (campaignId: unknown) => findBonusByCampaignId(props.depositBonusList, Number(campaignId))

  /** A choice that the page makes for the customer. 0 leaves it open. */
  async function setSelectedOptionId(campaignId = 0) {
    hooks.onBeforeSelect?.(campaignId)
    // Compared before the wait, while the prop still holds the old choice. From 0 to 7, the
    // selection is stored on the next tick and `onChange` gets the code of campaign 7. From 7 to
    // 7, the store is written at once and `onChange` is not called.
    const isNew = campaignId !== props.selectedBonus
    if (isNew) await nextTick()
    bonuses.setBonusSelection(campaignId)
    if (isNew) hooks.onChange(findBonus(campaignId)?.bonusCode ?? '')
  }

  function openListModal() {
    hooks.onOpenList?.()
    bonuses.setChoosingBonusBeforeDeposit(true)
  }

  /** The systems were asked for one campaign; with another choice, all of them are open again. */
  function dropPreselectionUnless(campaignId: number) {
    // The stored id may be text, so '7' has to match 7. Without a preselection, or with the same
    // campaign, the loaded systems still fit and no request is made.
    if (!deposit.preselectedCampaignId || Number(deposit.preselectedCampaignId) === campaignId) return
    // Cleared before the reload, so that the systems are not asked for with the old campaign still
    // in the store.
    deposit.setPreselectedCampaignId(null)
    deposit.loadDepositSystems(true).catch(reportQuietly)
  }

  useBusSafeSubscribe(BusEvent.DEPOSIT_BONUS_WIDGET_OPEN_LIST, openListModal)

  return {
    currentBonus: computed(() => findBonus(props.selectedBonus)),
    isListShown: computed(() => !!props.isChoosingBonusBeforeDeposit && props.depositBonusList.length > 0),
    findBonus,
    setSelectedOptionId,
    openListModal,
    closeListModal: () => bonuses.setChoosingBonusBeforeDeposit(false),
    dropPreselectionUnless,
  }
}
