/*
 * Supplies the header with its bonus button and the balance modal. The button shows when the site
 * config allows it and either the bonus store or the notifications have an offer, and a click
 * leads to that promotion or else to the bonuses page. Closing clears the balance modal and hides
 * the withdrawal success modal together.
 */
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useBalanceWithdrawSuccessModal } from '@/bonuses/withdrawal/useBalanceWithdrawSuccessModal'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const WAS_OPENED_KEY = 'isOpenBalance'

/** The header's ways to the bonuses: the offer that is about to end, and the balance modal behind the gift. */
export function useHeaderBonuses() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const bonuses = useBonusStore()
  const notifications = useFrontNotificationsStore()
  // The hide function is held back from the returned members, so callers close through
  // `closeModals`.
  const { hideSuccessModal, ...success } = useBalanceWithdrawSuccessModal()
  const balanceModal = ref<{ isOpen: boolean }>()

  function onBonusClick() {
    const [notification] = notifications.fomoBonusNotifications
    // An empty list leaves this undefined, hence the optional reads below, which serve only where
    // the bonus store has no value.
    const promotion = getPromotionDetailsLocation({
      actionUrl: bonuses.fomoBonusActionUrl || notification?.actionUrl,
      categoryId: bonuses.fomoBonusCategoryId || notification?.categoryId,
    })
    return router.push(promotion ?? { name: RouteName.BONUSES })
  }

  function showBalanceModal() {
    const storage = useLocalStorageManager()
    useAnalyticsService().clickMap({ bonuses: 'bonusBalanceIcon' })
    // Read before the key is written below: the first tap gives isOpen true, and later taps give
    // false as long as the key stays in storage.
    balanceModal.value = { isOpen: !storage.getItem(WAS_OPENED_KEY) }
    storage.setItem(WAS_OPENED_KEY, '1')
  }

  function closeModals() {
    balanceModal.value = undefined
    hideSuccessModal()
  }

  return {
    ...success,
    balanceModal,
    showBonusButton: computed(
      () => !!siteConfig.isFomoTopBarIconEnabled && (bonuses.hasFomoBonus || notifications.hasFomoNotification),
    ),
    onBonusClick,
    showBalanceModal,
    closeModals,
  }
}
