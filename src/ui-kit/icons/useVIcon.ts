import { computed } from 'vue'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconDirection } from '@/vocabulary/icons/IconDirection'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { useIconPath, useIconsRegistry } from './iconsRegistry'

export interface VIconProps {
  /** The icon to draw. */
  name?: IconName
  size?: IconSize
  /** Where an arrow, chevron, triangle or dropdown points; other icons never turn. */
  direction?: IconDirection
  /** The id of a gradient in the page to paint the drawing with. */
  customFill?: string
  /** Written into the `title` attribute. */
  title?: string
  /** Makes the icon a button that the keyboard reaches. */
  isClickable?: boolean
  /** What a screen reader calls the clickable icon. */
  actionLabel?: string
}

const TURNABLE_ICONS: readonly (IconName | undefined)[] = [
  CommonIconName.ARROW,
  CommonIconName.CHEVRON,
  CommonIconName.TRIANGLE,
  CommonIconName.DROPDOWN,
]

export function useVIcon(props: VIconProps) {
  const { icons } = useIconsRegistry()
  const { getIconPath } = useIconPath()

  return {
    iconPath: computed(() => (props.name ? getIconPath(props.name) : undefined)),
    hasSize: computed(() => !!props.size && props.size !== IconSize.SIZE_20 && props.size !== IconSize.DEFAULT),
    hasDirection: computed(() => props.direction !== IconDirection.EAST && TURNABLE_ICONS.includes(props.name)),
    isLoading: computed(() => icons.size === 0),
  }
}
