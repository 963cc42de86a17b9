/*
 * Lets a browser choose, read and download files in place of the shell. A chosen file is kept in
 * memory under an invented path, and `readFile` knows no other paths. A download does not touch
 * that map: the answer is fetched whole and saved by clicking a link.
 */
import type { FileChooserPlugin, FilePlugin } from '@/platform/plugins/filePlugins'

const SAVED_FILE_LIFETIME_MS = 60_000

function askForFile(accept: string): Promise<File | undefined> {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept })
    input.addEventListener('change', () => resolve(input.files?.[0]))
    // Without this a dismissed chooser would leave the caller waiting.
    input.addEventListener('cancel', () => resolve(undefined))
    input.click()
  })
}

/** A browser tells no paths, so the two plugins share the chosen files under made-up ones. */
export function createFileStandIns(): { fileChooser: FileChooserPlugin; file: FilePlugin } {
  const chosenFiles = new Map<string, File>()

  return {
    fileChooser: {
      async getFile({ mimeTypes }) {
        const file = await askForFile(mimeTypes)
        if (!file) return undefined
        // Entries are never removed, so the size is a fresh number: the first file gets
        // `chosen/0`, the next `chosen/1`.
        const path = `chosen/${chosenFiles.size}`
        chosenFiles.set(path, file)
        return { path, displayName: file.name, mimeType: file.type }
      },
    },
    file: {
      dataDirectory: 'downloads/',
      async readFile(path) {
        const file = chosenFiles.get(path)
        if (!file) throw new Error(`There is no file at ${path}`)
        return file
      },
    },
  }
}

/** Saves to the browser's downloads, under the last part of `path`. */
export async function downloadInBrowser(url: string, headers: Record<string, string>, path: string): Promise<void> {
  const response = await fetch(url, { headers })
  if (!response.ok) throw new Error(`The server answered ${response.status}`)
  const href = URL.createObjectURL(await response.blob())
  Object.assign(document.createElement('a'), { href, download: path.slice(path.lastIndexOf('/') + 1) }).click()
  // The click only starts the saving, which still needs the address for a while.
  setTimeout(() => URL.revokeObjectURL(href), SAVED_FILE_LIFETIME_MS)
}
