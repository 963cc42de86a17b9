import { defineStore } from 'pinia'
import { getUniqueDeviceID } from '@/native/identity/deviceIdentity'

export const useIdentityStore = defineStore('Identity', () => {
  let deviceFingerprint = ''

  /** The phone's unique id. The shell is asked until it gives one. */
  async function getDeviceFingerprint(): Promise<string> {
    return (deviceFingerprint ||= await getUniqueDeviceID())
  }

  return { getDeviceFingerprint }
})

export function useDeviceFingerprints() {
  const { getDeviceFingerprint } = useIdentityStore()

  /** The phone app takes no fingerprint by script. */
  async function getDeviceFingerprints() {
    return { deviceFingerprint: await getDeviceFingerprint(), deviceFingerprintJs: '' }
  }

  return { getDeviceFingerprints }
}
