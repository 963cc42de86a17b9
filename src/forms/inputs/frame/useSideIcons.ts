/*
 * Computes the properties of the two icons beside a field's text from the icon props and the
 * field's state refs. Both share the button flag and the error colour.
 */
import { computed, type Ref } from 'vue'
import type { InputIconProps } from '@/forms/inputs/core/inputProps'

type FieldState = Record<'isFocus' | 'isEmpty' | 'hasError', Readonly<Ref<boolean>>>

/** The properties of the `InputSideIcon` before and after a field's text. */
export function useSideIcons(props: InputIconProps, { isFocus, isEmpty, hasError }: FieldState) {
  const common = computed(() => ({ isButton: props.clickableIcon, errorColor: hasError.value }))
  // The prefix icon is bright with focus or with text, so it dims only in an empty field without
  // focus.
  return {
    prefixIconProps: computed(() => ({
      ...common.value,
      isPrefix: true,
      iconName: props.prefixIconName,
      brightColor: isFocus.value || !isEmpty.value,
    })),
    suffixIconProps: computed(() => ({
      ...common.value,
      isSuffix: true,
      iconName: props.suffixIconName,
      title: props.suffixIconTitle,
    })),
  }
}
