/*
 * Derives a notice's layout from its props: whether it fits on one line, which buttons it has and
 * whether the cross is shown. Buttons without a label are dropped first, and the cross then
 * depends on both the line layout and the buttons that remain.
 */
import { computed } from 'vue'
import type { VButtonProps } from '@/ui-kit/buttons/buttonProps'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { SnackbarContentProps } from './snackbarProps'

/** Nothing for a record without a label. */
function toButton(record: VButtonProps | undefined, kind: ButtonKind, isDone = false): VButtonProps | undefined {
  if (!record?.label) return undefined
  // The record is spread first, so the fields below it overrule its own.
  return {
    ...record,
    kind: record.kind ?? kind,
    iconName: isDone ? CommonIconName.CHECK_FILLED : record.iconName,
    height: ButtonHeight.TINY,
    rounded: true,
    isUppercase: false,
  }
}

export function useSnackbarContent(props: SnackbarContentProps) {
  // True when exactly one of title and text is filled; an empty string counts as missing, and with
  // neither the result is false.
  const isSingleLine = computed(() => !props.isFomo && !props.title !== !props.text)

  const primary = computed(() => {
    const label = props.buttonLabel || props.primaryButton?.label
    return toButton({ ...props.primaryButton, label }, ButtonKind.PRIMARY, props.isPrimaryButtonDone)
  })
  const secondary = computed(() => toButton(props.secondaryButton, ButtonKind.SECONDARY, props.isSecondaryButtonDone))
  // Clearing `kind` makes `toButton` fall back to the link look, whatever the record asks for.
  const link = computed(() => toButton({ ...props.linkButton, kind: undefined }, ButtonKind.TRANSPARENT_LINK))

  const hasButtons = computed(() => !!(primary.value || secondary.value || link.value))
  const hasCross = computed(() => props.hasClose && !(isSingleLine.value && hasButtons.value))

  return { isSingleLine, primary, secondary, link, hasCross }
}
