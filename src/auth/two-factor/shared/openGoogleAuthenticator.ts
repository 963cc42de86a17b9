import { logger } from '@/kernel/logging/logger'
import { openInSystem } from '@/native/links/openAddress'

export enum TfaAppLink {
  GOOGLE_AUTHENTICATOR = 'otpauth://totp',
}

export function openGoogleAuthenticator(address: string): void {
  try {
    openInSystem(address)
  } catch {
    // The failure is left out: it may quote the address, which holds the secret.
    logger.error('No g2sv application installed')
  }
}
