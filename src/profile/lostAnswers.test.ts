/*
 * Runs seven account changes against a backend that fails on purpose. Each key of CHANGES is both
 * the name of the test and the operation that the fault is set on, so it must match the operation
 * its function sends. Every change runs twice on one profile: first with a plain 502, which must
 * reject, then with a handled one, which must resolve to true.
 */
import { expect, test } from 'vitest'
import { useChangePassword } from '@/auth/contacts/useChangePassword'
import { useCustomerNotificationsStore } from '@/notifications/centre/useCustomerNotificationsStore'
import { useSportlineEventsSubscriptionsStore } from '@/notifications/event-subscriptions/useSportlineEventsSubscriptionsStore'
import { usePushNotificationSettingsStore } from '@/notifications/push/usePushNotificationSettingsStore'
import { useSimpleRegistrantProfileStore } from '@/profile/personal-data/useSimpleRegistrantProfileStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { EVENTS } from '@backend/line/fixtures'
import { setUpProfile } from '@testing/profile/setUpProfile'

const EVENT = String(EVENTS.featured.id)

/** Each makes one change of the account, and gives whether the app shows it. */
const CHANGES: Record<string, () => Promise<unknown>> = {
  async doUpdateNotificationConsents() {
    const user = useUserStore()
    await user.getNotificationConsents()
    // The opposite of the current value, so a request without effect cannot pass: with sms at
    // false, only true counts.
    const sms = !user.consents.sms
    await user.changeConsents({ sms })
    return user.consents.sms === sms
  },
  async savePushSettings() {
    const store = usePushNotificationSettingsStore()
    await store.fetchSettings()
    await store.changeSettings({ isForgottenCouponPushEnabled: true })
    return store.isForgottenCouponPushEnabled
  },
  async doEventSubscribe() {
    const store = useSportlineEventsSubscriptionsStore()
    // A toggle, so the expected true also relies on the first, failed run having left the event
    // unsubscribed.
    await store.toggleSubscription(EVENT)
    return store.isSubscribed(EVENT)
  },
  async removeCustomerMessage() {
    const store = useCustomerNotificationsStore()
    await store.fetchMessages()
    const message = store.messages.find(({ title }) => title === 'Welcome to Mirk')
    // This text does not match the pattern expected below, so a missing message fails the test
    // instead of passing for the expected rejection.
    if (!message) throw new Error('The message is missing')
    await store.deleteMessage(message)
    return !store.findMessage(message.source, message.id)
  },
  async doChangeCustomerNickname() {
    // No state is compared here; the proof is that the call does not reject.
    await useUserStore().updateNickname({ nickname: 'Lantern' })
    return true
  },
  async doChangePassword() {
    await useChangePassword().changePassword({ oldPassword: DEMO_CUSTOMER.password, newPassword: 'Lantern-42' })
    return true
  },
  async updateCustomerProfileFields() {
    const store = useSimpleRegistrantProfileStore()
    await store.getProfileFields('t')
    await store.updateCustomerData({ formData: { CITY: 'Halifax', TOKEN: 't' } })
    return true
  },
}

test.each(Object.keys(CHANGES))(
  '%s counts as done when only its answer was lost, and as failed when it was',
  async (operation) => {
    const { backend } = await setUpProfile()
    backend.addFault({ operation, status: 502 })
    await expect(CHANGES[operation]?.()).rejects.toThrow(/nothing has changed|We do not know/)

    // Removes the plain fault, so that the second run meets only the handled one.
    backend.clearFaults()
    backend.addFault({ operation, status: 502, isHandled: true })
    expect(await CHANGES[operation]?.()).toBe(true)
  },
)
