import { logger } from '@/kernel/logging/logger'
import { maskQueryValues } from '@/kernel/logging/maskQueryValues'
import { getPlugin } from '@/platform/shellPlugins'

/** Parsing leaves out the query and resolves "..", so the name cannot lead out of the folder. */
function getFileName(url: string): string {
  const { pathname } = new URL(url, location.href)
  return pathname.slice(pathname.lastIndexOf('/') + 1)
}

/** Saves a file on the phone: at `targetUrl`, or under its own name in the app's folder. */
export function downloadFile({ url, targetUrl }: { url: string; targetUrl?: string }): Promise<void> {
  const subject = `File download from ${maskQueryValues(url)}`

  return new Promise((resolve, reject) => {
    getPlugin('http').downloadFile(
      url,
      {},
      {},
      targetUrl || getPlugin('file').dataDirectory + getFileName(url),
      () => {
        logger.info(`${subject} succeeded`)
        resolve()
      },
      ({ error }) => {
        logger.error(`${subject} failed`)
        reject(new Error(error))
      },
    )
  })
}
