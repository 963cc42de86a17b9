import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doUpdateNotificationConsents, getConsents } from '@/api/operations/customer/customerData'
import type { NotificationConsents, NotificationConsentsInput } from '@/api/types/customer'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** The channels on which the customer agrees to be notified. */
export function useNotificationConsents() {
  const customer = useCustomerDataStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const held = shallowRef<NotificationConsents | null>(null)

  /** Nothing is sent to an address that is not confirmed, whatever was agreed. */
  const consents = computed((): NotificationConsents => {
    if (!held.value) return {}
    return customer.isEmailConfirmed ? held.value : { ...held.value, email: false }
  })

  async function load(silent?: boolean) {
    const answer = await unlessLoggedOut(getConsents(useGraphqlClient(), { options: {} }, { silent }))
    if (answer?.consents) held.value = answer.consents
    return answer
  }

  async function getNotificationConsents(silent?: boolean) {
    await load(silent)
  }

  async function updateNotificationConsents(options: NotificationConsentsInput) {
    const { ts: _ts, ...channels } = options
    held.value = channels
    await doUpdateNotificationConsents(useGraphqlClient(), { options })
  }

  /** The server takes all channels at once, so the others are read afresh first. */
  async function changePushConsent(pushNotification: boolean) {
    if (await load(false)) await changeConsents({ pushNotification })
  }

  /** Shows the change at once, and takes it back when it could not be saved. */
  async function changeConsents(changes: NotificationConsents) {
    const before = held.value
    await unlessLoggedOut(updateNotificationConsents({ ...before, ...changes })).catch((error) => {
      held.value = before
      throw error
    })
  }

  onLogout(() => (held.value = null))

  return {
    consents,
    getNotificationConsents,
    updateNotificationConsents,
    changeConsents,
    changePushConsent,
    enablePushConsent: () => changePushConsent(true),
  }
}
