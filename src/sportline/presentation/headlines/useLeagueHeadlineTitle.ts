/*
 * Chooses the two texts of a league headline. Without the filter flag they are the league's and
 * the region's names. With it the title is built from the filter, and the region is undefined.
 * Both are computed, so they follow the sources and the translations they read.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { League, Region } from '@/sportline/data/model/catalog'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { useI18n } from '@/stores/i18n/useI18n'

/**
 * Partial on purpose: a period that is not listed gets the general title in getFilterTitle, and
 * CUSTOM is handled there with its dates.
 */
const PERIOD_KEYS: Partial<Record<Period, string>> = {
  [Period.ONEHOUR]: 'TOVU_SPORTS_QUICKFILTERS_1H_FULL',
  [Period.TWOHOURS]: 'TOVU_SPORTS_QUICKFILTERS_2H_FULL',
  [Period.THREEHOURS]: 'TOVU_SPORTS_QUICKFILTERS_3H_FULL',
  [Period.SIXHOURS]: 'TOVU_SPORTS_QUICKFILTERS_6H_FULL',
  [Period.TWELVEHOURS]: 'TOVU_SPORTS_QUICKFILTERS_12H_FULL',
  [Period.TWENTYFOURHOURS]: 'TOVU_SPORTS_QUICKFILTERS_24H_FULL',
  [Period.TODAY]: 'TOVU_SPORTS_QUICKFILTERS_TODAY_FULL',
  [Period.TOMORROW]: 'TOVU_SPORTS_QUICKFILTERS_TOMORROW_FULL',
}

/** The league and its region, or in a filtered list the filter that picked the events. */
export function useLeagueHeadlineTitle({
  doUseFilter,
  league,
  region,
  filter,
}: {
  doUseFilter: OptionalSource<boolean>
  league: OptionalSource<Pick<League, 'name'>>
  region: OptionalSource<Pick<Region, 'name'>>
  filter: OptionalSource<SportDateTimeFilter>
}) {
  const { $t } = useI18n()
  // Taken once, so that a missing date does not drift each time the title is computed.
  const createdAt = Date.now()
  // Only null or undefined falls back; a timestamp of 0 is kept as a real date.
  const formatDate = (timestamp?: number | null) => useDateLocalizers().toFullLocaleDate(timestamp ?? createdAt)

  function getFilterTitle(): string {
    const { sportlineType, activeKickoffPeriod: period, customDateFrom, customDateTo } = toValue(filter) ?? {}
    // The order of the checks matters: Live is tested before the period, so a live filter that
    // also carries a period is still titled as live. A missing filter passes this line and ends at
    // the coming events.
    if (sportlineType === SportlineType.Live) return $t('TOVU_LIVE_SPORTLINE')
    if (!period) return $t('TOVU_COMING_EVENTS')
    if (period !== Period.CUSTOM) return $t(PERIOD_KEYS[period] ?? 'TOVU_SPORTS_QUICKFILTERS_OTHER_FULL')
    return $t('TOVU_SPORTS_QUICKFILTERS_CALENDER_FULL', {
      from: formatDate(customDateFrom),
      to: formatDate(customDateTo),
    })
  }

  return {
    leagueTitle: computed(() => (toValue(doUseFilter) ? getFilterTitle() : (toValue(league)?.name ?? ''))),
    regionTitle: computed(() => (toValue(doUseFilter) ? undefined : toValue(region)?.name)),
  }
}
