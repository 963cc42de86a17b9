/*
 * Drives the button that turns push notifications for one sport event on and off. A click passes
 * the login, then the permission, and only then reaches the subscriptions store. A hint appears
 * for a while, either as an offer that was requested through the requests store or because the
 * permission was refused.
 */
import { computed, onMounted, onUnmounted, watch } from 'vue'
import { createRefWithRollback } from '@/kernel/lifecycle/timedRefs'
import { SECOND_MS } from '@/kernel/time/durations'
import { isPushSupported } from '@/native/isPushSupported'
import { useAppRouter } from '@/routing/useAppRouter'
import {
  SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE,
  useEventsSubscriptionsRequestStore,
} from '@/sportline/data/queries/useEventsSubscriptionsRequestStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSportlineEventsSubscriptionsStore } from './useSportlineEventsSubscriptionsStore'

const HINT_MS = 5 * SECOND_MS

export function useSportEventButtonSubscription(props: { sportEventId: string; isHistoryDetail?: boolean }) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const subscriptions = useSportlineEventsSubscriptionsStore()
  const requests = useEventsSubscriptionsRequestStore()
  const isSupported = isPushSupported()
  const isSubscribed = computed(() => subscriptions.isSubscribed(props.sportEventId))
  const shownHint = createRefWithRollback<'offer' | 'refused' | null>(null, HINT_MS)

  // An offer vanishes as soon as the event is subscribed, but a refusal shows in either state. An
  // empty string means no hint.
  const hint = computed(() => {
    if (shownHint.value === 'refused') return $t('TOVU_EVENT_SUBSCRIPTION_PUSH_REFUSED')
    return shownHint.value === 'offer' && !isSubscribed.value ? $t('TOVU_EVENT_SUBSCRIPTION_HINT') : ''
  })

  async function onClick(): Promise<void> {
    // Taken before the waiting starts, because the props may name another event by the time the
    // permission is settled.
    const eventId = props.sportEventId
    shownHint.value = null
    if (!isLoggedIn.value) await router.push({ name: RouteName.LOGIN })
    else if (await usePushNotificationsStore().requestPermission()) await subscriptions.toggleSubscription(eventId)
    else shownHint.value = 'refused'
  }

  watch(
    () => requests.showSubscriptionRequest,
    (request) => {
      // Taking the request sets it back to null, and the run that this triggers must leave the
      // hint alone.
      if (request === null) return
      shownHint.value = 'offer'
      requests.setShowSubscriptionRequest(null)
    },
    { immediate: true },
  )

  onMounted(() => {
    const { TRANSACTION_HISTORY } = SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE
    // Goes through the store, so the watcher above shows this offer in the same way as one
    // requested elsewhere.
    if (props.isHistoryDetail) requests.setShowSubscriptionRequest(TRANSACTION_HISTORY)
  })
  // Following begins during setup, and the function that `follow` returns runs at unmount. Without
  // that the store would go on counting this button as a consumer.
  if (isSupported) onUnmounted(subscriptions.follow())

  return { isSupported, isSubscribed, hint, onClick }
}
