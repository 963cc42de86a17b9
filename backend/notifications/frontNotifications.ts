/*
 * Stores each customer's front notifications, pushes new ones over the sockets and serves the list
 * in pages. A new notification is filled with defaults, put at the head of the customer's list and
 * then published; the operations later read, mark or delete that same stored object. Both ways out
 * to the client add the type names through one function, so a pushed and a listed notification
 * look alike.
 */
import { FrontNotificationType } from '@/api/enums/notifications'
import type { FrontNotification, ListedNotification } from '@/api/types/notifications/frontNotifications'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import { defineState, type World } from '@backend/core/world'

/**
 * The most that one page holds, whatever limit the client asks for.
 */
const LONGEST_PAGE = 20

/** The concrete type by which a document's fragments select a kind's own fields. */
const TYPE_NAMES: Partial<Record<FrontNotificationType, string>> = {
  [FrontNotificationType.ALCR_NOTIFICATION]: 'AlcrNotification',
  [FrontNotificationType.APP_BONUS_CREATED]: 'AppBonusCreatedNotification',
  [FrontNotificationType.BS_DEPOSIT]: 'DepositNotification',
  [FrontNotificationType.CBC_BONUS_ACTIVATED]: 'BonusActivationNotification',
  [FrontNotificationType.CRYPTO_DEPOSIT_STATUS]: 'CryptoDepositStatusNotification',
  [FrontNotificationType.FOMO_BONUS_CREATED]: 'FomoBonusCreated',
  [FrontNotificationType.HYBRID_WAGER_AVAILABLE]: 'HybridWagerAvailableNotification',
  [FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION]: 'LoyaltyProgramCustomerNotification',
  [FrontNotificationType.PLAY_TIME_ENDED]: 'PlayTimeTimerEndedNotification',
  [FrontNotificationType.REFPRG]: 'RefProgramNotification',
  [FrontNotificationType.VIDEO_VERIFICATION]: 'VideoVerificationNotification',
}

type Defaulted = 'id' | 'timestamp' | 'isDelivered' | 'delay' | 'restrictedRoutes'
/**
 * The condition makes this work on each kind of the union separately. A plain Omit on the union
 * would keep only the fields that all kinds share.
 */
type WithDefaults<Kind> = Kind extends FrontNotification
  ? Omit<Kind, Defaulted> & Partial<Pick<Kind, Defaulted>>
  : never

/** A type and its own fields. The common ones may be left out. */
export type NewNotification = WithDefaults<FrontNotification>

/**
 * Shared by all customers of a world, and raised before use, so the first id is "1".
 */
const useLastId = defineState(() => ({ value: 0 }))

/** Newest first. */
export const useFrontNotifications = defineCustomerState((): ListedNotification[] => [])

function toWire<Kind extends FrontNotification>(notification: Kind) {
  // The common name comes first, then the concrete one. A type without an entry above goes out as
  // OtherNotification.
  return { ...notification, __typename: ['FrontNotification', TYPE_NAMES[notification.type] ?? 'OtherNotification'] }
}

/** Stores a notification, sends it to the customer's sockets and gives its id. */
export function notify(world: World, customer: Customer, fields: NewNotification): string {
  // The caller's fields are spread last and so win over the defaults. The counter moves on even
  // when the caller brings an id.
  const notification: ListedNotification = {
    id: String(++useLastId(world).value),
    timestamp: world.now(),
    isDelivered: false,
    isRead: false,
    isClicked: false,
    delay: null,
    restrictedRoutes: null,
    ...fields,
  }
  // Added at the front, as paging and the controls count on the newest coming first.
  useFrontNotifications(customer).unshift(notification)
  publish(world, customer, 'onFrontNotification', toWire(notification))
  return notification.id
}

function findOwn(call: Call, id: string): ListedNotification {
  // Looks only in the caller's own list, so another customer's id fails just like an unknown one.
  const notification = useFrontNotifications(requireCustomer(call)).find((held) => held.id === id)
  if (!notification) throw new OperationError('NOTIFICATION_NOT_FOUND', 'There is no such notification.')
  return notification
}

/**
 * Builds the handler for one mark. Marks are only ever set, and each on its own: a click does not
 * also mark as read.
 */
function mark(name: 'isDelivered' | 'isRead' | 'isClicked') {
  return ({ id }: { id: string }, call: Call) => {
    findOwn(call, id)[name] = true
    return { result: 'OK' }
  }
}

export const frontNotificationOperations = {
  getNotifications({ limit, offset }, call) {
    const all = useFrontNotifications(requireCustomer(call))
    // With 45 held and a limit of 50, the pages end at 20, 40 and 60. The last one gives 5 items
    // and no next, as 60 is past the end.
    const end = offset + Math.min(limit, LONGEST_PAGE)
    return { items: all.slice(offset, end).map(toWire), next: end < all.length ? { limit, offset: end } : null }
  },

  doMarkAsDelivered: mark('isDelivered'),
  doMarkNotification: mark('isRead'),
  doMarkAsClicked: mark('isClicked'),

  doDeleteNotification({ id }, call) {
    const all = useFrontNotifications(requireCustomer(call))
    // The search throws for an unknown id before anything is cut. Without that, indexOf would give
    // -1 and splice would remove the last item.
    all.splice(all.indexOf(findOwn(call, id)), 1)
    return { result: 'OK' }
  },
} satisfies Handlers
