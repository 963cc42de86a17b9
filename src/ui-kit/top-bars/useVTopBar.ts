import { computed } from 'vue'
import type { VButtonProps } from '@/ui-kit/buttons/buttonProps'
import { useControlLabel } from '@/ui-kit/modals/header/useControlLabel'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { Tag } from '@/vocabulary/Tag'

export interface TopBarProps {
  /** The title, as plain text. */
  title?: string
  /** Makes the back button a link to this address; a tap still only emits. */
  prefixHref?: string
  /** The icon of the back button; an arrow by default. */
  iconName?: IconName
  /** A dark icon, for a light picture. */
  isDarkIcon?: boolean
}

export function useVTopBar(props: TopBarProps) {
  const getLabel = useControlLabel()

  const buttonProps = computed((): VButtonProps => {
    const iconName = props.iconName ?? CommonIconName.ARROW_LEFT
    return {
      kind: ButtonKind.TRANSPARENT,
      height: ButtonHeight.LARGE,
      iconName,
      iconSize: IconSize.SIZE_24,
      ariaLabel: getLabel(iconName),
      ...(props.prefixHref ? { tag: Tag.A, href: props.prefixHref } : { tag: Tag.SPAN }),
    }
  })

  return { buttonProps }
}
