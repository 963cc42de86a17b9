import { onBeforeMount, onBeforeUnmount } from 'vue'
import { getTabCampaignType } from '@/bonuses/my-bonuses/ProfileButtonsTab'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Keeps the open list fresh while the page is shown. A failed read leaves what is held, and opens no dialog. */
export function useBonusListRefresh(onActionEnd: () => void) {
  const store = useProfileBonusesStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const delaySeconds = siteConfig.delayBeforeNewBonusesListRequest
  let pollingTimer = 0
  let isShown = true

  async function fetchCurrentBonuses() {
    if (store.waitingRefreshDelay) return
    await store.fetchBonuses(getTabCampaignType(store.activeTab)).catch(reportQuietly)
  }

  const stopPolling = () => Timer.clearInterval(pollingTimer)

  function startPolling() {
    stopPolling()
    const period = siteConfig.bonusesPolling
    if (period && isShown) pollingTimer = Timer.setInterval(fetchCurrentBonuses, period)
  }

  async function readAfterAction() {
    if (isLoggedIn.value) await store.fetchBonuses(store.bonusCampaignType).catch(reportQuietly)
    store.setWaitingRefreshDelay(false)
    onActionEnd()
  }

  /** The server may need a while before its list shows the action. Nobody waits for this. */
  function refreshAfterAction() {
    if (delaySeconds) {
      stopPolling()
      Timer.setTimeout(() => readAfterAction().then(startPolling), delaySeconds * SECOND_MS)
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
