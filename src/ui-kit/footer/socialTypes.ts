/*
 * Pairs the social networks the app knows with the icons that stand for them. The Record type
 * makes the compiler reject a network added to the enum without an icon in the table.
 */
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

export enum SocialType {
  FACEBOOK = 'facebook',
  INSTAGRAM = 'instagram',
  OK = 'ok',
  VK = 'vk',
  RSS = 'rss',
  TELEGRAM = 'telegram',
  /** Any network that has no icon here. */
  OTHER = 'other',
}

export const mappedSocialIcons: Readonly<Record<SocialType, IconName>> = {
  [SocialType.FACEBOOK]: CommonIconName.FB_CIRCLE,
  [SocialType.INSTAGRAM]: CommonIconName.INSTAGRAM_CIRCLE,
  [SocialType.OK]: CommonIconName.OK_CIRCLE,
  [SocialType.VK]: CommonIconName.VK_CIRCLE,
  [SocialType.RSS]: CommonIconName.RSS_CIRCLE,
  [SocialType.TELEGRAM]: CommonIconName.TELEGRAM_CIRCLE,
  [SocialType.OTHER]: CommonIconName.GLOBE,
}
