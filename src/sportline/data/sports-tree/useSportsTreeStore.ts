import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { BackgroundUpdateStopwatch } from '@/kernel/background-updates/BackgroundUpdateStopwatch'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { SportsListAdapter } from '@/sportline/data/factories/SportsListAdapter'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import { getDueAge } from '@/sportline/data/polling/getDueAge'
import { useCountSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { GetCountersResponse, GetSportsResponse } from '@/sportline/data/wire/envelopes'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

/**
 * The whole catalogue with its counts, one copy for all readers. It does not poll: each reader asks for a reload with
 * its own interval, so the tree is fetched as often as the most demanding of them needs it.
 */
export const useSportsTreeStore = defineStore('sportline-sports-tree', () => {
  const api = useSportlineApiService()
  const parseSettings = useParseSportlineSettingsRef()
  const { timeout: zeroMarginUpdateInterval } = useCountSportlineUpdateTimeout()

  const tree = shallowRef<GetSportsResponse | null>(null)
  const counters = shallowRef<GetCountersResponse | null>(null)
  const extraSports = shallowRef<readonly SportsTreeSportElement[]>([])
  /** Tells readers to stop waiting for the tree. */
  const isLoadingErrorOccurred = ref(false)

  const treeSports = computed(() => tree.value && new SportsListAdapter(tree.value, parseSettings.value).getSports())

  const fullSportsList = computed((): readonly SportsTreeSportElement[] | null => {
    const sports = treeSports.value
    // An extra sport joins the tree itself as soon as it has events.
    const isMissing = (extra: SportsTreeSportElement) => !sports?.some(({ sport }) => sport.id === extra.sport.id)
    return sports && [...sports, ...extraSports.value.filter(isMissing)]
  })

  const hasZeroMargin = computed(
    () =>
      !!counters.value?.zeroMarginMarkets ||
      !!treeSports.value?.some(({ regions }) =>
        regions.some(({ leagues }) => leagues.some(({ league }) => league.hasZeroMargin)),
      ),
  )

  const lastUpdate = new BackgroundUpdateStopwatch({ fullSportsList: loadTree, counters: loadCounters })

  async function loadTree({ silent }: SilentInput): Promise<void> {
    try {
      const answer = await api.loadFullSportsTree({ silent })
      tree.value = reuseUnchanged(tree.value, answer)
      isLoadingErrorOccurred.value = false
      lastUpdate.update('fullSportsList')
    } catch (error) {
      isLoadingErrorOccurred.value = true
      throw error
    }
  }

  async function loadCounters({ silent }: SilentInput): Promise<void> {
    counters.value = await api.loadCounters({ silent })
    lastUpdate.update('counters')
  }

  /** Loads the tree unless it is younger than `invalidateAfterInterval` milliseconds. */
  async function reloadFullSportsList({
    silent,
    invalidateAfterInterval,
  }: SilentInput & { invalidateAfterInterval: number }): Promise<void> {
    await lastUpdate.callSyncAction('fullSportsList', getDueAge(invalidateAfterInterval), { silent })
  }

  async function reloadZeroMarginCounters({ silent }: SilentInput = {}): Promise<void> {
    await lastUpdate.callSyncAction('counters', getDueAge(zeroMarginUpdateInterval.value), { silent })
  }

  /** For the page of a sport that the tree lacks. It takes the place of the one loaded before. */
  async function loadSportBySportFamily(family: string): Promise<void> {
    const sport = await api.loadSport({ id: family })
    extraSports.value = new SportsListAdapter([{ ...sport, regions: [] }]).getSports()
  }

  return {
    fullSportsList,
    hasZeroMargin,
    isLoaded: computed(() => tree.value !== null),
    isLoadingErrorOccurred,
    isCountersLoaded: computed(() => counters.value !== null),
    zeroMarginUpdateInterval,
    reloadFullSportsList,
    reloadZeroMarginCounters,
    loadSportBySportFamily,
  }
})
