/*
 * Runs the page of a single message: finds the message of the current address, marks it as read,
 * offers its button and returns to the list when the message is gone. If the message is not held
 * yet, the lists are fetched first, and the page leaves only after a complete answer or when the
 * message had already been shown here. A failed fetch therefore ends in a retry and not in a
 * redirect.
 */
import { computed, ref, watch } from 'vue'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportNotificationEvent } from './notificationAnalytics'
import { useCustomerNotificationsStore } from './useCustomerNotificationsStore'
import { useMessageButton } from './useMessageButton'
import { useOpenedMessage } from './useOpenedMessage'

export function useCustomerNotificationDetailsRoutePage() {
  const route = useAppRoute()
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const centre = useCustomerNotificationsStore()
  const message = useOpenedMessage()
  const getButton = useMessageButton()
  const button = computed(() => message.value && getButton(message.value))

  /** Of the message that was last shown here. */
  const shownPath = ref('')

  // Keeps the watchers from fetching or navigating once the customer has logged out or moved to
  // another route.
  const isOpen = () => isLoggedIn.value && route.name === RouteName.CUSTOMER_NOTIFICATION_DETAILS
  // Says only that this path has been shown. It means deleted in combination with a message that
  // can no longer be found, which is how both callers use it.
  const isDeleted = () => shownPath.value === route.path
  const isMissing = () => isOpen() && !message.value && (isDeleted() || centre.isComplete)

  function leave() {
    const list = { name: RouteName.CUSTOMER_NOTIFICATIONS }
    // Replacing would leave the list in the history twice.
    if (router.getPrevHistoryUrl() === router.resolve(list).fullPath) router.back(list)
    else void router.replace(list)
  }

  function pressButton() {
    const action = EventActionGoogleAnalytics.PROFILE_NOTIFICATION_BUTTONS_CLICK
    const details = { title: message.value?.title, buttonText: button.value?.label }
    // Reported before the press, which may navigate away.
    reportNotificationEvent(CommonEvent.CTA_BUTTON, action, details)
    button.value?.press()
  }

  // The held lists may be older than the message, so only fresh ones can tell that there is none.
  watch(
    () => route.path,
    () => isOpen() && !message.value && centre.fetchMessages(),
    { immediate: true },
  )
  // Not immediate: it acts when the message turns out to be missing.
  watch(isMissing, (value) => value && leave(), { flush: 'post' })
  // Yields the path and not the message, so a refreshed copy of the same message does not mark it
  // again. Moving to another message changes the path and runs it anew.
  watch(
    () => message.value && route.path,
    (path) => {
      if (!message.value || !path) return
      shownPath.value = path
      void centre.markAsRead(message.value)
    },
    { immediate: true },
  )

  return {
    message,
    button,
    status: computed((): LoadStatus => {
      if (message.value) return 'ready'
      // With complete lists or a deleted message the page is about to leave, so it keeps loading
      // instead of flashing an error.
      return centre.isFetching || centre.isComplete || isDeleted() ? 'loading' : 'failed'
    }),
    pressButton,
    retry: centre.fetchMessages,
  }
}
