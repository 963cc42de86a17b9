/*
 * Assembles the state of the event page's native top bar: the slide switcher, the title, the
 * buttons, the status panel and the change between title and inner content. switcher feeds the
 * title transition, the status panel and the check for pinned content, so it is created first.
 * Likewise isReadyToShowTitle comes from one transition helper and goes into the other, which
 * gives back scrollToTop.
 */
import { computed } from 'vue'
import { useCanFavoriteSportlineEvent } from '@/sportline/data/favorites/favoriteItems'
import { useSportlineEventType } from '@/sportline/data/model/accessors/eventAccessors'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import type { HeadlineSlideName } from '@/sportline/event-details/headline/HeadlineSlideName'
import { useIsFixedContentExists } from '@/sportline/event-details/headline/useIsFixedContentExists'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { isPushSupported } from '@/native/isPushSupported'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSwitcherOptionsPresentation } from './switcherOptions'
import { useIsContentFixedState } from './useSportlineEventDetailsTopBarStore'
import { useStatusPanelVisibility } from './useStatusPanel'
import { useTopBarTitleTransition, useTopBarTitleTransitionOnScroll } from './useTopBarTitleTransition'

function useTopBarData() {
  const store = useSportlineEventDetailsStore()
  const title = computed(() => {
    const event = store.sportEventDetails
    if (!event) return ''
    // A missing competitor leaves its side empty instead of failing: with a host named Valmora and
    // no guest the title is "Valmora • ". Outright events use their own name.
    const [host, guest] = event.competitors
    return event.isOutright ? event.name : `${host?.name ?? ''} • ${guest?.name ?? ''}`
  })
  return { title }
}

function useTopBarButtons() {
  const store = useSportlineEventDetailsStore()
  const settings = useSportlineSettingsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const event = useSportlineEventType({ sportEvent: () => store.sportEventDetails })

  // Four conditions must hold: a prematch event, a logged-in user, the setting and push support.
  // Push support is asked last, once the other three are true.
  const canSubscribeEvent = computed(
    () => event.isPrematch.value && isLoggedIn.value && settings.isEventChangeSubscriptionEnabled && isPushSupported(),
  )
  const hasFavoriteButton = useCanFavoriteSportlineEvent({ sportlineEventType: event.sportlineType })

  // buttonCount runs from 0 to 2, as true counts as 1: a favourite button without a subscription
  // button gives 1.
  return {
    sportEventId: event.sportlineEventId,
    canSubscribeEvent,
    hasFavoriteButton,
    buttonCount: computed(() => Number(canSubscribeEvent.value) + Number(hasFavoriteButton.value)),
  }
}

export function useSportEventDetailsNativeTopBar() {
  // onSwitcherChanged is taken out of the spread, so users of the bar change slides through
  // selectSlide, which scrolls first.
  const { onSwitcherChanged, ...switcher } = useSwitcherOptionsPresentation()
  const { isTitleShown, isReadyToShowTitle, isTransitioning } = useTopBarTitleTransition(switcher)
  const { scrollToTop } = useTopBarTitleTransitionOnScroll({ isReadyToShowTitle })
  const isFixedContent = useIsContentFixedState()
  const isFixedContentExists = useIsFixedContentExists(switcher.activeSlideId)

  async function selectSlide(id: HeadlineSlideName): Promise<void> {
    // The slide changes after the scroll has finished; if scrolling fails, the slide stays as it
    // is.
    await scrollToTop()
    onSwitcherChanged(id)
  }

  // During a transition isTitlePresent and isInnerPresent are both false, so the two never show
  // together. Outside it exactly one is true.
  return {
    ...switcher,
    ...useTopBarData(),
    ...useTopBarButtons(),
    ...useStatusPanelVisibility({ doShowWidgetSwitcher: switcher.doShowWidgetSwitcher, canShowKickoffDate: true }),
    selectSlide,
    isTransitioning,
    isTitlePresent: computed(() => isTitleShown.value && !isTransitioning.value),
    isInnerPresent: computed(() => !isTitleShown.value && !isTransitioning.value),
    /** With nothing pinned under it, the bar is the lower edge of the coloured block. */
    isRounded: computed(() => isFixedContent.value && !isFixedContentExists.value),
  }
}
