/*
 * Keeps the choice to mute the wheel in local storage, as '0' or '1'; isMuted is false until
 * checkMusicState reads the stored choice, or stores "audible" if there is none.
 */
import { ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

const KEY = 'soundState'
const MUTED = '0'
const AUDIBLE = '1'

export function useWheelSoundState() {
  const isMuted = ref(false)

  function setMuted(value: boolean) {
    isMuted.value = value
    useLocalStorageManager().setItem(KEY, value ? MUTED : AUDIBLE)
  }

  function checkMusicState() {
    const stored = useLocalStorageManager().getItem(KEY)
    if (stored === null) setMuted(false)
    else isMuted.value = stored === MUTED
  }

  return { isMuted, checkMusicState, toggleSound: () => setMuted(!isMuted.value) }
}
