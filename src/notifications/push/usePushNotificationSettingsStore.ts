/*
 * Keeps the customer's push settings and shows a change before the server has confirmed it. What
 * is shown is the loaded settings with the unsaved changes laid over them. Changes pass through a
 * queue: each one reads the current settings, merges itself in, saves the whole set and then
 * leaves the list of unsaved changes, whether it succeeded or not. A logout empties that list.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { getPushSettings, savePushSettings } from '@/api/operations/notifications/pushNotifications'
import type { PushSettings } from '@/api/types/notifications/messages'
import { readRecord } from '@/kernel/guards/readAnswer'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { isPartOf } from '@/kernel/values/equality'
import { noop } from '@/kernel/values/functions'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

const WAS_SAVED_KEY = 'push-notifications:bet-outcome-saved'

type Change = Partial<PushSettings>

async function requestSettings(): Promise<PushSettings> {
  const answer = readRecord(await getPushSettings(useGraphqlClient(), {}))
  return {
    isBetOutcomePushEnabled: Boolean(answer.isBetOutcomePushEnabled),
    isWinOnlyBetOutcomePushEnabled: Boolean(answer.isWinOnlyBetOutcomePushEnabled),
    isForgottenCouponPushEnabled: Boolean(answer.isForgottenCouponPushEnabled),
  }
}

export const usePushNotificationSettingsStore = defineStore('push-notification-settings', () => {
  const storage = useLocalStorageManager()
  const unlessLoggedOut = useUnlessLoggedOut()
  const saved = useCustomerLoad(requestSettings, { rejects: true })
  /** Shown at once, oldest first. One that fails just leaves the list. */
  const unsaved = shallowRef<readonly Change[]>([])
  // The end of the queue. It never rejects, because a failed save is caught before it is stored
  // here.
  let lastSave: Promise<unknown> = Promise.resolve()

  // Later changes win over earlier ones and over the loaded data. Before anything is loaded the
  // result may be empty, which reads as false outside.
  const shown = computed((): Change => Object.assign({}, saved.data.value, ...unsaved.value))

  /** The server takes all settings at once, so the others are read afresh first. */
  async function send(change: Change): Promise<void> {
    // A logout empties the list, so a change that was still waiting in the queue sends nothing.
    const current = unsaved.value.includes(change) && (await unlessLoggedOut(requestSettings()))
    if (!current) return
    const options = { ...current, ...change }
    const save = async () => readAcknowledgement(await savePushSettings(useGraphqlClient(), { options }))
    // Only the changed settings are compared with the fresh answer, so a difference in another
    // setting does not count as a failure.
    const isSaved = async () => isPartOf(change, await saved.refresh())
    if (!(await unlessLoggedOut(sendAndCheck(save, isSaved).then(() => true)))) return
    // The loaded data takes the new values before the change leaves the list, so the shown value
    // does not jump back in between.
    saved.set(options)
    if (change.isBetOutcomePushEnabled) storage.setItem(WAS_SAVED_KEY, '1')
  }

  /** Rejects when the change was not saved. Saves go out one after the other. */
  async function changeSettings(change: Change): Promise<void> {
    // A new array is needed because a shallow ref does not react to a push into the old one.
    unsaved.value = [...unsaved.value, change]
    const save = lastSave.then(() => send(change))
    lastSave = save.catch(noop)
    // Compares by identity, so an equal change from another call stays in the list.
    await save.finally(() => (unsaved.value = unsaved.value.filter((other) => other !== change)))
  }

  // Negates the value on show, unsaved changes included: two quick toggles from false ask for true
  // and then false.
  const toggle = (name: keyof PushSettings) => changeSettings({ [name]: !shown.value[name] })

  onLogout(() => (unsaved.value = []))

  return {
    isBetOutcomePushEnabled: computed(() => Boolean(shown.value.isBetOutcomePushEnabled)),
    isForgottenCouponPushEnabled: computed(() => Boolean(shown.value.isForgottenCouponPushEnabled)),
    fetchSettings: async () => void (await saved.refresh()),
    changeSettings,
    toggleBetOutcomePush: () => toggle('isBetOutcomePushEnabled'),
    toggleIsForgottenCouponPushEnabled: () => toggle('isForgottenCouponPushEnabled'),
    /** Messages about bets were once switched on from this phone. */
    wasSaved: () => Boolean(storage.getItem(WAS_SAVED_KEY)),
  }
})
