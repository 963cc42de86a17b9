/*
 * Shows the first due bonus offer as a queued snack bar, with a text that counts down to the end
 * of the offer. The getter reads the due offers, the clock and `canShow`, and describes the bar
 * afresh from them each time it runs. Accepting marks the offer as read and clicked and goes to
 * the promotion, while cancelling only marks it as read.
 */
import { FrontNotificationType } from '@/api/enums/notifications'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { SECOND_MS } from '@/kernel/time/durations'
import { getTimerString } from '@/kernel/time/getTimerString'
import { getPromotionLocation } from '@/notifications/front/getPromotionLocation'
import { useDueNotifications } from '@/notifications/front/useDueNotifications'
import { useFomoBonusNotification } from '@/notifications/front/useFomoBonusNotification'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useQueuedSnackbar } from '@/stores/snackbars/useQueuedSnackbar'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

/** The snack bar of a bonus that is about to go, with its countdown. */
export function useFomoSnackbar(canShow: () => boolean): void {
  const { $t } = useI18n()
  const router = useAppRouter()
  const front = useFrontNotificationsStore()
  const due = useDueNotifications(FrontNotificationType.FOMO_BONUS_CREATED)
  const { now } = useFomoBonusNotification()

  function describeTimeLeft(end: number): string {
    // Rounds up, so 1,200 ms left gives 2 seconds and zero appears only when the end has come. An
    // end that has passed stays at 0 instead of going negative.
    const time = getTimerString(Math.max(0, Math.ceil((end - now.value) / SECOND_MS)))
    // A timer's role keeps a screen reader from saying every second.
    return `<b role="timer">${$t('TOVU_FOMO_TIME_LEFT', { time })}</b>`
  }

  useQueuedSnackbar(() => {
    const [offer] = due.value
    // `canShow` is asked only when there is an offer; returning undefined means no bar.
    if (!offer || !canShow()) return undefined
    const { id, availableBefore } = offer
    // Without a location the bar gets no accept button, as there would be nowhere to go.
    const location = getPromotionLocation(offer)

    function openOffer() {
      // Neither request is awaited, so a slow server does not hold up the navigation.
      void front.markAsRead({ id })
      void front.markAsClickedQuietly({ id })
      return location && router.push(location)
    }

    // The id depends on the offer alone, so it stays the same while the countdown changes the
    // text. An offer without an end keeps just its message, since empty parts are filtered out
    // before joining.
    return {
      id: `fomo-${id}`,
      title: offer.bonusCampaignName ?? undefined,
      text: [offer.message, availableBefore && describeTimeLeft(availableBefore)].filter(Boolean).join('<br>'),
      type: SnackBarType.WARNING,
      iconName: CommonIconName.GIFT,
      isEnlarged: true,
      requiresAuth: true,
      analyticsLabel: 'FOMO bonus',
      accept: location && { label: $t('TOVU_NOTIFICATION_TO_BONUS'), action: openOffer },
      cancel: { action: () => front.markAsRead({ id }) },
    }
  })
}
