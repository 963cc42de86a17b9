/*
 * Connects the photo control to a form field, with the same events as the one-file control.
 */
import { computed } from 'vue'
import VPhotoInput from '@/forms/photo/VPhotoInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useSingleFileEvents } from './fileMappings'

export default createFormFieldWidget(VPhotoInput, {
  name: 'FormPhotoInput',
  // The name comes last, so options cannot replace it. Title, error and hints are not passed.
  useComponentProps: (props) => ({ componentProps: computed(() => ({ ...props.options, name: props.name })) }),
  useEvents: useSingleFileEvents,
})
