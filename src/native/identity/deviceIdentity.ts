import { generateRandomValue } from '@/kernel/values/random'
import { answerInTime } from '@/platform/answerInTime'
import { getPlugin } from '@/platform/shellPlugins'
import { SecuredKeyStoreManager } from './SecuredKeyStoreManager'

const APP_GUID_KEY = 'appGUIDKey'

let pendingAppGUID: Promise<string> | undefined

async function readOrCreateAppGUID(): Promise<string> {
  const keyStore = SecuredKeyStoreManager.getInstance()
  const stored = await keyStore.get(APP_GUID_KEY)
  if (stored) return stored

  const created = generateRandomValue()
  keyStore.set(APP_GUID_KEY, created).catch((error) => console.warn('Failed to store the installation id', error))
  return created
}

/** The id of this installation, made on first use; empty while the key store does not answer. */
export function getAppGUID(): Promise<string> {
  return (pendingAppGUID ??= readOrCreateAppGUID()
    .catch((error) => {
      console.warn('Failed to read the installation id', error)
      return ''
    })
    .finally(() => (pendingAppGUID = undefined)))
}

/** The id of the phone; empty when the shell cannot tell. */
export async function getUniqueDeviceID(): Promise<string> {
  try {
    const id = await answerInTime('start', getPlugin('uniqueDeviceId').get())
    console.info('UniqueDeviceID:', id)
    return id
  } catch (error) {
    console.warn('UniqueDeviceID:', error)
    return ''
  }
}
