import { prepareSupportChats } from '@/support/hub/prepareSupportChats'
import type { Component } from 'vue'
import { useBenefitProgramStore } from '@/bonuses/loyalty/useBenefitProgramStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { getEgsLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useFortuneWheelStore } from '@/gamification/games/wheels/campaign/useFortuneWheelStore'
import { useFortuneWheelV2Store } from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useResponsibleGamblingStoreV2 } from '@/responsible-gambling/useResponsibleGamblingStoreV2'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

// Where features join the shell for a customer. A guest never loads this file; a customer's splash waits for all that it imports.

/**
 * The first batch of a customer, at start and after each login. All are started in this order before any is awaited, so
 * that they travel together: a step imports its store statically, and no view. At start the splash waits for them, and
 * a failure that is not silent ends on the error screen.
 */
export const ACCOUNT_REQUESTS: readonly (() => unknown)[] = [
  () => usePathToVipStore().subscribeOnLoyaltyCustomerLevel(),
  () => useReferralProgramStore().loadAtLogin(),
  () => useFrontNotificationsStore().getUnreadNotifications(true),
  // No trouble with the bonuses may keep a customer from the app.
  () => useBonusStore().getBonusWalletTransferAmount().catch(reportQuietly),
  () => useBonusStore().fetchBonusWagers().catch(reportQuietly),
  () => useBonusStore().fetchFomoBonus().catch(reportQuietly),
  () => useCustomerBalanceUpdateStore().loadData(),
  () => useResponsibleGamblingStoreV2().init(),
  () => getEgsLoyaltyStore().fetchCasinoLoyaltyStatus(),
  // It travels with a low priority, and no first screen needs it.
  () => void useFortuneWheelStore().fetchActiveOrAvailableCampaigns(),
  () => useSiteConfigStore().isFortuneWheelEnabled && useFortuneWheelV2Store().fetchRound(),
  prepareSupportChats,
  () => useBenefitProgramStore(),
]

/** Mounted in every layout, after the first content, while a customer is logged in. List each as `getAsyncComponent(() => import(…))`. */
export const AUTHORIZED_VIEWS: readonly Component[] = [
  getAsyncComponent(() => import('@/casino/lobby/loyalty/CasinoLoyaltyLevelDoneGate.vue')),
  getAsyncComponent(() => import('@/notifications/dialogs/CustomerNotificationsModalController.vue')),
  getAsyncComponent(() => import('@/support/hub/widget/SupportWidgetGate.vue')),
  getAsyncComponent(() => import('@/auth/biometrics/BiometricAuthRequestController.vue')),
  getAsyncComponent(() => import('@/auth/pin-code/change/PinChangeGate.vue')),
]
