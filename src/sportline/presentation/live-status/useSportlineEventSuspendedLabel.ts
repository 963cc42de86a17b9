import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { isSportlineEventSuspended, type SportEvent } from '@/sportline/data/model/sportEvent'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import { useI18n } from '@/stores/i18n/useI18n'

/** An open event has a label too: the caller decides when to show it. */
export function useSportlineEventSuspendedLabel(sportEvent: OptionalSource<Pick<SportEvent, 'status'>>) {
  const { $t } = useI18n()
  const isClosed = computed(() => toValue(sportEvent)?.status === SportlineStatus.Closed)

  return {
    isSportlineEventClosed: isClosed,
    isSportlineEventSuspended: computed(() => isSportlineEventSuspended(toValue(sportEvent))),
    suspendedLabel: computed(() => (isClosed.value ? $t('JSP_SPORT_EVENT_FINISHED') : $t('JSP_SPORT_EVENT_PAUSE'))),
  }
}
