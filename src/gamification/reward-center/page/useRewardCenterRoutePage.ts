/*
 * Drives the reward centre's page: on mount it clears the login mark and refreshes the programmes,
 * and it offers the cards, a number of placeholders and the action for a chosen card. The cards
 * are read from the store, so a figure that arrives late still reaches them.
 */
import { computed, onMounted } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { RewardCenterId } from '@/api/enums/loyalty'
import { useAdventAnalytic } from '@/gamification/games/advent/entry/useAdventAnalytic'
import { type RewardCard, useRewardCenterStore } from '@/gamification/reward-center/useRewardCenterStore'
import { openSmarticoWidget } from '@/gamification/smartico/openSmarticoWidget'
import { useAppRouter } from '@/routing/useAppRouter'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** As many as fill a phone's screen. */
const MAX_PLACEHOLDERS = 8

function reportCard(type?: RewardCenterId): void {
  // PRE_VIP is reported under a text of its own, the other programmes under their id.
  useAnalyticsService().pushDL(MarketingEvent.REWARD_CENTER_CLICK, {
    event_action: EventActionGoogleAnalytics.REWARDS_CENTRE_CARD_CLICK,
    click_text: type === RewardCenterId.PRE_VIP ? 'PREVIP_ACCESS' : type,
  })
  // The calendar gets a second event, which names the reward centre as the way in.
  if (type === RewardCenterId.ADVENT_CALENDAR) useAdventAnalytic().pushEnterAdventAnalytic('Reward centre widget')
}

export function useRewardCenterRoutePage() {
  const router = useAppRouter()
  const store = useRewardCenterStore()

  onMounted(() => {
    // Whoever came here through the login need not be brought here again.
    store.consumeAwaitingLoginRedirect()
    // Runs at each mount and not only from 'idle' as on the about page, so coming back refreshes
    // the figures.
    void store.onRewardCenterInit()
  })

  // With 12 programmes listed there are 8 placeholders, with 5 there are 5, and none once the load
  // is ready. Listed items count even if their cards turn out inactive.
  return {
    cards: computed(() => store.rewardCenterItems),
    /** Until the first load has ended, since only then it is known which cards there are. */
    placeholderCount: computed(() =>
      store.openingStatus === 'ready' ? 0 : Math.min(store.rewardCenterItems.length, MAX_PLACEHOLDERS),
    ),
    openProgramme({ type, navigationRouteName, routeParams }: RewardCard) {
      // The widget's source names no route, so it is opened by a call; the other cards go where
      // their source says.
      if (type === RewardCenterId.SMARTICO) openSmarticoWidget()
      else void router.push({ name: navigationRouteName, params: routeParams })
      reportCard(type)
    },
  }
}
