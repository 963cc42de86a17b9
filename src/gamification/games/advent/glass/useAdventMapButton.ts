import { computed } from 'vue'
import { getIcons } from '@/gamification/games/advent/assets/getIcons'
import { useI18n } from '@/stores/i18n/useI18n'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

export enum AdventMapButtonKind {
  PRIMARY = 'primary',
  ACCENT = 'accent',
  LIGHT = 'light',
  TRANSPARENT = 'transparent',
  GLASS = 'glass',
}

export enum AdventMapButtonSize {
  SIZE_20 = 'size-20',
  SIZE_34 = 'size-34',
  SIZE_42 = 'size-42',
  SIZE_44 = 'size-44',
  SIZE_48 = 'size-48',
}

export interface AdventMapButtonProps {
  kind?: AdventMapButtonKind
  /** Its height. */
  size?: AdventMapButtonSize
  label?: string
  /** An icon of the kit; it wins over a picture. */
  iconName?: IconName
  /** By default it follows the button's size. */
  iconSize?: IconSize
  /** The address of a picture. */
  imageSrc?: string
  /** The picture's densities. */
  imageSrcset?: string
  /** The icon or picture follows the label. */
  iconRight?: boolean
  /** A circle or a pill. */
  rounded?: boolean
  /** As wide as its container. */
  fullWidth?: boolean
  /** A spinner in place of the content; it takes no press. */
  loading?: boolean
  /** It takes no press. */
  disabled?: boolean
  /** A light that passes over it. */
  shine?: boolean
  /** Takes taps beside it too. */
  expandTapArea?: boolean
  /** Its name for a screen reader. */
  ariaLabel?: string
}

const defaultIconSize = {
  [AdventMapButtonSize.SIZE_20]: IconSize.SIZE_20,
  [AdventMapButtonSize.SIZE_34]: IconSize.SIZE_12,
  [AdventMapButtonSize.SIZE_42]: IconSize.SIZE_18,
  [AdventMapButtonSize.SIZE_44]: IconSize.SIZE_16,
  [AdventMapButtonSize.SIZE_48]: IconSize.SIZE_20,
}

export function useAdventMapButton(props: AdventMapButtonProps) {
  return {
    iconSize: computed(() => props.iconSize ?? defaultIconSize[props.size ?? AdventMapButtonSize.SIZE_44]),
    isGlass: computed(() => props.kind === AdventMapButtonKind.GLASS),
    hasGlow: computed(() => props.kind === AdventMapButtonKind.PRIMARY),
    isDisabled: computed(() => props.disabled || props.loading),
  }
}

/** The way out, the same on the intro and on the map. */
export function useHomeButtonProps() {
  const { $t } = useI18n()
  return computed((): AdventMapButtonProps => ({
    kind: AdventMapButtonKind.GLASS,
    size: AdventMapButtonSize.SIZE_42,
    imageSrc: getIcons().home,
    ariaLabel: $t('TOVU_LANDING_ADVENT_MAP_HOME'),
    rounded: true,
  }))
}
