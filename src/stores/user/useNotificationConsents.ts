import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doUpdateNotificationConsents, getConsents } from '@/api/operations/customer/customerData'
import type { NotificationConsents, NotificationConsentsInput } from '@/api/types/customer/customerData'
import { isPartOf } from '@/kernel/values/equality'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

/** The channels on which the customer agrees to be notified. */
export function useNotificationConsents() {
  const customer = useCustomerDataStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const held = shallowRef<NotificationConsents | null>(null)
  /** Shown already, but not saved yet. */
  const changesUnderWay = shallowRef<NotificationConsents[]>([])
  let lastChange: Promise<unknown> = Promise.resolve()

  /** Nothing is sent to an address that is not confirmed, whatever was agreed. */
  const consents = computed((): NotificationConsents => {
    if (!held.value) return {}
    const shown: NotificationConsents = Object.assign({}, held.value, ...changesUnderWay.value)
    return customer.isEmailConfirmed ? shown : { ...shown, email: false }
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
    readAcknowledgement(await doUpdateNotificationConsents(useGraphqlClient(), { options }))
  }

  /** The server takes all channels at once, and the others may have been changed elsewhere since they were loaded. */
  async function saveAmongOthers(changes: NotificationConsents) {
    if (!(await load(false))) return
    const before = held.value
    let isReadAfresh = false
    async function isSaved() {
      isReadAfresh = !!(await load(true))
      return isReadAfresh && isPartOf(changes, held.value)
    }
    const saving = sendAndCheck(() => updateNotificationConsents({ ...before, ...changes }), isSaved)
    await unlessLoggedOut(saving).catch((error) => {
      if (!isReadAfresh) held.value = before
      throw error
    })
  }

  /** Shows the change at once, and takes it back when it could not be saved. One is saved after the other. */
  async function changeConsents(changes: NotificationConsents): Promise<void> {
    changesUnderWay.value = [...changesUnderWay.value, changes]
    const isStillLoggedIn = unlessLoggedOut(lastChange.then(() => true))
    const saving = isStillLoggedIn.then((isIn) => (isIn ? saveAmongOthers(changes) : undefined))
    lastChange = saving.catch(() => undefined)
    try {
      await saving
    } finally {
      changesUnderWay.value = changesUnderWay.value.filter((other) => other !== changes)
    }
  }

  const changePushConsent = (pushNotification: boolean) => changeConsents({ pushNotification })

  onLogout(() => {
    held.value = null
    changesUnderWay.value = []
    lastChange = Promise.resolve()
  })

  return {
    consents,
    getNotificationConsents,
    updateNotificationConsents,
    changeConsents,
    changePushConsent,
    enablePushConsent: () => changePushConsent(true),
  }
}
