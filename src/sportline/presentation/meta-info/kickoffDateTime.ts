import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useSafeSportlineEventKickoff } from '@/sportline/data/model/accessors/eventAccessors'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { DAY_AND_MONTH, formatKickoffTime } from './kickoffTexts'

interface KickoffDateOptions {
  /** With the long month name and the year. */
  isFullDate?: OptionalSource<boolean>
  /** Holds over `isFullDate`. */
  datePattern?: OptionalSource<string>
}

export function useKickoffLocalization(
  kickoff: OptionalSource<number>,
  { isFullDate, datePattern }: KickoffDateOptions = {},
) {
  const date = computed(() => {
    const timestamp = toValue(kickoff)
    if (!timestamp) return ''
    const { toFullLocaleDate, toShortLocaleDate } = useDateLocalizers()
    const pattern = toValue(datePattern) || undefined
    return pattern || toValue(isFullDate)
      ? toFullLocaleDate(timestamp, pattern)
      : toShortLocaleDate(timestamp, DAY_AND_MONTH)
  })
  return { date, time: computed(() => formatKickoffTime(toValue(kickoff))) }
}

export function useSportlineEventDateTime({
  sportlineEvent,
  ...options
}: KickoffDateOptions & { sportlineEvent: OptionalSource<Pick<SportEvent, 'kickoff'>> }) {
  const kickoff = useSafeSportlineEventKickoff(sportlineEvent)
  return { kickoff, ...useKickoffLocalization(kickoff, options) }
}
