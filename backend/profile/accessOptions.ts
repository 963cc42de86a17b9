/*
 * Builds the navigation rows that lead to the ways of reaching the site. One row builder gives
 * both menus the same title, route and icon; the customer's row also carries the single options as
 * children, while the guest's is a plain link placed after the rules.
 */
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { NavigationItem } from '@backend/core/defineSubject'
import { link } from '@backend/frame/menuItems'

/**
 * Label and props follow the spread, so they win over anything that link sets under the same keys.
 */
const options: NavigationItem[] = [
  {
    ...link('access-personal-link', 'Personal link', RouteName.ACCESS_OPTIONS_PERSONAL_LINK, CommonIconName.KEY),
    label: 'An address that is yours alone',
    props: { isPersonalLink: true },
  },
  {
    ...link('access-android-app', 'Android app', RouteName.ACCESS_OPTIONS_ANDROID_APP, CommonIconName.OS_ANDROID),
    label: 'Finds a working address by itself',
    props: { isAndroidAppLink: true },
  },
  {
    ...link('access-telegram', 'Telegram channel', RouteName.ACCESS_OPTIONS_TELEGRAM_CHANNEL, CommonIconName.TELEGRAM),
    label: 'New addresses, as soon as they open',
  },
  {
    ...link('access-bookmark', 'Bookmark', RouteName.ACCESS_OPTIONS_ADD_BOOKMARK, CommonIconName.STAR_OUTLINE),
    label: 'One tap from your browser',
  },
  {
    ...link('access-callback', 'Contact us', RouteName.ACCESS_OPTIONS_CALLBACK, CommonIconName.PHONE_INCOMING),
    label: 'We tell you the address',
  },
]

/**
 * Only the id varies, because the row stands in two menus.
 */
const row = (id: string) => link(id, 'Access to the site', RouteName.ACCESS_OPTIONS, CommonIconName.GLOBE)

export const accessOptionsRow: NavigationItem = { ...row('profile-access-options'), children: options }

/** A guest has no profile page to find them on. */
export const guestAccessOptionsRow: NavigationItem = {
  ...row('sidebar-access-options'),
  after: 'sidebar-rules',
  audience: 'guest',
}
