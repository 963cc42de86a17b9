/*
 * Connects the control for several files to a form field, handing it a list of errors whole and
 * reporting files one by one.
 */
import FileMultipleInput from '@/forms/files/FileMultipleInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormMultipleFiles, useMultipleFileEvents } from './fileMappings'

export default createFormFieldWidget(FileMultipleInput, {
  name: 'FormFileMultipleInput',
  useComponentProps: useFormMultipleFiles,
  useEvents: useMultipleFileEvents,
})
