/*
 * Decides whether the event page shows a status panel and what it says. Both answers are computed
 * from the event held in the details store but come from separate composables, so a caller uses
 * one to show the panel and the other to fill it. The text is a finished notice, a kickoff time
 * with the date beneath it, or empty strings while an event is running.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { isLiveSportlineEvent } from '@/sportline/data/model/sportEvent'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import { useSportEventDetailsDatePatternSetting } from '@/sportline/data/settings/settingAccessors'
import { useHasPostMatchStatisticRef } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { useSportlineEventDateTime } from '@/sportline/presentation/meta-info/kickoffDateTime'
import { useI18n } from '@/stores/i18n/useI18n'

/** True for an event that is gone too. */
export function useIsSportEventClosed() {
  const store = useSportlineEventDetailsStore()
  return computed(() => {
    const event = store.sportEventDetails
    // Waits for the store's ready flag, so an event that has not arrived yet does not count as
    // closed.
    return store.isReadyToDisplayContent && (!event || event.status === SportlineStatus.Closed)
  })
}

export function useStatusPanelVisibility({
  doShowWidgetSwitcher,
  canShowKickoffDate = false,
}: {
  doShowWidgetSwitcher: MaybeRefOrGetter<boolean>
  canShowKickoffDate?: boolean
}) {
  const store = useSportlineEventDetailsStore()
  const isClosed = useIsSportEventClosed()
  const hasPostMatchStatistic = useHasPostMatchStatisticRef()

  const doShowStatusPanel = computed(() => {
    // With no event left, post-match statistics alone decide. This must come first because the
    // checks below need an event.
    if (!store.sportEventDetails) return hasPostMatchStatistic.value
    if (isLiveSportlineEvent(store.sportEventDetails)) return isClosed.value
    // Reached when the event is not live; by default the kickoff date is not allowed, which keeps
    // the panel hidden.
    return canShowKickoffDate && !toValue(doShowWidgetSwitcher)
  })

  return { doShowStatusPanel }
}

export function useStatusPanel() {
  const { $t } = useI18n()
  const store = useSportlineEventDetailsStore()
  const isClosed = useIsSportEventClosed()
  const { date, time } = useSportlineEventDateTime({
    sportlineEvent: () => store.sportEventDetails,
    datePattern: useSportEventDetailsDatePatternSetting(),
  })

  // A missing event counts at once here, without the ready flag, which also spares the live check
  // below from running without an event.
  const isFinished = computed(() => isClosed.value || !store.sportEventDetails)
  const isComing = computed(() => !isFinished.value && !isLiveSportlineEvent(store.sportEventDetails))

  return {
    text: computed(() => {
      if (isFinished.value) return $t('TOVU_SPORT_EVENT_FINISHED')
      return isComing.value ? time.value : ''
    }),
    subText: computed(() => (isComing.value ? date.value : '')),
  }
}
