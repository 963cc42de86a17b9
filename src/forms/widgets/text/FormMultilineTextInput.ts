/*
 * Connects the multiline text control to a form field, with a length limit from the schema.
 */
import { computed } from 'vue'
import MultilineTextInput from '@/forms/inputs/text/MultilineTextInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useCommonFormWidgetProps } from '@/forms/widgets/core/useCommonFormWidgetProps'

export default createFormFieldWidget(MultilineTextInput, {
  name: 'FormMultilineTextInput',
  useComponentProps(props) {
    const { componentProps } = useCommonFormWidgetProps(props)
    // The schema's limit comes first, so options win: 500 in the schema and 200 in the options
    // give 200.
    return {
      componentProps: computed(() => ({ maxLength: props.extraProperties?.maxLength, ...componentProps.value })),
    }
  },
})
