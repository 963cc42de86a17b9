import { computed } from 'vue'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { useIsAmericanOdds } from '@/sportline/data/settings/useOddsSettings'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useProvideGtmSourceLabel } from '@/sportline/presentation/analytics/sourceLabels'
import { useLiveMatchProgress } from '@/sportline/presentation/live-status/useLiveMatchProgress'
import { parseBannerEvent } from './bannerEvent'
import { useSportBannersStore } from './useSportBannersStore'

export interface SportEventInfoProps {
  /** The banner's public id. */
  bannerId: string
  /** The id of its group. */
  groupId: string
  /** Its slide is the shown one. */
  isActive?: boolean
}

/** The event of a banner, refreshed for as long as the banner is shown. */
export function useSportEventInfo(props: SportEventInfoProps) {
  const store = useSportBannersStore()
  const settings = useSportlineSettingsStore()
  const { isAmericanOdds } = useIsAmericanOdds()
  useProvideGtmSourceLabel(BetAddLabel.PROMO_BANNER)

  const event = computed(() => store.findBannerEvent(props))
  const sportlineEvent = computed(
    () => event.value && parseBannerEvent(event.value, settings.parseSportlineSettings, isAmericanOdds.value),
  )
  const { matchProgress } = useLiveMatchProgress({ sportEvent: sportlineEvent })

  /** The same banner can be shown by another block, which this one must not stop. */
  let shownId: string | undefined
  function release(): void {
    if (shownId) store.deactivateSlide(shownId)
    shownId = undefined
  }

  watchWhenActive(
    () => (props.isActive ? props.bannerId : undefined),
    (bannerId) => {
      release()
      shownId = bannerId
      if (bannerId) store.activateSlide(bannerId, props.groupId)
    },
    { immediate: true },
  )
  onComponentDeactivated(release)

  return { sportlineEvent, matchProgress, market: computed(() => sportlineEvent.value?.markets[0]) }
}
