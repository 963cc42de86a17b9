/*
 * Defines the plain text, email and suggesting email widgets on top of the common props. The first
 * two share a control and also report presses on its icons and suffix button. Only the plain text
 * widget gets a function that rewrites what was typed to fit the schema's pattern.
 */
import { computed } from 'vue'
import { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import SuggestEmailInput from '@/forms/inputs/text/SuggestEmailInput.vue'
import { createTextFilter, findFittingText } from '@/forms/inputs/text/textFilter'
import TextInput from '@/forms/inputs/text/TextInput.vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useCommonFormWidgetProps } from '@/forms/widgets/core/useCommonFormWidgetProps'
import { useBaseFormWidgetEvents, useFormInputButtonsEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'

function useTextEvents(emit: WidgetEmit, props: FormWrapperWidgetProps) {
  return { ...useBaseFormWidgetEvents(emit), ...useFormInputButtonsEvents(emit, props) }
}

/**
 * The filter is a computed of its own, so it is rebuilt when the pattern changes and not on each
 * typed value. `rewrite` is added last, so an option of that name cannot replace it.
 */
function useTextProps(props: FormWrapperWidgetProps) {
  const { componentProps } = useCommonFormWidgetProps(props, TextInputTypes.TEXT)
  const pattern = computed(() => createTextFilter(props.extraProperties?.pattern))
  // Without a filter or a fitting text, the typed text stays. For eight or more of `[a-z0-9-]`, '
  // wallet-7 ' becomes 'wallet-7', but ' wallet ' has too few characters and is kept.
  const rewrite = (typed: string) => (pattern.value && findFittingText(typed, pattern.value)) ?? typed
  return { componentProps: computed(() => ({ ...componentProps.value, rewrite })) }
}

export const FormText = createFormFieldWidget(TextInput, {
  name: 'FormText',
  useComponentProps: useTextProps,
  useEvents: useTextEvents,
})

export const FormEmail = createFormFieldWidget(TextInput, {
  name: 'FormEmail',
  // The type is a default: a `type` among the options wins over it.
  useComponentProps: (props) => useCommonFormWidgetProps(props, TextInputTypes.EMAIL),
  useEvents: useTextEvents,
})

export const FormSuggestEmail = createFormFieldWidget(SuggestEmailInput, {
  name: 'FormSuggestEmail',
  // Has the same props as the email widget, but names no events of its own, so the button events
  // are not added here.
  useComponentProps: (props) => useCommonFormWidgetProps(props, TextInputTypes.EMAIL),
})
