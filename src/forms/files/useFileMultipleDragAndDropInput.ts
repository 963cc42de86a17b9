/*
 * Extends the shared file list with what a drop area shows: a tile for each file, the errors and
 * the active state of the zone.
 */
import { computed, ref, type EmitFn } from 'vue'
import type { FileDragAndDropInputProps, FileInputEvents, MultipleFileEvent } from './fileInputProps'
import { useMultipleFileInput } from './useMultipleFileInput'

export function useFileMultipleDragAndDropInput(
  props: FileDragAndDropInputProps,
  emit: EmitFn<FileInputEvents<MultipleFileEvent>>,
) {
  const list = useMultipleFileInput(props, emit)
  const isDropZoneActive = ref(false)
  // Empty entries are dropped for display only. The tiles look up `formErrors` by index, so that
  // array must keep an empty place for each good file ahead of a refused one.
  const errorList = computed(() => props.formErrors?.filter(Boolean) ?? [])

  const tiles = computed(() =>
    list.records.value.map(({ id, name, isImageFile, base64String }, index) => ({
      id,
      props: { name, isImageFile, imageSrc: base64String, hasError: !!props.formErrors?.[index] },
    })),
  )

  function onDrop({ dataTransfer }: DragEvent) {
    isDropZoneActive.value = false
    list.handleFileList(Array.from(dataTransfer?.files ?? []))
  }

  return {
    ...list,
    tiles,
    errorList,
    isDropZoneActive,
    hasError: computed(() => !!props.error || !!props.errorRight || errorList.value.length > 0),
    onDrop,
  }
}
