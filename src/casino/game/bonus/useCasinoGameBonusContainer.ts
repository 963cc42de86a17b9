/*
 * Joins the bonus wallet of a game with its withdrawal, its analytics and the way to its promotion
 * page. `onWithdrawBonus` is the action for the withdrawal flow: it reports the click, asks the
 * store to withdraw, tells the parent and has the wallets fetched again. Its result tells that
 * flow what to show: false once it has opened a dialog of its own, true or a formatted amount
 * after a success.
 */
import type { BaseBonus, Bonus } from '@/api/types/bonuses/bonuses'
import { useI18n } from '@/stores/i18n/useI18n'
import { useAppRouter } from '@/routing/useAppRouter'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { isBonusTransferError, useBonusCollectSubmitHandler } from '@/bonuses/withdrawal/useBonusCollectSubmitHandler'
import { useCasinoGameBonusItem } from './useCasinoGameBonusItem'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { BonusCategory } from '@/api/enums/bonuses'
import { isBonus } from '@/bonuses/wallets/bonusGuards'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { computed } from 'vue'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'

export enum PanelLayout {
  PANEL = 'panel',
  SLOTS_PANEL = 'slots-panel',
  SLOTS_BAR = 'slots-bar',
}

export function useCasinoGameBonusContainer(getBonus: () => BaseBonus | undefined, onWithdrawn: () => void) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const bonuses = useBonusStore()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const { isLoggedIn } = useIsLoggedIn()
  const { showFailNotificationModal } = useBonusCollectSubmitHandler()
  const shown = useCasinoGameBonusItem(getBonus)

  // A failed refresh is reported and not thrown, so a caller may leave the promise alone.
  const getBonuses = () => bonuses.fetchBonusWagers().catch(reportQuietly)

  function reportGrab({ walletBalanceNumber, currency, category, bonusId, campaignName }: Bonus): void {
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      event_action: 'Bonus tabs button click',
      click_text: $t('TOVU_GRAB'),
      amount: walletBalanceNumber,
      currency,
      reward_type: category === BonusCategory.CBC ? 'Egs bonus' : 'Sport bonus',
      reward_id: bonusId,
      reward_description: campaignName,
    })
  }

  /** See `WithdrawalAction`. What it throws, the wrapper shows. */
  async function onWithdrawBonus(): Promise<boolean | string> {
    // Kept from before the request, because the currency is needed after it, when the wallet may
    // be gone.
    const bonus = getBonus()
    if (isBonus(bonus)) reportGrab(bonus)
    let paid: number | undefined
    try {
      paid = await bonuses.doWithdrawBonusCBC()
    } catch (error) {
      if (!isBonusTransferError(error)) throw error
      // Not awaited, since the dialog stays until the customer answers and the withdrawal would
      // count as pending for as long.
      void showFailNotificationModal()
      return false
    }
    onWithdrawn()
    // Not awaited either, so a slow answer does not hold back the success.
    void getBonuses()
    // An unknown amount gives true, which keeps the confirmed text. Zero is a known amount and is
    // formatted, so the check is against undefined and not for a falsy value.
    return paid === undefined || formatMoney(paid, { currency: bonus?.currency ?? undefined })
  }

  async function redirectToBonusDetails(): Promise<void> {
    const bonus = getBonus()
    if (!isBonus(bonus)) return
    // An empty or missing `categoryId` falls back to the category.
    const categoryId = (bonus.categoryId || bonus.category).toLowerCase()
    analytics.pushDL(MarketingEvent.PROMO_CARD_CLICK, {
      event_action: EventActionGoogleAnalytics.PROMO_CARD_CLICK,
      click_text: 'Casino game bonus',
      reward_type: categoryId,
      reward_id: bonus.actionUrl,
    })
    const location = getPromotionDetailsLocation({ categoryId, actionUrl: bonus.actionUrl })
    if (location) await router.push(location)
  }

  // `hasHadBonus` reads its own former value: it stays true once a bonus was seen, and a logout
  // makes it false, so that the next login starts afresh.
  return {
    /** Stays true when the wallet goes: the message of its withdrawal is still to be shown. */
    hasHadBonus: computed((had?: boolean) => isLoggedIn.value && (!!had || !!getBonus())),
    withdrawMoney: computed(() => shown.value.balance),
    getBonuses,
    onWithdrawBonus,
    redirectToBonusDetails,
  }
}
