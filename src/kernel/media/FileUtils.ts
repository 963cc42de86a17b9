import { getNativeFileClass } from '@/platform/hostGlobals'

/** A real file, whatever the shell has put in the place of the global `File`. */
export function createFile(content: BlobPart, name: string, options?: FilePropertyBag): File {
  const NativeFile = getNativeFileClass()
  return new NativeFile([content], name, options)
}

export const FileUtils = {
  /** The text after the last dot, or "" without one. */
  extension(name: string): string {
    const dot = name.lastIndexOf('.')
    return dot === -1 ? '' : name.slice(dot + 1)
  },

  download(url: string): void {
    const link = Object.assign(document.createElement('a'), { href: url, download: url, target: '_blank' })
    document.body.append(link)
    link.click()
    link.remove()
  },

  isImage(name: string): boolean {
    return /\.(jpe?g|gif|png)$/.test(name)
  },

  blobToFile(blob: Blob, name?: string): File {
    const now = Date.now()
    return createFile(blob, name || `${now}.png`, { type: 'image/png', lastModified: now })
  },

  /** The last part of an address, cut before a density suffix such as "@2x". */
  fileNameFromSrc(src: string): string {
    return src.slice(src.lastIndexOf('/') + 1).replace(/@.*/, '')
  },
}

/** Tests the shape, not the class: the shell replaces the global `File` with one of its own. */
export function isFile(value: unknown): value is File {
  if (typeof value !== 'object' || value === null) return false
  const hasMembers = ['name', 'size', 'type', 'lastModified'].every((member) => member in value)
  return hasMembers && 'slice' in value && typeof value.slice === 'function'
}
