/*
 * Recognises Chrome on iOS by its "CriOS" token, in any case.
 */
import { getUserAgent } from '@/kernel/environment/environment'

export function isIosChrome(): boolean {
  return getUserAgent().toLowerCase().includes('crios')
}
