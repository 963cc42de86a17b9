import { FrontNotificationType, RefProgramNotificationType } from '@/api/enums/notifications'
import type { FrontNotification, ListedNotification } from '@/api/types/notifications/frontNotifications'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isNumber, isRecord, isString, isTimestamp } from '@/kernel/guards/guards'
import { listOf, optional, recordOf } from '@/kernel/guards/readAnswer'

export type NotificationOfType<Type extends FrontNotificationType> = Extract<ListedNotification, { type: Type }>

const text = optional(isString)
const hasCommonFields = recordOf({ id: isString, timestamp: isTimestamp, restrictedRoutes: optional(listOf(isString)) })
const hasEither = (one: string, other: string) => (value: unknown) => isRecord(value) && !!(value[one] || value[other])

/** The kinds that the application shows, and what each needs. */
const KINDS = new Map<unknown, ((value: unknown) => boolean)[]>([
  [
    FrontNotificationType.ALCR_NOTIFICATION,
    [
      recordOf({ title: text, message: text, ctaButtonLink: text, ctaButtonText: text, imageUrl: text }),
      recordOf({ iconName: text, autoClosePeriod: optional(isNumber) }),
      hasEither('title', 'message'),
    ],
  ],
  [
    FrontNotificationType.FOMO_BONUS_CREATED,
    [
      recordOf({ message: text, bonusCampaignName: text, actionUrl: text, availableBefore: optional(isTimestamp) }),
      hasEither('message', 'bonusCampaignName'),
    ],
  ],
  [FrontNotificationType.VIDEO_VERIFICATION, [recordOf({ message: isString })]],
  [
    FrontNotificationType.REFPRG,
    [recordOf({ payload: recordOf({ type: bindIsEnumValueType(RefProgramNotificationType) }) })],
  ],
  [
    FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION,
    [recordOf({ payload: recordOf({ levelName: isString, benefits: optional(listOf()) }) })],
  ],
  [FrontNotificationType.APP_BONUS_CREATED, [recordOf({ payload: recordOf({ title: isString, actionUrl: text }) })]],
  [FrontNotificationType.PLAY_TIME_ENDED, []],
])

export function isUsableNotification(value: unknown): value is FrontNotification {
  return isRecord(value) && hasCommonFields(value) && !!KINDS.get(value.type)?.every((check) => check(value))
}

/** A socket frame has no marks and a poll may be older than a tap, so a mark is never taken back. */
export function mergeNotification(
  held: ListedNotification | undefined,
  arrived: FrontNotification & Partial<Pick<ListedNotification, 'isRead' | 'isClicked'>>,
): ListedNotification {
  const marks = {
    isRead: Boolean(held?.isRead || arrived.isRead),
    isClicked: Boolean(held?.isClicked || arrived.isClicked),
  }
  if (!held) return { ...arrived, ...marks }
  // Its content does not change, and the list has fewer fields of some kinds than the socket.
  const merged = Object.assign({}, arrived, held, marks)
  const isSame = held.isRead === marks.isRead && held.isClicked === marks.isClicked
  return isSame && Object.keys(merged).length === Object.keys(held).length ? held : merged
}

/** Whether it must not pop up on the page of that name. */
export function isRestrictedOn({ restrictedRoutes }: FrontNotification, routeName: unknown): boolean {
  return isString(routeName) && !!restrictedRoutes?.includes(routeName)
}
