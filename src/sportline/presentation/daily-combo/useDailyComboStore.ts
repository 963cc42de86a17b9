/*
 * Holds the daily combos and the site settings for drawing them. The first load, the periodic sync
 * and a change of the odds format all go through requestDailyCombo(), whose guard keeps an
 * overtaken answer from replacing a newer one. The sync starts suspended, so the user of the store
 * has to resume it and pause it again.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useIsAmericanOdds } from '@/sportline/data/settings/useOddsSettings'
import { BetlineFlag } from '@/sportline/data/wire/betline'
import type { DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSyncState } from '@/stores/sync/useSyncState'

const DEFAULT_UPDATE_INTERVAL = 30_000

/** The ready-made accumulators that the operator offers for the day. */
export const useDailyComboStore = defineStore('daily-combo', () => {
  const siteConfig = useSiteConfigStore()
  const i18n = useI18nStore()
  const api = useSportlineApiService()
  const { isAmericanOdds } = useIsAmericanOdds()

  // The ref is shallow: a changed list has to be assigned as a whole, as a change within a combo
  // would trigger nothing.
  const dailyComboItems = shallowRef<DailyComboSlipResponse[]>([])
  const isReady = ref(false)
  const isDailyComboEnabled = computed(() => !!siteConfig.sportLineBlock?.dailyComboEnabled)
  const unlessOvertaken = createOvertakingGuard()

  async function requestDailyCombo(silent = false): Promise<void> {
    // A disabled feature resolves without touching the list, so initialRequest() still reports
    // ready.
    if (!isDailyComboEnabled.value) return
    const flags = isAmericanOdds.value ? [BetlineFlag.AmericanOddsType] : undefined
    const answer = await unlessOvertaken(api.loadDailyCombo({ locale: i18n.locale, silent, flags }))
    // An answer that the guard withheld is skipped, and the shown list stays.
    if (answer) dailyComboItems.value = reuseUnchanged(dailyComboItems.value, answer.dailyComboInfo)
  }

  async function initialRequest(): Promise<void> {
    await requestDailyCombo()
    // Reached only if the request did not reject, so a failed first load leaves the store not
    // ready.
    isReady.value = true
  }

  // The interval is a getter, so it reads the current site setting; the default applies only while
  // that is null or undefined.
  const { pauseSyncState, resumeSyncState } = useSyncState(
    requestDailyCombo,
    () => siteConfig.sportLineBlock?.dailyComboUpdateInterval ?? DEFAULT_UPDATE_INTERVAL,
    // It runs while the view is shown.
    { suspendedByDefault: true },
  )
  // The server writes out the odds.
  watch(isAmericanOdds, () => {
    // With an empty list there are no odds to rewrite, and the next request reads the new format
    // anyway.
    if (dailyComboItems.value.length > 0) void requestDailyCombo(true)
  })

  return {
    dailyComboItems,
    isReady,
    isDailyComboEnabled,
    isWinBoost: computed(() => !!siteConfig.slipBlock?.accumulatorBoostIsWinBoost),
    isSliderDotsV2Enabled: computed(() => !!siteConfig.isBannersSliderDotsV2Enabled),
    maxSliderDotsCount: computed(() => siteConfig.bannerSliderDotsCount),
    requestDailyCombo,
    initialRequest,
    pauseSyncState,
    resumeSyncState,
  }
})
