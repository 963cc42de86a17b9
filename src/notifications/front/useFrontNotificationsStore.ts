import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { FrontNotificationType } from '@/api/enums/notifications'
import {
  doDeleteNotification,
  doMarkAsClicked,
  doMarkAsDelivered,
  doMarkNotification,
} from '@/api/operations/notifications/frontNotifications'
import type {
  FrontNotification,
  ListedNotification,
  NotificationIdInput,
} from '@/api/types/notifications/frontNotifications'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { ServerDate } from '@/kernel/time/ServerDate'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { fetchAllNotifications } from './fetchAllNotifications'
import { isUsableNotification, mergeNotification, type NotificationOfType } from './heldNotification'

const POLLING_PERIOD = 30_000
const SILENT = { silent: true }

const isFomo = ({ type }: FrontNotification) => type === FrontNotificationType.FOMO_BONUS_CREATED

/** An offer that was answered in an earlier run, or has run out. */
function isSpentOffer(notification: ListedNotification): boolean {
  if (notification.type !== FrontNotificationType.FOMO_BONUS_CREATED) return false
  return notification.isRead || (notification.availableBefore || Infinity) <= ServerDate.now()
}

/** What the server tells the customer of its own accord: by socket, else by poll. */
export const useFrontNotificationsStore = defineStore('front-notifications', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  /** Newest first. */
  const frNotification = shallowRef<readonly ListedNotification[]>([])
  const hasFomoNotification = ref(false)
  /** The server may list them again, if only in an answer that is already on its way. */
  const removedIds = new Set<string>()
  const deliveredIds = new Set<string>()

  const listing = useCustomerLoad(async (silent?: boolean) => {
    const idsBefore = frNotification.value.map(({ id }) => id)
    const listed = await fetchAllNotifications(silent)
    const listedIds = new Set(listed.map(({ id }) => id))
    // Only what was held before asking can have been withdrawn; a frame may be newer than the answer.
    return { listed, withdrawnIds: idsBefore.filter((id) => !listedIds.has(id)) }
  })

  const find = (id: string) => frNotification.value.find((held) => held.id === id)

  function ofType<Type extends FrontNotificationType>(type: Type): NotificationOfType<Type>[] {
    return frNotification.value.filter((held): held is NotificationOfType<Type> => held.type === type)
  }

  function hold(notifications: readonly ListedNotification[]) {
    const before = frNotification.value
    if (notifications.length === before.length && notifications.every((held, at) => held === before[at])) return
    frNotification.value = notifications
    if (!notifications.some(isFomo)) hasFomoNotification.value = false
  }

  function setMark(id: string, mark: { isRead: true } | { isClicked: true }) {
    hold(frNotification.value.map((held) => (held.id === id ? { ...held, ...mark } : held)))
  }

  function reportDelivery({ id, isDelivered }: FrontNotification) {
    if (isDelivered || deliveredIds.has(id)) return
    deliveredIds.add(id)
    doMarkAsDelivered(useGraphqlClient(), { options: { id } }, SILENT).catch(() => deliveredIds.delete(id))
  }

  function receive(arrivals: readonly FrontNotification[]) {
    const byId = new Map(frNotification.value.map((held) => [held.id, held]))
    for (const arrived of arrivals) {
      const held = byId.get(arrived.id)
      const merged = mergeNotification(held, arrived)
      if (removedIds.has(arrived.id) || (!held && isSpentOffer(merged))) continue
      byId.set(arrived.id, merged)
      if (!held && isFomo(merged)) hasFomoNotification.value = true
      reportDelivery(arrived)
    }
    hold([...byId.values()].sort((one, other) => other.timestamp - one.timestamp))
  }

  /** Never rejects: a failure shows in `status`. */
  async function getUnreadNotifications(silent?: boolean): Promise<void> {
    if (isLoggedIn.value) await listing.refresh(silent)
  }

  async function poll(): Promise<void> {
    if (isLoggedIn.value) await repeatLoad(listing, true)
  }

  /** Shows at once and never rejects. If the server does not learn of it, the notification is back after a restart. */
  async function markAsRead({ id }: NotificationIdInput): Promise<void> {
    if (find(id)?.isRead) return
    setMark(id, { isRead: true })
    await unlessLoggedOut(doMarkNotification(useGraphqlClient(), { options: { id } }, SILENT)).catch(reportQuietly)
  }

  /** Shows once the server has it, and rejects when it has not. */
  async function markAsClicked({ id }: NotificationIdInput, silent = false): Promise<void> {
    if (find(id)?.isClicked) return
    const answer = await unlessLoggedOut(doMarkAsClicked(useGraphqlClient(), { options: { id } }, { silent }))
    if (answer !== undefined) setMark(id, { isClicked: true })
  }

  /** Takes them off the list for the rest of this login. The server is not told. */
  function remove(notifications: readonly NotificationIdInput[]) {
    for (const { id } of notifications) removedIds.add(id)
    hold(frNotification.value.filter(({ id }) => !removedIds.has(id)))
  }

  /** Marks them read, and takes them off the list. */
  async function dismiss(notifications: readonly NotificationIdInput[]): Promise<void> {
    const marks = notifications.map(markAsRead)
    remove(notifications)
    await Promise.all(marks)
  }

  /** Rejects, and keeps the notification, when the server does not delete it. */
  async function deleteNotification({ id }: NotificationIdInput): Promise<void> {
    const options = { id }
    const send = async () => readAcknowledgement(await doDeleteNotification(useGraphqlClient(), { options }))
    const isGone = async () => (await fetchAllNotifications(true)).every((listed) => listed.id !== id)
    if (await unlessLoggedOut(sendAndCheck(send, isGone, { checksRefusals: true }).then(() => true))) remove([{ id }])
  }

  // In the same step as the status, so that no screen sees "ready" without the list.
  watch(
    listing.data,
    (answer) => {
      if (!answer) return
      hold(frNotification.value.filter(({ id, isRead }) => isRead || !answer.withdrawnIds.includes(id)))
      receive(answer.listed)
    },
    { flush: 'sync' },
  )
  useWebSockets().subscribeAuthorized({
    method: 'onFrontNotification',
    isEnabled: useWebSocketsConfig().isEnabled,
    polling: { timeout: POLLING_PERIOD, callback: poll },
    onMessage: ({ onFrontNotification: frame }) => isLoggedIn.value && isUsableNotification(frame) && receive([frame]),
  })
  useEventsBus().on(BusEvent.BONUS_FOMO_NOTIFICATIONS_CLEAR, () => void dismiss(frNotification.value.filter(isFomo)))
  onLogout(() => {
    hold([])
    hasFomoNotification.value = false
    removedIds.clear()
    deliveredIds.clear()
  })

  return {
    frNotification,
    refFrontNotification: computed(() => ofType(FrontNotificationType.REFPRG)),
    fomoBonusNotifications: computed(() => ofType(FrontNotificationType.FOMO_BONUS_CREATED)),
    hasFomoNotification,
    status: listing.status,
    isPending: listing.isPending,
    hasFailed: computed(() => listing.error.value !== undefined),
    ofType,
    setHasFomoNotification: (value: boolean) => void (hasFomoNotification.value = value),
    getUnreadNotifications,
    markAsRead,
    markAsClicked,
    /** For a button that goes on whatever becomes of the mark. */
    markAsClickedQuietly: (notification: NotificationIdInput) => markAsClicked(notification, true).catch(reportQuietly),
    dismiss,
    deleteNotification,
  }
})
