/*
 * Connects the drag-and-drop file control to a form field, handing it a list of errors as
 * `formErrors` and reporting files one by one.
 */
import FileDragAndDropInput from '@/forms/files/FileDragAndDropInput.vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormDroppedFiles, useMultipleFileEvents } from './fileMappings'

export default createFormFieldWidget(FileDragAndDropInput, {
  name: 'FormFileDragAndDropInput',
  useComponentProps: useFormDroppedFiles,
  useEvents: useMultipleFileEvents,
})
