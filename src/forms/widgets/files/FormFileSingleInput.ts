/*
 * Connects the one-file control to a form field, showing the held file's name and reporting a
 * choice as the field's value.
 */
import FileSingleInput from '@/forms/files/FileSingleInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormSingleFile, useSingleFileEvents } from './fileMappings'

export default createFormFieldWidget(FileSingleInput, {
  name: 'FormFileSingleInput',
  useComponentProps: useFormSingleFile,
  useEvents: useSingleFileEvents,
})
