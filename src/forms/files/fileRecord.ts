import { shallowReactive } from 'vue'
import { InputFileTypes } from '@/forms/inputs/core/inputTypes'
import { logger } from '@/kernel/logging/logger'
import { createFile } from '@/kernel/media/FileUtils'
import { getUuid } from '@/kernel/values/identifiers'
import { getFileKind, type FileTypes } from './fileNames'
import { readFileContent } from './readFileContent'

export interface FileRecord {
  id: string
  record: File
  name: string
  isImageFile: boolean
  /** An image's content as a data URL, once it has been read. */
  base64String: string
}

export function getFileRecord(
  file: File,
  fileTypes: FileTypes | undefined,
  onUnreadable: (record: FileRecord) => void,
): FileRecord {
  const { name } = file
  const isImageFile = getFileKind(name, fileTypes) === InputFileTypes.Image
  const record = shallowReactive({ id: getUuid(), record: file, name, isImageFile, base64String: '' })

  // Only an image is shown. Of a video, which may not fit into memory, one byte proves that it can be read.
  const content = isImageFile ? file : createFile(file.slice(0, 1), name)
  readFileContent(content, 'BASE64', 'Unable to read the chosen file').then(
    (dataUrl) => (record.base64String = isImageFile ? dataUrl : ''),
    (error: unknown) => {
      logger.warn('A chosen file was dropped', error)
      onUnreadable(record)
    },
  )
  return record
}
