/*
 * Tells from an event's status whether it is closed or suspended, and gives the text that goes
 * with it.
 */
import { computed } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import {
  useIsSportlineEventClosed,
  useIsSportlineEventSuspended,
} from '@/sportline/data/model/accessors/eventAccessors'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useI18n } from '@/stores/i18n/useI18n'

/** An open event has a label too: the caller decides when to show it. */
export function useSportlineEventSuspendedLabel(sportEvent: OptionalSource<Pick<SportEvent, 'status'>>) {
  const { $t } = useI18n()
  // The label depends on this flag alone: an event that is not closed gets the pause text, whether
  // or not it is suspended.
  const isClosed = useIsSportlineEventClosed(sportEvent)

  return {
    isSportlineEventClosed: isClosed,
    isSportlineEventSuspended: useIsSportlineEventSuspended(sportEvent),
    suspendedLabel: computed(() => (isClosed.value ? $t('JSP_SPORT_EVENT_FINISHED') : $t('JSP_SPORT_EVENT_PAUSE'))),
  }
}
