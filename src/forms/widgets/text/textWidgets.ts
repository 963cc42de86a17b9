import { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import SuggestEmailInput from '@/forms/inputs/text/SuggestEmailInput.vue'
import TextInput from '@/forms/inputs/text/TextInput.vue'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useCommonFormWidgetProps } from '@/forms/widgets/core/useCommonFormWidgetProps'
import { useBaseFormWidgetEvents, useFormInputButtonsEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'

function useTextEvents(emit: WidgetEmit, props: FormWrapperWidgetProps) {
  return { ...useBaseFormWidgetEvents(emit), ...useFormInputButtonsEvents(emit, props) }
}

export const FormText = createFormFieldWidget(TextInput, {
  name: 'FormText',
  useComponentProps: (props) => useCommonFormWidgetProps(props, TextInputTypes.TEXT),
  useEvents: useTextEvents,
})

export const FormEmail = createFormFieldWidget(TextInput, {
  name: 'FormEmail',
  useComponentProps: (props) => useCommonFormWidgetProps(props, TextInputTypes.EMAIL),
  useEvents: useTextEvents,
})

export const FormSuggestEmail = createFormFieldWidget(SuggestEmailInput, {
  name: 'FormSuggestEmail',
  useComponentProps: (props) => useCommonFormWidgetProps(props, TextInputTypes.EMAIL),
})
