import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import type { AppBonusCreatedNotification } from '@/api/types/notifications/frontNotifications'
import { isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { isUsableNotification } from '@/notifications/front/heldNotification'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { POSTPONED_APP_BONUS_KEY } from '@/stores/storage/customerKeys'

/** The app bonus that waits for the next start. */
export const useAppBonusNotificationPostponeManager = defineStore('app-bonus-postponed', () => {
  const storage = useLocalStorageManager()
  const customer = useCustomerDataStore()

  /** Read once: what is saved during this run must not show before the next. */
  const savedAtStart = shallowRef(Json.parse(storage.getItem(POSTPONED_APP_BONUS_KEY) ?? 'null'))

  const postponed = computed((): AppBonusCreatedNotification | undefined => {
    const saved = savedAtStart.value
    // A session can also end while the app is closed, and then no logout drops the record.
    if (!isRecord(saved) || saved.customerLogin !== customer.login) return undefined
    return isUsableNotification(saved) && saved.type === FrontNotificationType.APP_BONUS_CREATED ? saved : undefined
  })

  function save(notification: AppBonusCreatedNotification) {
    if (customer.login)
      storage.setItem(POSTPONED_APP_BONUS_KEY, JSON.stringify({ ...notification, customerLogin: customer.login }))
  }

  function clear() {
    savedAtStart.value = null
    storage.removeItem(POSTPONED_APP_BONUS_KEY)
  }

  onLogout(clear)

  return { postponed, save, clear }
})
