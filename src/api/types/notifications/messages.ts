/*
 * Describes operator messages, whose title, text, image and link may each be null, and the inputs
 * for message ids, push settings and push tokens; a numeric message id must become a string before
 * it fits `MessageIdInput`.
 */
import type { OperatorMessageStatus, PushNotificationAction } from '@/api/enums/notifications'

export interface OperatorMessage {
  id: number | string
  title: string | null
  /** HTML. */
  message: string | null
  timestampCreation: number
  status: OperatorMessageStatus
  imageUrl: string | null
  linkUrl: string | null
}

export interface MessageIdInput {
  messageId: string
}

export interface PushSettings {
  isBetOutcomePushEnabled: boolean
  isWinOnlyBetOutcomePushEnabled: boolean
  isForgottenCouponPushEnabled: boolean
}

export interface PushTokenInput {
  token: string
  deviceId: string
  deviceType: 'android'
}

export interface PushStatusInput {
  action: PushNotificationAction
  metadata: { key: string; value: string }[]
}
