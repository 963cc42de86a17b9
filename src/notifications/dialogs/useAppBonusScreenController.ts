/*
 * Chooses the app bonus to show now and keeps the shared visibility flag in step with that choice.
 * An unread bonus from a deposit is saved through the manager, while one saved in an earlier run
 * goes ahead of the unread ones.
 */
import { computed, onScopeDispose, watchEffect } from 'vue'
import { AppBonusTriggerSource, FrontNotificationType } from '@/api/enums/notifications'
import type { AppBonusCreatedNotification } from '@/api/types/notifications/frontNotifications'
import { isRestrictedOn } from '@/notifications/front/heldNotification'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { useAppRoute } from '@/routing/useAppRouter'
import { useIsAppBonusVisible } from './appBonusVisibility'
import { useAppBonusNotificationPostponeManager } from './useAppBonusNotificationPostponeManager'

/** The customer is in the middle of paying, so this one waits for the next start. */
const isForDeposit = ({ payload }: AppBonusCreatedNotification) =>
  payload?.triggerSource === AppBonusTriggerSource.DEPOSIT

export function useAppBonusScreenController() {
  const route = useAppRoute()
  const front = useFrontNotificationsStore()
  const manager = useAppBonusNotificationPostponeManager()
  const isVisible = useIsAppBonusVisible()

  const unread = computed(() => front.ofType(FrontNotificationType.APP_BONUS_CREATED).filter(({ isRead }) => !isRead))
  // The postponed bonus is not put through the deposit filter, or it could never show. One that is
  // restricted on the current route is passed over for the next.
  const notification = computed(() =>
    [manager.postponed, ...unread.value.filter((bonus) => !isForDeposit(bonus))].find(
      (bonus) => bonus && !isRestrictedOn(bonus, route.name),
    ),
  )

  watchEffect(() => {
    const waiting = unread.value.find(isForDeposit)
    // A bonus that still waits from an earlier run is not overwritten.
    if (waiting && !manager.postponed) manager.save(waiting)
  })
  watchEffect(() => (isVisible.value = notification.value !== undefined))
  // The flag is shared beyond this scope and would otherwise stay true with nobody left to lower
  // it.
  onScopeDispose(() => (isVisible.value = false))

  /** The customer has seen it. */
  function onShow({ id }: AppBonusCreatedNotification) {
    // Needed for a postponed bonus too: if it were still listed as unread, the effect above would
    // save it again once the record is cleared.
    void front.markAsRead({ id })
    if (manager.postponed?.id === id) manager.clear()
  }

  return { isVisible, notification, onShow }
}
