/*
 * Asks for portrait orientation, passing the caller's reason along and returning the lock's
 * promise.
 */
import { lockOrientation } from '@/native/screen/orientation'

export function lockPortraitOrientation(reason: string): Promise<void> {
  return lockOrientation(reason, 'portrait')
}
