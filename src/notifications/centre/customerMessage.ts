/*
 * Turns operator messages and three kinds of front notification into one common shape, so that
 * lists, the details page and buttons need not know where a message came from. Each converter
 * fills missing titles and texts with defaults and sets the `source`, which later decides who
 * marks or deletes the message and which body the details page shows. The converters are pure:
 * they get the translation function as an argument and leave their input unchanged.
 */
import {
  type ButtonAction,
  DisplayType,
  type FrontNotificationType,
  OperatorMessageStatus,
  RefProgramNotificationType,
} from '@/api/enums/notifications'
import type {
  LoyaltyNotificationPayload,
  RefProgramNotificationPayload,
} from '@/api/types/notifications/frontNotifications'
import type { OperatorMessage } from '@/api/types/notifications/messages'
import type { NotificationOfType } from '@/notifications/front/heldNotification'
import type { TranslationFunction } from '@/stores/i18n/translator'

/** Part of a message's address. All but the operator's are front notifications. */
export enum CustomerNotificationMessageSource {
  /**
   * These values stand in the path `/notifications/:source/:id`, so changing one breaks addresses
   * already in use.
   */
  OPERATOR = 'operator',
  ALCR = 'alcr',
  REF = 'ref',
  TEXT = 'text',
  PATH_TO_VIP = 'path-to-vip',
}

interface MessageOf<Source extends CustomerNotificationMessageSource> {
  /** Unique within its source only. */
  id: string
  /**
   * Tells the members of `CustomerMessage` apart, so checking it lets TypeScript narrow to the
   * types that have a payload.
   */
  source: Source
  displayType: DisplayType
  timestamp: number
  isRead: boolean
  title: string
  /** HTML. */
  text: string
  imageUrl?: string | null
  link?: string | null
  buttonText?: string | null
  buttonAction?: ButtonAction | null
}

/**
 * The payload is required here; a referral notification without one never becomes a message.
 */
export type ReferralRulesMessage = MessageOf<CustomerNotificationMessageSource.REF> & {
  payload: RefProgramNotificationPayload
}

export type PathToVipMessage = MessageOf<CustomerNotificationMessageSource.PATH_TO_VIP> & {
  payload: LoyaltyNotificationPayload
}

/** One message of the notification centre. */
export type CustomerMessage =
  | MessageOf<CustomerNotificationMessageSource.OPERATOR>
  | MessageOf<CustomerNotificationMessageSource.ALCR>
  | MessageOf<CustomerNotificationMessageSource.TEXT>
  | ReferralRulesMessage
  | PathToVipMessage

const REWARD_LINK = '/bonuses?assigned=true'
/**
 * Rewards that the customer can find among their own bonuses; other referral messages get no
 * button.
 */
const OWN_REWARDS = [
  RefProgramNotificationType.REFERRAL_REWARD_ASSIGNED,
  RefProgramNotificationType.REFERRER_REWARD_ASSIGNED,
]

/**
 * No button text or action is set, so a button for such a message takes its label from
 * `useMessageButton` and exists only if there is a usable link.
 */
export function fromOperatorMessage(message: OperatorMessage): CustomerMessage {
  return {
    id: String(message.id),
    source: CustomerNotificationMessageSource.OPERATOR,
    displayType: DisplayType.SILENT,
    timestamp: message.timestampCreation,
    isRead: message.status !== OperatorMessageStatus.UNREAD,
    title: message.title ?? '',
    text: message.message ?? '',
    imageUrl: message.imageUrl,
    link: message.linkUrl,
  }
}

/**
 * A notification without a display type becomes silent. The snack bar filter looks at the raw
 * notification, so this default does not affect it.
 */
export function fromAlcrNotification(
  notification: NotificationOfType<FrontNotificationType.ALCR_NOTIFICATION>,
): CustomerMessage {
  const { id, timestamp, isRead, imageUrl, buttonAction } = notification
  return {
    id,
    source: CustomerNotificationMessageSource.ALCR,
    displayType: notification.displayType ?? DisplayType.SILENT,
    timestamp,
    isRead,
    title: notification.title ?? '',
    text: notification.message ?? '',
    imageUrl,
    link: notification.ctaButtonLink,
    buttonText: notification.ctaButtonText,
    buttonAction,
  }
}

export function fromReferralNotification(
  { id, timestamp, isRead, payload }: NotificationOfType<FrontNotificationType.REFPRG>,
  $t: TranslationFunction,
): CustomerMessage[] {
  // An empty array lets the caller's `flatMap` drop a notification that has nothing to say.
  if (!payload) return []
  const title = $t('TOVU_REFERRAL_PROGRAM_NOTIFICATION_TITLE')
  // The key is built from the type, so every referral type needs a translation of its own.
  const text = $t(`TOVU_REFERRAL_MESSAGE_${payload.type}`)
  const message = { id, displayType: DisplayType.SILENT, timestamp, isRead, title, text }
  // Only the eligibility rules keep their payload and the source `REF`, for which `MESSAGE_BODIES`
  // has a component. The other types become `TEXT`, which has none, so their text is shown.
  if (payload.type === RefProgramNotificationType.BONUS_ELIGIBILITY_RULES) {
    return [{ ...message, source: CustomerNotificationMessageSource.REF, payload }]
  }
  const button = OWN_REWARDS.includes(payload.type)
    ? { link: REWARD_LINK, buttonText: $t('TOVU_NOTIFICATION_TO_BONUSES') }
    : {}
  return [{ ...message, ...button, source: CustomerNotificationMessageSource.TEXT }]
}

export function fromLevelNotification(
  notification: NotificationOfType<FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION>,
  $t: TranslationFunction,
): PathToVipMessage {
  // Unlike a referral, a level notification without a payload is kept, with an empty level name
  // and an empty payload object.
  const { id, timestamp, isRead, payload } = notification
  return {
    id,
    source: CustomerNotificationMessageSource.PATH_TO_VIP,
    displayType: DisplayType.SILENT,
    timestamp,
    isRead,
    title: $t('TOVU_PTV_CUSTOMER_TITLE', { levelName: payload?.levelName ?? '' }),
    text: $t('TOVU_NOTIFICATION_NEW_LEVEL'),
    payload: payload ?? {},
  }
}
