/*
 * Shows a dialog when the customer's play time has ended, and leaves fullscreen mode for it. The
 * watcher and the dialog both follow the first entry of the same due list, so a newer reminder
 * takes over the dialog's id and figures. Closing settles all waiting reminders together and loads
 * the responsible gambling store again.
 */
import { watch } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import { isNumber } from '@/kernel/guards/guards'
import { useNotificationDialog } from '@/notifications/dialogs/useNotificationDialog'
import type { NotificationOfType } from '@/notifications/front/heldNotification'
import { useDueNotifications } from '@/notifications/front/useDueNotifications'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useResponsibleGamblingStoreV2 } from '@/responsible-gambling/useResponsibleGamblingStoreV2'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

type Reminder = NotificationOfType<FrontNotificationType.PLAY_TIME_ENDED>

/** One dialog for all the reminders that wait, with the figures of the newest. */
export function usePlayTimeReminder(): void {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const front = useFrontNotificationsStore()
  const fullscreen = useAppFullscreenStore()
  const store = useResponsibleGamblingStoreV2()
  const due = useDueNotifications(FrontNotificationType.PLAY_TIME_ENDED)

  /** One that came by a poll has no figures. */
  function describe({ hours, minutes, overallProfit, currency }: Reminder): string {
    // The text grows by what the reminder holds: with neither times nor a result it is this one
    // line.
    const lines = [$t('TOVU_RG_TIME_ENDED_TEXT')]
    // Tests for a number and not for truth, so 0 hours and 45 minutes is still reported. Both
    // parts are needed for the line.
    if (isNumber(hours) && isNumber(minutes)) {
      const time = $t('TOVU_RG_TIME_LENGTH', { hours: String(hours), minutes: String(minutes) })
      lines.push($t('TOVU_RG_TIME_ENDED_PLAYED', { time }))
    }
    if (isNumber(overallProfit)) {
      // Only a code of three capitals is passed on: `EUR` is, while `eur` or an empty string
      // leaves the formatter without a currency option.
      const amount = formatMoney(overallProfit, currency && /^[A-Z]{3}$/.test(currency) ? { currency } : {})
      lines.push($t('TOVU_RG_TIME_ENDED_RESULT', { amount }))
    }
    return lines.join('<br>')
  }

  // Watches the id and not the list, so it acts again only when another reminder becomes the
  // newest. It also runs at once, for a reminder that was already waiting.
  watch(
    () => due.value[0]?.id,
    (id) => id && fullscreen.isAppInFullscreenMode && fullscreen.exitFromFullscreen(),
    { immediate: true },
  )

  useNotificationDialog(() => {
    const [newest] = due.value
    return (
      newest && {
        id: newest.id,
        title: $t('TOVU_RG_TIME_ENDED_TITLE'),
        options: { iconName: CommonIconName.TIMER, confirmMessage: describe(newest) },
        // The list is read when the dialog closes, so reminders that arrived while it was open are
        // marked too. Marking just the newest would bring up the next older one.
        onClose: () => Promise.all([...due.value.map(front.markAsRead), store.init()]),
      }
    )
  })
}
