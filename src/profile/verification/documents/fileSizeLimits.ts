import type { VerifyData } from '@/api/types/customer/verification'
import { splitFileName } from '@/forms/files/fileNames'

const MEGABYTE = 1024 * 1024
const ANY_EXTENSION = '*'

export interface FileSizeLimit {
  /** The extension. */
  name: string
  /** Megabytes, as text. */
  value?: string
}

export function getFileSizeLimits({ supportedFormats, maxExtensionSize }: VerifyData): FileSizeLimit[] {
  if (!supportedFormats || !maxExtensionSize) return []
  const entries = maxExtensionSize.replace(/["{}]/g, '').split(',')
  const sizes = new Map(
    entries.map((entry) => {
      const [extension, size] = entry.split(':')
      return [extension?.trim(), size?.trim()]
    }),
  )
  return supportedFormats.map((name) => ({ name, value: sizes.get(name) ?? sizes.get(ANY_EXTENSION) }))
}

/** The limit, in megabytes, that the file is over; nothing when it fits or its kind has no limit. */
export function findExceededLimit(file: Pick<File, 'name' | 'size'>, limits: readonly FileSizeLimit[]) {
  const extension = splitFileName(file.name).extension.toLowerCase()
  const limit = Number.parseFloat(limits.find(({ name }) => name.toLowerCase() === extension)?.value ?? '')
  return file.size > limit * MEGABYTE ? limit : undefined
}
