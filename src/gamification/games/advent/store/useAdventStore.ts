/*
 * Joins the festival's dates, its packs and its counters into one Pinia store and decides when
 * they are loaded. The dates come before the packs, because they tell whether the festival has
 * begun, and packs are fetched just for a logged-in customer. A login or logout empties the state
 * and asks for the dates again, and the full load follows if packs are now due. A change of the
 * campaign id or of the action URL refetches only the part that depends on it.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { CategoryType } from '@/api/enums/promotions'
import { useAdventAvailabilityStore } from '@/gamification/games/advent/entry/useAdventAvailabilityStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useAdventPacks } from './useAdventPacks'
import { useCampaignCounters } from './useCampaignCounters'
import { useFestivalDates } from './useFestivalDates'

/** The festival: its dates, its days, today's prizes and the mini-game's counters. It loads when it is created. */
export const useAdventStore = defineStore('advent', () => {
  const siteConfig = useSiteConfigStore()
  const availability = useAdventAvailabilityStore()
  const promotions = usePromotionsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const dates = useFestivalDates()
  const { expectCounters, ...counters } = useCampaignCounters()
  const { forgetDays, preloadPacks, ...packs } = useAdventPacks(expectCounters)

  // isBeforeStart is false until the dates have arrived, so the answer means something only once
  // setFestivalDate has settled.
  const hasPacks = () => isLoggedIn.value && !dates.isBeforeStart.value

  // Counted, because the loads nest and overlap: the page must not show between two of them.
  const runningLoads = ref(0)

  async function whileLoading(load: () => Promise<void>) {
    // After a login the count runs 1 (followLogin), 2 (clearAdventState), 1, 2 (loadAtStart), 1,
    // 0, so isActionDataLoading stays true throughout.
    runningLoads.value += 1
    try {
      await load()
    } finally {
      runningLoads.value -= 1
    }
  }

  async function loadAtStart() {
    if (!siteConfig.isAdventCalendarEnabled) return
    await whileLoading(async () => {
      if (isLoggedIn.value) preloadPacks()
      // The list has a catch of its own, so its failure does not keep the packs from loading; a
      // rejection of setFestivalDate does.
      const list = promotions.fetchPromotions({ categoryType: CategoryType.ALL }).catch(reportQuietly)
      await Promise.all([list, dates.setFestivalDate()])
      if (hasPacks()) await packs.fetchPacks()
    })
  }

  function clearAdventState() {
    forgetDays()
    counters.campaignCounters.value = []
    dates.isPromotionUnavailable.value = false
    return whileLoading(dates.setFestivalDate)
  }

  async function followLogin() {
    await clearAdventState()
    // Asked with the new dates: the festival may have started while the customer was logging in.
    if (hasPacks()) {
      dates.festivalDate.value = 0
      await loadAtStart()
    } else {
      dates.isPromotionUnavailable.value = false
    }
  }

  watch(isLoggedIn, () => whileLoading(followLogin).catch(reportQuietly))
  watch(
    () => siteConfig.festivalCampaignId,
    () => (hasPacks() ? packs.fetchPacks() : (dates.isPromotionUnavailable.value = false)),
  )
  watch(
    () => siteConfig.festivalActionUrl,
    () => dates.setFestivalDate().catch(reportQuietly),
  )
  loadAtStart().catch(reportQuietly)

  return {
    ...dates,
    ...counters,
    ...packs,
    isLoggedIn: computed(() => isLoggedIn.value),
    isActionDataLoading: computed(() => runningLoads.value > 0),
    isFestivalUnavailable: computed(() => dates.isPromotionUnavailable.value || availability.isPacksUnavailable),
    clearAdventState,
  }
})
