import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import type { AppBonusCreatedNotification } from '@/api/types/notifications/frontNotifications'
import { isRecord } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { isUsableNotification } from '@/notifications/front/heldNotification'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { POSTPONED_APP_BONUS_KEY } from '@/stores/storage/customerKeys'

/** The app bonus that waits for the next start. */
export const useAppBonusNotificationPostponeManager = defineStore('app-bonus-postponed', () => {
  const customer = useCustomerDataStore()

  /** Read once: what is saved during this run must not show before the next. */
  const savedAtStart = shallowRef(readStored(POSTPONED_APP_BONUS_KEY, isRecord))

  const postponed = computed((): AppBonusCreatedNotification | undefined => {
    const saved = savedAtStart.value
    // A session can also end while the app is closed, and then no logout drops the record.
    if (saved?.customerLogin !== customer.login) return undefined
    return isUsableNotification(saved) && saved.type === FrontNotificationType.APP_BONUS_CREATED ? saved : undefined
  })

  function save(notification: AppBonusCreatedNotification) {
    if (customer.login) writeStored(POSTPONED_APP_BONUS_KEY, { ...notification, customerLogin: customer.login })
  }

  function clear() {
    savedAtStart.value = undefined
    writeStored(POSTPONED_APP_BONUS_KEY, undefined)
  }

  onLogout(clear)

  return { postponed, save, clear }
})
