/*
 * Gives the date and time texts of a kick-off, following a clock so that "today" and "tomorrow"
 * change with the day. The usual texts are always prepared, and a full date replaces only the
 * date, never the time. `useSportlineEventDateTime` does the same for an event, after taking the
 * kick-off from it.
 */
import { computed, toValue } from 'vue'
import { useMinuteClock } from '@/kernel/countdown/useServerClock'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useSafeSportlineEventKickoff } from '@/sportline/data/model/accessors/eventAccessors'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { useEventCardPrematchDateTime } from './kickoffTexts'

interface KickoffDateOptions {
  /** With the long month name and the year. */
  isFullDate?: OptionalSource<boolean>
  /** Holds over `isFullDate`. */
  datePattern?: OptionalSource<string>
}

/** Written as in the lists, unless the options ask for another date. */
export function useKickoffLocalization(
  kickoff: OptionalSource<number>,
  { isFullDate, datePattern }: KickoffDateOptions = {},
) {
  const usual = useEventCardPrematchDateTime({ kickoff, now: useMinuteClock() })
  // A pattern alone is enough to get the full date, without `isFullDate`. A missing or zero
  // kick-off goes to the usual date, which is then empty.
  const date = computed(() => {
    const timestamp = toValue(kickoff)
    // A blank pattern counts as none, so `isFullDate` still decides.
    const pattern = toValue(datePattern) || undefined
    return timestamp && (pattern || toValue(isFullDate))
      ? useDateLocalizers().toFullLocaleDate(timestamp, pattern)
      : usual.date.value
  })
  return { date, time: usual.time }
}

export function useSportlineEventDateTime({
  sportlineEvent,
  ...options
}: KickoffDateOptions & { sportlineEvent: OptionalSource<Pick<SportEvent, 'kickoff'>> }) {
  const kickoff = useSafeSportlineEventKickoff(sportlineEvent)
  return { kickoff, ...useKickoffLocalization(kickoff, options) }
}
