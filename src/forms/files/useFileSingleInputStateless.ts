/*
 * Serves a control for one file without keeping the file: it leaves in a `change` event, and the
 * shown name comes back through `fileName`. `chooseFile` puts the file from `getFile` into the
 * input element and fires `change` there, as if it had been picked in the input itself.
 */
import { computed, ref, useTemplateRef, type EmitFn } from 'vue'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getFile } from '@/native/files/getFile'
import type { FileInputEvents, FileSingleInputProps, SingleFileEvent } from './fileInputProps'
import { splitFileName } from './fileNames'
import { takeChosenFiles } from './takeChosenFiles'

export interface FileSingleInputStatelessEvents extends FileInputEvents<SingleFileEvent> {
  clear: []
}

/**
 * The `files` of an input take only a FileList, which has no constructor of its own; a
 * DataTransfer can build one.
 */
async function getFileList(): Promise<FileList> {
  const transfer = new DataTransfer()
  transfer.items.add(await getFile())
  return transfer.files
}

export function useFileSingleInputStateless(props: FileSingleInputProps, emit: EmitFn<FileSingleInputStatelessEvents>) {
  const fileInput = useTemplateRef<HTMLInputElement>('fileInput')
  const debugError = ref('')
  const getEvent = (files: File[] | null = null): SingleFileEvent => ({ target: { files, name: props.name ?? '' } })

  async function chooseFile() {
    debugError.value = ''
    try {
      const files = await getFileList()
      // The component may have been unmounted while the file was awaited.
      if (!fileInput.value) return
      fileInput.value.files = files
      // Setting `files` from a script fires no event, so it is dispatched by hand.
      fileInput.value.dispatchEvent(new Event('change'))
    } catch (error) {
      debugError.value = normalizeError(error).message
    }
  }

  return {
    debugError,
    shownName: computed(() => splitFileName(props.fileName ?? '')),
    chooseFile,
    onChange: (event: Event) => emit('change', getEvent(takeChosenFiles(event))),
    onFocus: () => emit('focus', getEvent()),
    onBlur: () => emit('blur', getEvent()),
  }
}
