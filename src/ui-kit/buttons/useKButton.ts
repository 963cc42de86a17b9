/*
 * Builds the class modifiers and icon props of one button style on top of the state that a shared
 * base composable works out. Props flow into computed values, so a changed prop updates classes
 * and icon together, and the base's own results are passed on beside them.
 */
import { computed } from 'vue'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { VSpinnerColor } from '@/ui-kit/loaders/loaderOptions'
import type { ButtonSlots, VButtonProps } from './buttonProps'
import { useBaseButton } from './useBaseButton'

export function useKButton(props: VButtonProps, slots: ButtonSlots) {
  const base = useBaseButton(props, slots)
  const { hasText, isIconOnly, isIconRight } = base

  const modifiers = computed(() => {
    // A missing kind counts as primary: the key `k-button--kind-undefined` is then built, but its
    // value is false, so no such class appears.
    const isSpecialKind = !!props.kind && props.kind !== ButtonKind.PRIMARY
    const isSpecialHeight = !!props.height && props.height !== ButtonHeight.LARGE
    const isIconLeft = hasText.value && !!props.iconName && !props.iconRight
    return {
      [`k-button--kind-${props.kind}`]: isSpecialKind,
      [`k-button--height-${props.height}`]: isSpecialHeight,
      [`k-button--text-${props.textColor}`]: !!props.textColor,
      'k-button--rounded': props.rounded,
      'k-button--icon-left': isIconLeft,
      'k-button--icon-right': isIconRight.value,
      'k-button--uppercase': props.isUppercase,
      'k-button--absolute': props.isAbsolutePosition,
      'k-button--no-paddings': props.isNoPaddings,
      'base-button--icon-only': isIconOnly.value,
      'base-button--full-width': props.fullWidth,
      'base-button--loading': props.isLoading,
    }
  })

  // While loading there is neither name nor size, so whatever receives this object has to switch
  // on the same `isLoading`.
  const iconProps = computed(() =>
    props.isLoading
      ? { color: VSpinnerColor.PARENT, customSize: true }
      : { name: props.iconName, size: props.iconSize ?? IconSize.SIZE_16 },
  )

  const iconClassModifiers = computed(() => ({
    'base-button__loader': props.isLoading,
    'base-button__icon--right': props.iconRight,
  }))

  return { ...base, modifiers, iconProps, iconClassModifiers }
}
