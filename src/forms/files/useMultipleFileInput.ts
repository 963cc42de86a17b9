/*
 * Keeps the chosen files of a control that takes several and reports each change to the parent,
 * one event for each index concerned. The list sits in a shallowRef, so it is replaced and not
 * mutated, and it must be replaced before the events go out, because they are built from it. An
 * item can also leave some time after it was added, when reading its file fails.
 */
import { computed, shallowRef, type EmitFn } from 'vue'
import { isNumber } from '@/kernel/guards/guards'
import { createUniqueId } from '@/kernel/values/identifiers'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { AlertIconName } from '@/vocabulary/icons/AlertIconName'
import { getImageOrIcon } from '@/vocabulary/icons/dialogPicture'
import type { DialogImage } from '@/stores/dialogs/dialogRecord'
import type { FileInputEvents, FileListProps, MultipleFileEvent } from './fileInputProps'
import { getFileRecord, type FileRecord } from './fileRecord'

/** The files of a list control. Each change is reported item by item. */
export function useMultipleFileInput(props: FileListProps, emit: EmitFn<FileInputEvents<MultipleFileEvent>>) {
  const { $t } = useI18n()
  const records = shallowRef<readonly FileRecord[]>([])
  const uniqueId = computed(() => createUniqueId(props.name || 'input'))
  // Without a numeric `max` there is no limit. The clamp matters when `max` falls below the number
  // of files held: with a room of -1, `slice(0, -1)` would still let two of three new files in.
  const room = computed(() => Math.max(0, (isNumber(props.max) ? props.max : Infinity) - records.value.length))
  // The keys pdf and jpg give `.pdf, .jpg`. No types give undefined instead of an empty string.
  const acceptedFileTypes = computed(() => {
    const extensions = Object.keys(props.fileTypes ?? {})
    return extensions.map((extension) => `.${extension}`).join(', ') || undefined
  })

  // `files` is the whole list after the change, not just the item concerned, so all events of one
  // change carry the same files.
  const getEvent = (selectedIndex: number): MultipleFileEvent => ({
    target: { files: records.value.map(({ record }) => record), selectedIndex, name: props.name ?? '' },
  })
  // The record removes itself from this list through `removeFile` if its file proves unreadable.
  const toRecord = (file: File) => getFileRecord(file, props.fileTypes, removeFile)

  function handleFileList(files: readonly File[] | null) {
    const start = records.value.length
    records.value = [...records.value, ...(files ?? []).slice(0, room.value).map(toRecord)]
    // Only the places that were really filled are reported: with a `max` of 3 and two files held,
    // three more files add one and emit index 2 alone.
    for (let index = start; index < records.value.length; index++) emit('change', getEvent(index))
  }

  function onReplace(files: readonly File[] | null, index: number) {
    const file = files?.[0]
    if (!file || !records.value[index]) return
    // The replacement is a new record with its own id, so a late read failure of the old file no
    // longer finds its record and cannot remove the new one.
    records.value = records.value.map((record, position) => (position === index ? toRecord(file) : record))
    emit('change', getEvent(index))
  }

  // By the record, not by its index: the list may shift while a file is read or the question is open.
  function removeFile(record: FileRecord) {
    const index = records.value.indexOf(record)
    // A failed read may have removed the record while the question was open; then there is nothing
    // left to report.
    if (index === -1) return
    records.value = records.value.filter((other) => other !== record)
    // The items behind it have moved up, and the last place is now empty.
    for (let moved = records.value.length; moved >= index; moved--) emit('change', getEvent(moved))
  }

  async function removeByIndex(index: number) {
    const record = records.value[index]
    if (!record) return
    const isMeant = await askToConfirm({
      ...getImageOrIcon<DialogImage>({ alertIcon: AlertIconName.QUESTION_MARK }),
      confirmMessage: $t('TOVU_SIDENT_DELETE_FILE_CONFIRMATION'),
      buttons: [{ label: $t('TOVU_IMAGE_DELETE') }],
      width: ModalWidth.SMALL,
      dataTestId: 'file-input-remove-confirmation',
    })
    if (isMeant) removeFile(record)
  }

  return {
    records,
    uniqueId,
    acceptedFileTypes,
    addMoreAvailable: computed(() => room.value > 0),
    handleFileList,
    onReplace,
    removeByIndex,
    /** Without an index, it is the focus of the input that adds files. */
    emitFocus: (index = records.value.length) => emit('focus', getEvent(index)),
    emitBlur: (index = records.value.length) => emit('blur', getEvent(index)),
  }
}
