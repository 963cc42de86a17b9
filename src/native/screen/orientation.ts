import type { OrientationName } from '@/platform/plugins/screenPlugins'
import { findPlugin } from '@/platform/shellPlugins'
import { createScreenOrientationManager } from './createScreenOrientationManager'

export const orientationManager = /* @__PURE__ */ createScreenOrientationManager()

export function getScreenOrientationType(): OrientationType | undefined {
  return findPlugin('orientation')?.type
}

export function getIsScreenPortraitOrientationType(type: OrientationName | undefined): boolean {
  return type === 'portrait-primary' || type === 'portrait-secondary'
}

export function isPortraitByMediaQuery(): boolean {
  return typeof window.matchMedia === 'function' && window.matchMedia('(orientation: portrait)').matches
}

/** Returns the function that stops listening. */
export function onScreenOrientationChange(listener: () => void): () => void {
  const plugin = findPlugin('orientation')
  plugin?.addEventListener('change', listener)
  return () => plugin?.removeEventListener('change', listener)
}

/** The lock that holds while no screen asks for anything else. */
export function setDefaultLockedOrientation(orientation?: OrientationName): Promise<void> {
  return orientationManager.setDefaultLockedOrientation(orientation)
}

export function lockOrientation(reason: string, orientation: OrientationName = 'portrait'): Promise<void> {
  return orientationManager.lockOrientation(reason, orientation)
}

export function unlockOrientation(reason: string, orientation: OrientationName = 'portrait'): void {
  void orientationManager.unlockOrientation(reason, orientation)
}

function onceUntilUndone(request: () => unknown, takeBack: () => unknown): () => () => void {
  let isRequested = false

  function undo(): void {
    // A second undo would stand as an opposite request that nobody takes back.
    if (isRequested) takeBack()
    isRequested = false
  }

  return () => {
    if (!isRequested) request()
    isRequested = true
    return undo
  }
}

/** A function that locks and returns its undo. Calls before the undo do not stack. */
export function useLockOrientationOnce(reason: string, orientation?: OrientationName): () => () => void {
  return onceUntilUndone(
    () => lockOrientation(reason, orientation),
    () => unlockOrientation(reason, orientation),
  )
}

/** A function that unlocks and returns its undo. Calls before the undo do not stack. */
export function useUnlockOrientationOnce(reason: string, orientation?: OrientationName): () => () => void {
  return onceUntilUndone(
    () => unlockOrientation(reason, orientation),
    () => lockOrientation(reason, orientation),
  )
}
