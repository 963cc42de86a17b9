import { logger } from '@/kernel/logging/logger'
import { findPlugin, getPlugin } from '@/platform/shellPlugins'

const LOG_PREFIX = '[SmsReceiver]:'
const CODE_LENGTH = 6

/** The code of the next message. Never rejects; after an error of the plugin it stays unsettled. */
export function startWatchSMS(): Promise<string | null> {
  return new Promise((resolve) => {
    try {
      getPlugin('smsRetriever').startWatch(
        ({ code, sms }) => {
          if (code === 'SMS_RETRIEVER_DONE') resolve((sms ?? '').replace(/\D/g, '').slice(0, CODE_LENGTH))
        },
        (error) => logger.warn(`${LOG_PREFIX} Failed to retrieve SMS`, error),
      )
    } catch (error) {
      logger.error(`${LOG_PREFIX} Error`, error)
      resolve(null)
    }
  })
}

/** Null on a phone that cannot read messages. */
export async function watchSms(): Promise<string | null> {
  try {
    return (await findPlugin('smsRetriever')?.isSupported()) ? await startWatchSMS() : null
  } catch (error) {
    logger.error(`${LOG_PREFIX} Error`, error)
    return null
  }
}

/** The hash by which the phone recognises this app's messages; empty when there is none. */
export async function hashSms(): Promise<string> {
  const retriever = findPlugin('smsRetriever')
  try {
    if (!retriever || !(await retriever.isSupported())) return ''
    return await new Promise((resolve, reject) => retriever.getHashString(resolve, reject))
  } catch (error) {
    logger.error(`${LOG_PREFIX} Error`, error)
    return ''
  }
}
