import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import { createFile } from '@/kernel/media/FileUtils'
import type { ChosenFile } from '@/platform/plugins/filePlugins'
import { getPlugin } from '@/platform/shellPlugins'

export async function createFileFromURI(path: string, details: { name: string; mediaType: string }): Promise<File> {
  return createFile(await getPlugin('file').readFile(path), details.name, { type: details.mediaType })
}

async function askChooser(mimeTypes: string): Promise<ChosenFile | undefined> {
  try {
    return await getPlugin('fileChooser').getFile({ mimeTypes })
  } catch (error) {
    logger.error('Failed to receive file', error)
    throw new Error(`Failed to get file from chooser: ${normalizeError(error).message}`, { cause: error })
  }
}

/** Lets the customer pick a file in the phone's chooser. Cancelling rejects too. */
export async function getFile(mimeTypes = '*/*'): Promise<File> {
  const chosen = await askChooser(mimeTypes)
  if (!chosen?.path) throw new Error('Chooser result: cancelled')
  return createFileFromURI(chosen.path, { name: chosen.displayName, mediaType: chosen.mimeType })
}
