/*
 * Decides which view the advent page shows and gathers what the views need. The festival's moments
 * come from the store with the overrides on top, and the view state, the intro and the end-of-day
 * watch are derived from them. When a countdown runs out, the intro or the watch starts a chain of
 * refreshes, which goes on until the moment it reads has changed. The prizes and the terms have
 * their own loading flags, apart from the view state.
 */
import { computed, ref, watch } from 'vue'
import { useAdventMapAssets } from '@/gamification/games/advent/assets/useAdventMapAssets'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { useAdventMapAnalytics } from '@/gamification/games/advent/view/useAdventMapAnalytics'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { AdventMapViewState } from './AdventMapViewState'
import { useAdventMapDevOverride } from './useAdventMapDevOverride'
import { useAdventMapTerms } from './useAdventMapTerms'
import { useFestivalRefresh } from './useFestivalRefresh'

/** The store's view of the festival, with the developer's overrides laid over it. */
function useFestival() {
  const store = useAdventStore()
  const siteConfig = useSiteConfigStore()
  const override = useAdventMapDevOverride()
  // A forced date also switches off the end, the ended state and the check of the site's
  // configuration, as these would describe the real festival and not the forced one.
  const isDateForced = computed(() => override.value.forcedFestivalDate !== undefined)
  const isBeforeStart = computed(() => override.value.forcedIsBeforeStart ?? store.isBeforeStart)

  return {
    override,
    isBeforeStart,
    moment: computed(() => override.value.forcedFestivalDate ?? store.festivalDate),
    end: computed(() => (isDateForced.value ? 0 : store.festivalEndDate)),
    dayEnd: computed(() => (override.value.forcedPacks ? 0 : (store.activePack?.closedAt ?? 0))),
    isEnded: computed(() => !isDateForced.value && !isBeforeStart.value && store.isFestivalEnded),
    isUnavailable: computed(
      () => store.isFestivalUnavailable || (!isDateForced.value && !siteConfig.festivalActionUrl),
    ),
  }
}

/**
 * Takes the refresh from the caller, so that the intro and the end-of-day watch share one chain of
 * retries.
 */
function useIntro(festival: ReturnType<typeof useFestival>, refreshUntilChanged: (readMoment: () => number) => void) {
  const { moment, end, isBeforeStart, isEnded, isUnavailable } = festival
  const store = useAdventStore()
  const { $t } = useI18n()
  const { pushLoginClick, pushSupportClick } = useAdventMapAnalytics()
  const { openLogin, openSupport } = useLandingButtonsClickHandlers()

  /** The moment whose countdown has run out, until the server names the next one. */
  const passedMoment = ref(0)
  // The moments are compared by value, so nothing has to be reset: if 100 has passed, this is true
  // while `moment` is 100 and turns false once the server names 200.
  const isCountdownOver = computed(() => moment.value > 0 && passedMoment.value === moment.value)
  // The start has passed on the page's countdown, while the store still says that it lies ahead.
  const isStartOver = computed(() => isBeforeStart.value && isCountdownOver.value && end.value > 0)
  const isRefused = computed(() => store.isLoggedIn && isUnavailable.value)

  const cta = computed(() => {
    // This comes first, so a guest is offered the login even when the festival is unavailable. A
    // logged-in customer gets a button only when refused.
    if (!store.isLoggedIn) return { label: $t('TOVU_LANDING_ADVENT_LOGIN'), report: pushLoginClick, open: openLogin }
    if (!isRefused.value) return undefined
    return { label: $t('TOVU_LANDING_ADVENT_CONTACT_SUPPORT'), report: pushSupportClick, open: openSupport }
  })

  return {
    introTimestamp: computed(() => {
      // The countdown goes straight on to the end, without waiting for the server to confirm the
      // start.
      if (isStartOver.value) return end.value
      // 0 means that there is nothing to count down to: the festival has ended, or the current
      // moment has passed and the next is not known yet.
      return isEnded.value || (!isBeforeStart.value && isCountdownOver.value) ? 0 : moment.value
    }),
    introTimerLabel: computed(() =>
      isBeforeStart.value && !isStartOver.value
        ? $t('TOVU_LANDING_ADVENT_MAP_INTRO_TIMER_BEFORE_START')
        : $t('TOVU_LANDING_ADVENT_MAP_INTRO_TIMER_BEFORE_END'),
    ),
    introDescription: computed(() =>
      isRefused.value
        ? $t('TOVU_LANDING_ADVENT_STUB_UNAVAILABLE_TEXT')
        : $t('TOVU_LANDING_ADVENT_MAP_INTRO_DESCRIPTION'),
    ),
    introCtaLabel: computed(() => cta.value?.label),

    onIntroCtaClick() {
      cta.value?.report()
      return cta.value?.open()
    },

    onTimerEnd() {
      // Another report of the same end must not start the chain of retries afresh.
      if (passedMoment.value === moment.value) return
      passedMoment.value = moment.value
      // The moment is passed as a function because it is read again after each refresh.
      refreshUntilChanged(() => moment.value)
    },
  }
}

