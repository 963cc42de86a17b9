import type { CSSProperties } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { isRecord, isString } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { getNavigationItemIconLocation } from '@/kernel/media/assets'
import type { NavigationItem } from '@/stores/navigation/navigationItem'

export enum ShowcaseNavigationItemType {
  Icon = 'Icon',
  Image = 'Image',
}

/** The items that are shown only under a condition. */
export enum ShowcaseNavigationItemId {
  ZERO_MARGIN = 'showcase-zero-margin',
  HIGHEST_ODDS = 'showcase-highest-odds',
  SPORTLINE_FAVORITE_EVENTS = 'showcase-sportline-favorite',
}

/** The class names that mean more than a look. */
export enum ShowcaseNavigationItemName {
  ACTIONS = 'actions',
  BETGAMES = 'betgames',
  BONUS_CALENDAR = 'bonus-calendar',
  CHERRY = 'cherry',
  CYBERSPORT = 'cybersport',
  FASTGAMES = 'fastgames',
  LIVE = 'live',
  ROULETTE = 'roulette',
  TV = 'tv',
  ZERO_MARGIN = 'zero-margin',
}

export type ShowcaseIcon =
  | { is: ShowcaseNavigationItemType.Icon; props: { name: string } }
  | { is: ShowcaseNavigationItemType.Image; props: { src: string; alt: string; style: CSSProperties } }

export interface ShowcaseItem {
  /** Changes with the theme. */
  key: string
  /** "{newline}" breaks the line. */
  name: string
  className?: string
  icon?: ShowcaseIcon
  location: RouteLocationRaw
  isHighlighted: boolean
  routerLinkThemeStyle: CSSProperties
}

/** The browser itself ignores a property or a value that it does not know. */
const isStyle = (value: unknown): value is CSSProperties => isRecord(value)

/** One theme's part of a JSON text such as `{"dark": {…}, "light": {…}}`. Anything else gives no style. */
export function getThemeStyle(text: unknown, theme: string): CSSProperties {
  const styles = isString(text) ? Json.parse(text, { validator: isRecord }) : undefined
  const style = styles?.[theme.toLowerCase()]
  return isStyle(style) ? style : {}
}

export function getShowcaseIcon(
  { icon, iconCdn, props }: NavigationItem,
  { theme, imageCdnUrl }: { theme: string; imageCdnUrl: string },
): ShowcaseIcon | undefined {
  if (icon) return { is: ShowcaseNavigationItemType.Icon, props: { name: icon.name } }
  const src = getNavigationItemIconLocation(iconCdn?.src, theme, imageCdnUrl)
  if (!iconCdn || !src) return undefined

  const { width, height } = iconCdn
  const toLength = (size: number | string) => (typeof size === 'number' ? `${size}px` : size)
  return {
    is: ShowcaseNavigationItemType.Image,
    props: {
      src,
      alt: '',
      style: { width: toLength(width), height: toLength(height), ...getThemeStyle(props?.iconStyle, theme) },
    },
  }
}
