/*
 * Translates between form fields and the file controls. The props mappings share one base and
 * differ in how they pass the value and the errors. The event mappings turn a control's file event
 * into form data: a single choice is the field's value, while a multiple one is stored under the
 * key of one item.
 */
import { computed } from 'vue'
import type { MultipleFileEvent, SingleFileEvent } from '@/forms/files/fileInputProps'
import { getDataKey } from '@/forms/schema/dataKeys'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { useFormDataEvents, type WidgetEmit } from '@/forms/widgets/core/widgetEvents'
import { getWrapperHintProperties } from '@/forms/widgets/core/widgetHints'
import { isFile } from '@/kernel/media/FileUtils'

/**
 * Later entries win: options may replace the name, label and disabled state, but not the error,
 * hint, hint link or autofocus.
 */
function getFileFieldProps(props: FormWrapperWidgetProps) {
  const { name, title: label, disabled, autofocus } = props
  return { name, label, disabled, ...props.options, ...getWrapperHintProperties(props), autofocus }
}

export function useFormSingleFile(props: FormWrapperWidgetProps) {
  // A value that is not a file gives no name, and then a `fileName` among the options still shows,
  // since the options are spread later.
  const componentProps = computed(() => ({
    fileName: isFile(props.value) ? props.value.name : undefined,
    ...getFileFieldProps(props),
  }))
  return { componentProps }
}

export function useFormMultipleFiles(props: FormWrapperWidgetProps) {
  // The shared props cut the errors down to the first message, so a list has to be put back after
  // them.
  const componentProps = computed(() => ({
    ...getFileFieldProps(props),
    ...(Array.isArray(props.error) && { error: props.error }),
  }))
  return { componentProps }
}

export function useFormDroppedFiles(props: FormWrapperWidgetProps) {
  // The list moves to `formErrors`, and `error` is cleared, or the first message would be passed a
  // second time.
  const componentProps = computed(() => ({
    ...getFileFieldProps(props),
    ...(Array.isArray(props.error) && { formErrors: props.error, error: undefined }),
  }))
  return { componentProps }
}

// A choice counts as touching the field: the chooser is another screen, and no blur follows it.

export function useSingleFileEvents(emit: WidgetEmit) {
  // An empty choice reports undefined. `emitInput` is left out, so the control's input event is
  // not passed on.
  const { emitChange, emitFocus, emitBlur } = useFormDataEvents(emit, ({ target }: SingleFileEvent) => ({
    name: target.name,
    value: target.files?.[0],
    fieldOriginalName: target.name,
  }))
  return { emitChange, emitFocus, emitBlur }
}

export function useMultipleFileEvents(emit: WidgetEmit) {
  // `name` is the key of the one item at `selectedIndex`, while `fieldOriginalName` stays the
  // whole field. An index past the end of the files reports undefined for that item.
  const { emitChange, emitFocus, emitBlur } = useFormDataEvents(emit, ({ target }: MultipleFileEvent) => ({
    name: getDataKey(target.name, target.selectedIndex),
    value: target.files[target.selectedIndex],
    fieldOriginalName: target.name,
  }))
  return { emitChange, emitFocus, emitBlur }
}