function useTodaysPrizes() {
  const store = useAdventStore()
  const isPrizesLoading = ref(false)
  // A window that is closed and opened again has two loads under way, and only the latest may
  // clear the flag.
  const openings = createLatestGuard()

  async function onPrizeModalOpened() {
    const isLatest = openings.start()
    const isCalculated = store.activePack?.calculated
    // Prizes that are already drawn and loaded stay in view while they are fetched again.
    isPrizesLoading.value = !isCalculated || !store.rewards?.length
    // The draw has to end before the fetch, or the answer could come without its prizes.
    if (!isCalculated) await store.calculatePack()
    await store.fetchPack()
    if (isLatest()) isPrizesLoading.value = false
  }

  async function onPrizeModalClosed() {
    // Read before the fetch, which may put another day in its place.
    const day = store.activePack?.dayNumber
    await store.fetchAllPacks()
    // The new day can come before the page's clock has seen the old one end, and must not keep its prizes.
    if (store.activePack?.dayNumber !== day) await store.fetchPack()
  }

  return { isPrizesLoading, onPrizeModalOpened, onPrizeModalClosed }
}

export function useAdventMapRoutePage() {
  const store = useAdventStore()
  const festival = useFestival()
  const { override, dayEnd } = festival
  const { mapAssets } = useAdventMapAssets()
  const now = useServerClock()
  const { isRefreshing, refresh, refreshUntilChanged } = useFestivalRefresh(() => festival.isEnded.value)
  // The prefetch is kept out of the returned terms, as the watch below is what calls it.
  const { prefetchPromotionTerms, ...terms } = useAdventMapTerms()

  // The order matters: a forced view wins over everything, and the intro is chosen before the
  // packs are looked at, since a guest or an early visitor may have none.
  const viewState = computed(() => {
    if (override.value.forcedViewState) return override.value.forcedViewState
    if (store.isActionDataLoading) return AdventMapViewState.LOADING
    if (!store.isLoggedIn || festival.isBeforeStart.value || festival.isUnavailable.value)
      return AdventMapViewState.INTRO
    // A refresh hides the map only while there are no days to show. If it ends without them the
    // map comes up all the same, and `isMapFailed` is then true.
    return isRefreshing.value && !store.isPacksLoaded ? AdventMapViewState.LOADING : AdventMapViewState.MAP
  })
  const isMap = computed(() => viewState.value === AdventMapViewState.MAP)

  // It runs at once too, as the map may already be the view at setup. Coming back to the map is
  // harmless, because terms that are loaded or on their way are not prefetched again.
  watch(isMap, (isShown) => isShown && prefetchPromotionTerms(), { immediate: true })

  // Leaving the map and coming back turns the watched condition false and true again for the same
  // day. This remembers the end already dealt with, so that no second chain starts for it.
  let handledDayEnd = 0
  watch(
    () => isMap.value && dayEnd.value > 0 && now.value >= dayEnd.value,
    (isDayOver) => {
      if (!isDayOver || handledDayEnd === dayEnd.value) return
      handledDayEnd = dayEnd.value
      refreshUntilChanged(() => dayEnd.value)
    },
  )

  return {
    ...useIntro(festival, refreshUntilChanged),
    ...useTodaysPrizes(),
    ...terms,
    viewState,
    packs: computed(() => override.value.forcedPacks ?? store.allPacks),
    isFestivalEnded: festival.isEnded,
    isGameFast: computed(() => !!override.value.isGameFast),
    isMapFailed: computed(() => isMap.value && !override.value.forcedPacks && !store.isPacksLoaded),
    paletteStyle: computed(() => {
      const { palette } = mapAssets.value
      return (
        palette && {
          '--advent-map-background': palette.background,
          '--advent-map-map-background': palette.mapBackground,
        }
      )
    }),
    refresh,
    onHomeClick: useLandingButtonsClickHandlers().goToSlots,
  }
}
