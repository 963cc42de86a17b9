/*
 * Chooses which loyalty notification the popup shows, and handles its closing and its button. The
 * store's unread ones are reduced to the newest of each stack, and the first that the current
 * route allows comes up. Closing hides it locally at once and then tells the server, so the popup
 * does not wait for an answer.
 */
import { computed, ref, shallowReactive, watch } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import { reportPathToVip } from '@/gamification/vip/path/store/reportPathToVip'
import { isRestrictedOn } from '@/notifications/front/heldNotification'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getLatestInStacks } from './getLatestInStacks'

export function usePathToVipNotification() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const front = useFrontNotificationsStore()

  /** Older members of a stack that was closed: they must not come up while the server marks them. */
  const dismissedIds = shallowReactive(new Set<string>())
  // The last notification closed here; it stays hidden while the store still lists it as not
  // clicked.
  const closedId = ref<string>()

  // Filtering comes before the reduction of the stacks, so a clicked or dismissed member cannot
  // stand for its stack.
  const candidates = computed(() =>
    front
      .ofType(FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION)
      .filter(({ id, isClicked }) => !isClicked && !dismissedIds.has(id)),
  )
  const pathToVipNotifications = computed(() => getLatestInStacks(candidates.value))
  /** The first that may come up on this page. */
  const due = computed(() => pathToVipNotifications.value.find((held) => !isRestrictedOn(held, route.name)))
  const isPathToVipAlert = computed(() => due.value !== undefined)
  // While the closed one is still due nothing shows. The next one follows when the closed one
  // drops out of the candidates.
  const shown = computed(() => (due.value?.id === closedId.value ? undefined : due.value))

  function dismiss(event: CommonEvent, clickText: string) {
    // Kept in a constant because shown becomes undefined as soon as the closed id is set. With
    // nothing shown, the call ends without a report.
    const first = shown.value
    if (!first) return
    reportPathToVip(event, {
      event_action: EventActionGoogleAnalytics.PATH_TO_VIP_LOYALTY_PROGRAM_UPDATE_POPUP_CLICK,
      click_text: clickText,
    })
    // If a stack holds timestamps 3, 2 and 1, closing 3 also takes 2 and 1. Without a stack id the
    // list is empty, so that unrelated notifications are not closed along with it.
    const older = candidates.value.filter((held) => held !== first && first.stackId && held.stackId === first.stackId)
    // Must happen before the marking below: once the newest counts as clicked, the next older
    // member would otherwise become the latest of its stack.
    for (const { id } of older) dismissedIds.add(id)
    closedId.value = first.id
    // Each one is marked separately, and the calls are not awaited.
    for (const held of [first, ...older]) void front.markAsClickedQuietly(held)
  }

  function handleButtonClick() {
    dismiss(CommonEvent.CTA_BUTTON, $t('TOVU_PATH_TO_VIP_NOTIFICATION_BUTTON'))
    return router.push({ name: RouteName.BONUSES })
  }

  // At once, too: this runs only from the arrival of the first such notification.
  watch(
    isPathToVipAlert,
    (isDue) =>
      isDue &&
      reportPathToVip(CommonEvent.SYSTEM_POPUP, { event_action: 'Path to VIP loyalty program update popup view' }),
    { immediate: true },
  )

  return { shown, handleClose: () => dismiss(CommonEvent.ACTION_BUTTON, 'Close'), handleButtonClick }
}
