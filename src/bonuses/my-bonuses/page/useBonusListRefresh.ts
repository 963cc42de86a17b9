import { onBeforeMount, onBeforeUnmount } from 'vue'
import { getTabCampaignType } from '@/bonuses/my-bonuses/ProfileButtonsTab'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Keeps the open list fresh while the page is shown. A failed read is left to the global error handler. */
export function useBonusListRefresh(onActionEnd: () => void) {
  const store = useProfileBonusesStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const delaySeconds = siteConfig.delayBeforeNewBonusesListRequest
  let pollingTimer = 0
  let isShown = true

  async function fetchCurrentBonuses() {
    if (!store.waitingRefreshDelay) await store.fetchBonuses(getTabCampaignType(store.activeTab))
  }

  const stopPolling = () => Timer.clearInterval(pollingTimer)

  function startPolling() {
    stopPolling()
    const period = siteConfig.bonusesPolling
    if (period && isShown) pollingTimer = Timer.setInterval(fetchCurrentBonuses, period)
  }

  async function readAfterAction() {
    try {
      if (isLoggedIn.value) await store.fetchBonuses(store.bonusCampaignType)
    } finally {
      store.setWaitingRefreshDelay(false)
      onActionEnd()
    }
  }

  /** The server may need a while before its list shows the action. Nobody waits for this. */
  function refreshAfterAction() {
    if (delaySeconds) {
      stopPolling()
      Timer.setTimeout(() => readAfterAction().finally(startPolling), delaySeconds * SECOND_MS)
    } else {
      store.setWaitingRefreshDelay(false)
      void readAfterAction()
    }
  }

  onBeforeMount(startPolling)
  onBeforeUnmount(() => {
    isShown = false
    stopPolling()
  })

  return { fetchCurrentBonuses, refreshAfterAction }
}
