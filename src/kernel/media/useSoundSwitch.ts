/*
 * Keeps a mute flag in a ref and writes its changes to local storage; the flag is false until
 * `checkMusicState` reads the stored value.
 */
import { ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

const MUTED = '0'
const AUDIBLE = '1'

/** The sound switch of one feature. The device remembers it under `key`. */
export function useSoundSwitch(key: string) {
  const isMuted = ref(false)

  function setMuted(value: boolean) {
    isMuted.value = value
    useLocalStorageManager().setItem(key, value ? MUTED : AUDIBLE)
  }

  function checkMusicState() {
    const stored = useLocalStorageManager().getItem(key)
    // With nothing stored, sound counts as on and "1" is saved.
    if (stored === null) setMuted(false)
    else isMuted.value = stored === MUTED
  }

  return { isMuted, checkMusicState, toggleSound: () => setMuted(!isMuted.value) }
}
