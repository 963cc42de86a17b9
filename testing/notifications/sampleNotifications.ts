/*
 * Builders of valid notifications for tests, which override only the fields they care about.
 */
import { DisplayType, FrontNotificationType } from '@/api/enums/notifications'
import type { NewNotification } from '@backend/notifications/frontNotifications'

type Sample<Type> = Extract<NewNotification, { type: Type }>
type News = Sample<FrontNotificationType.ALCR_NOTIFICATION>
type Offer = Sample<FrontNotificationType.FOMO_BONUS_CREATED>

/**
 * The fields are spread last, so they win over the defaults.
 */
export const news = (title: string, fields: Partial<News> = {}): News => ({
  type: FrontNotificationType.ALCR_NOTIFICATION,
  title,
  message: 'Take a look.',
  displayType: DisplayType.SILENT,
  ...fields,
})

/**
 * The deadline is reckoned at each call, ten minutes (600,000 ms) ahead.
 */
export const fomoOffer = (fields: Partial<Offer> = {}): Offer => ({
  type: FrontNotificationType.FOMO_BONUS_CREATED,
  bonusId: '77',
  bonusCampaignName: 'Evening reload',
  message: 'Get 50% on your next deposit.',
  availableBefore: Date.now() + 600_000,
  ...fields,
})
