import { FileUtils } from '@/kernel/media/FileUtils'
import type { IconName } from '@/vocabulary/icons/IconName'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

const MAX_NAME_LENGTH = 21
const PDF_EXTENSION = 'PDF'

/** A long name loses its middle and keeps its extension. */
export function getFormattedFileName(name: string): string {
  if (name.length <= MAX_NAME_LENGTH) return name
  const extension = FileUtils.extension(name)
  return `${name.slice(0, MAX_NAME_LENGTH - extension.length - 4)}...${extension}`
}

export function getFileIconName(nameOrAddress: string): IconName {
  const isPdf = FileUtils.extension(nameOrAddress).toUpperCase() === PDF_EXTENSION
  return isPdf ? CommonIconName.FILE_PDF : CommonIconName.FILE_DOWNLOAD
}
