import { computed, toValue } from 'vue'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCountdownDateTimeLabels } from './useCountdownDateTimeLabels'

/** The countdown to a kick-off. It runs a timer, so call it only in a component that shows the countdown. */
export function useSportlinePrematchMetaInfo({
  kickoff,
  doUseShortLabels,
}: {
  kickoff: OptionalSource<number>
  doUseShortLabels?: boolean
}) {
  const { $t } = useI18n()
  const { startsInLabel } = useCountdownDateTimeLabels({
    toTimestamp: () => toValue(kickoff) ?? 0,
    fromTimestamp: useServerClock(),
  })
  const willComeKey = doUseShortLabels ? 'TOVU_EVENT_WILL_COME_IN_SHORT' : 'TOVU_EVENT_WILL_COME_IN'

  return { willComeLabel: computed(() => $t(willComeKey, { time: '' }).trim()), startsInLabel }
}
