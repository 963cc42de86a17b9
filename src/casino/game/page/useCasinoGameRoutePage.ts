/*
 * Puts the behaviour of the game page together from smaller composables that share the casino game
 * store. The actions are made first, because the visit, the VPN handling, the bonus and the post
 * messages take their launch, close or preview functions from them. The page gets those actions
 * back, along with flags computed from the login, the site config and the data of the start. What
 * would outlive the page, such as a hidden header or the error flag in the store, is undone in
 * unmount hooks.
 */
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { computed, onBeforeUnmount, onMounted, watch } from 'vue'
import { importComponent } from '@/routing/lazy/importComponent'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useHeaderStore } from '@/stores/layout/useHeaderStore'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { useComponentSyncState } from '@/stores/sync/useComponentSyncState'
import { EgsJackpotsSyncStateTimerName } from '@/casino/lobby/data/timerNames'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCasinoGameBackToLobbyLocation } from '@/casino/game/state/useCasinoGameBackToLobbyLocation'
import { useCasinoGameActions } from './useCasinoGameActions'
import { useCasinoGameVisit } from './useCasinoGameVisit'
import { useCasinoGameRoutePageNative } from './useCasinoGameRoutePageNative'
import { useCasinoGameBonus } from './useCasinoGameBonus'
import { useEgsGameStartPostMessage } from '@/casino/lobby/frames/useEgsGameStartPostMessage'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import { useCasinoGameCashback } from './useCasinoGameCashback'

function useCasinoGameFullscreen(): void {
  const store = useCasinoGameStore()
  const header = useHeaderStore()
  const fullscreen = useAppFullscreenStore()

  watch(
    () => fullscreen.isAppInFullscreenMode,
    (isOn) => {
      store.setLoyaltySidebarOpened(isOn)
      header.setIsHeaderHidden(isOn)
    },
  )

  onBeforeUnmount(() => {
    void fullscreen.exitFromFullscreen()
    // The header belongs to the whole app. It is shown again here outright, because the watcher
    // above stops with the component and may not see the end of fullscreen.
    header.setIsHeaderHidden(false)
  })
}

/** Keeps the jackpot of a previewed game fresh. */
function useCasinoGameSyncState(): void {
  const store = useCasinoGameStore()
  useComponentSyncState(() => store.reloadActiveGame(), EgsJackpotsSyncStateTimerName, {
    // The timer reloads only while the preview is shown and the game has a jackpot; a game that is
    // being played is left alone.
    condition: () => store.isGamePreviewMode && !!store.activeGame?.jackpot,
    disableLoginLogoutHandlers: true,
  })
}

/** For the block that shows a customer's way to the next VIP level. */
function useVipLevel(): void {
  const { isLoggedIn } = useIsLoggedIn()
  const latest = createLatestGuard()

  onMounted(async () => {
    if (!isLoggedIn.value) return
    // The wait may yield no module, for instance when the page has gone during the import. The
    // optional call below then skips the fetch.
    const module = await latest.wait(importComponent(() => import('@/gamification/vip/path/store/usePathToVipStore')))
    await module?.usePathToVipStore().fetchCustomerLevelV2()
  })
  onBeforeUnmount(latest.cancel)
}

export function useCasinoGameRoutePage() {
  const store = useCasinoGameStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { backToLobbyLocation } = useCasinoGameBackToLobbyLocation()
  const actions = useCasinoGameActions()
  const { errorData, onClose, restartGame } = actions

  useCasinoGameVisit(actions)
  useCasinoGameRoutePageNative(actions.returnToPreview)
  useCasinoGameFullscreen()
  useCasinoGameSyncState()
  useVipLevel()
  useCasinoGameBonus(actions)
  useEgsGameStartPostMessage({ backToLobbyLocation, onClose, restartGame })

  useSeoMetaParameters(() => {
    // Without an active game the empty object makes every field undefined instead of throwing.
    const { name, group, description, typeId, metaDescription } = store.activeGame ?? {}
    return { name, group: group?.name, description, gameType: typeId, metaDescription }
  })

  // Runs at once as well, so that the store holds the state of this page from setup on and not
  // what was there before.
  watch(() => !!errorData.value, store.setErrorViewShown, { immediate: true })
  onBeforeUnmount(() => store.setErrorViewShown(false))

  const showBonusReminder = computed(() => {
    // A limit of 5 with the popup switched on shows the reminder, unless free spins are running or
    // the modal is hidden. A limit of 0, or no start data yet, counts as no limit and shows
    // nothing.
    const { hideLimitModalOnGamePage, maxBetLimit, freeSpinInfo, showBonusMaxBetLimitPopup } = store.startGameData ?? {}
    return !hideLimitModalOnGamePage && !!maxBetLimit && !freeSpinInfo && !!showBonusMaxBetLimitPopup
  })

  /** The offers about the wallets begin with a customer's first start, and then stay for the visit. */
  const hasWalletModals = computed((had?: boolean) => isLoggedIn.value && (!!had || !!store.startGameData))

  return {
    ...actions,
    ...useCasinoGameCashback(),
    showBonusReminder,
    hasWalletModals,
    hasPromotionsModal: computed(() => isLoggedIn.value && !!siteConfig.isEgsTournamentsPromoModalEnabled),
    iframeLoadTimeout: computed(() => siteConfig.externalGames?.gameLoadTimeout ?? 0),
  }
}
