import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import { answerInTime } from '@/platform/answerInTime'
import { findPlugin } from '@/platform/shellPlugins'

/** The id under which push messaging knows this installation; empty when there is none. */
export async function getFirebaseInstallationID(): Promise<string> {
  try {
    const plugin = findPlugin('pushMessaging')
    return plugin ? await answerInTime('start', plugin.getInstallationId()) : ''
  } catch (error) {
    // Every phone without the messaging services answers so.
    const isExpected = normalizeError(error).message.includes('MISSING_INSTANCEID_SERVICE')
    if (!isExpected) logger.warn('Unable to get the push installation id', error)
    return ''
  }
}
