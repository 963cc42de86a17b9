import { logger } from '@/kernel/logging/logger'
import { type AuthData, setAuthData } from '@/stores/storage/authData'
import { takeOverPhone } from './phoneOwner'

/** Keeps the credentials that have just passed. Never fails: the session is open, whatever the key store does. */
export async function storeCredentials(credentials: AuthData): Promise<void> {
  try {
    await takeOverPhone({ others: [credentials.login] })
    await setAuthData(credentials)
  } catch (error) {
    logger.warn('Unable to store the credentials', error)
  }
}
