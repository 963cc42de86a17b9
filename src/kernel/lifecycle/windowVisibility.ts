import { onComponentActivated, onComponentDeactivated } from './activity'

/** Calls back with true when the shell resumes the app and with false when it pauses it. */
export function onWindowVisibilityChanged(callback: (isVisible: boolean) => void) {
  const onResume = () => callback(true)
  const onPause = () => callback(false)

  function addVisibilityChangeEventListener() {
    document.addEventListener('resume', onResume)
    document.addEventListener('pause', onPause)
  }

  function removeVisibilityChangeEventListener() {
    document.removeEventListener('resume', onResume)
    document.removeEventListener('pause', onPause)
  }

  return { addVisibilityChangeEventListener, removeVisibilityChangeEventListener }
}

/** `onWindowVisibilityChanged` for as long as the component is active. */
export function useWindowVisibilityChanged(callback: (isVisible: boolean) => void): void {
  const listeners = onWindowVisibilityChanged(callback)
  onComponentActivated(listeners.addVisibilityChangeEventListener)
  onComponentDeactivated(listeners.removeVisibilityChangeEventListener)
}
