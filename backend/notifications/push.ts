/*
 * Records what a phone tells about push messages: the customer's settings, the device's token and
 * reports on what became of a message. Settings belong to a customer, whereas devices and reports
 * are held for the whole world. One function gathers all of it into a snapshot for a control.
 */
import type { PushSettings, PushStatusInput, PushTokenInput } from '@/api/types/notifications/messages'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import type { Handlers } from '@backend/core/operationHandlers'
import { defineState, type World } from '@backend/core/world'

const useSettings = defineCustomerState((): PushSettings => ({
  isBetOutcomePushEnabled: false,
  isWinOnlyBetOutcomePushEnabled: false,
  isForgottenCouponPushEnabled: false,
}))

/** By device: a phone gets the messages of whoever registered it last. */
const useDevices = defineState(() => new Map<string, PushTokenInput & { owner: string }>())

/** A tapped message may start the app for a guest, so reports have no owner. */
const useStatusReports = defineState((): PushStatusInput[] => [])

/**
 * Tokens are narrowed to this customer's devices, but the reports are those of the whole world.
 */
export function describePush(world: World, customer: Customer) {
  return {
    settings: { ...useSettings(customer) },
    hasConsent: Boolean(customer.consents.pushNotification),
    tokens: [...useDevices(world).values()].filter(({ owner }) => owner === customer.login).map(({ token }) => token),
    reports: [...useStatusReports(world)],
  }
}

export const pushOperations = {
  getPushSettings: (_, call) => useSettings(requireCustomer(call)),

  savePushSettings(settings, call) {
    // Merged into the stored object, so a setting that is not sent keeps its value.
    Object.assign(useSettings(requireCustomer(call)), settings)
    return { result: 'OK' }
  },

  doRegisterPushToken(device, call) {
    // Registering the same device for a second customer replaces the entry, and the first one's
    // tokens no longer include it.
    useDevices(call).set(device.deviceId, { ...device, owner: requireCustomer(call).login })
    return { result: 'OK' }
  },

  reportPushNotificationsStatus(report, call) {
    useStatusReports(call).push(report)
    return { result: 'OK' }
  },
} satisfies Handlers
