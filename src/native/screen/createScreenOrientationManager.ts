/*
 * Keeps lock and unlock requests by orientation and reason, and turns them into calls to the
 * shell's orientation plugin. A request is first recorded or cancelled against its opposite, and
 * then the remaining requests select a lock, a release or the default. The maps and both lock
 * variables live in the closure, so callers have to share one manager for their requests to be
 * weighed together.
 */
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { OrientationName } from '@/platform/plugins/screenPlugins'
import { findPlugin } from '@/platform/shellPlugins'

export enum OrientationLockState {
  UNLOCKED = 0,
  LOCKED = 1,
}

/**
 * The names form a set, so repeating a request with the same reason does not count twice, and one
 * opposite request takes it back.
 */
type Reasons = Map<OrientationName, Set<string>>

export type OrientationReasons = Partial<Record<OrientationName, string[]>>

const debug = /* @__PURE__ */ getDebugLogger('orientation')

/**
 * A map keeps insertion order, so the orientation that was asked for earliest comes first. Emptied
 * sets stay in the map, which is why the size is checked.
 */
const firstWanted = (reasons: Reasons) => [...reasons].find(([, names]) => names.size > 0)?.[0]

const listReasons = (reasons: Reasons): OrientationReasons =>
  Object.fromEntries([...reasons].map(([orientation, names]) => [orientation, [...names]]))

/** A request takes back the opposite request of the same reason; without one it is recorded. */
function record(own: Reasons, opposite: Reasons, reason: string, orientation: OrientationName): void {
  // After a lock for "video" in portrait, an unlock for "video" in portrait deletes that name and
  // ends here, leaving no unlock request behind.
  if (opposite.get(orientation)?.delete(reason)) return
  own.set(orientation, (own.get(orientation) ?? new Set<string>()).add(reason))
}

/** Decides from the open requests of all screens which lock applies. While they disagree, nothing changes. */
export function createScreenOrientationManager() {
  const lockReasons: Reasons = new Map()
  const unlockReasons: Reasons = new Map()
  let currentLock: OrientationName | undefined
  let defaultLock: OrientationName | undefined

  async function lock(orientation: OrientationName): Promise<void> {
    const plugin = findPlugin('orientation')
    if (!plugin || currentLock === orientation) return
    const previous = currentLock
    // Noted before the answer, so that a release which comes meanwhile is not skipped.
    currentLock = orientation
    try {
      await plugin.lock(orientation)
    } catch (error) {
      // Restored only if this lock is still the noted one. A release or another lock made during
      // the wait has already set a newer state, which must survive this failure.
      if (currentLock === orientation) currentLock = previous
      debug(`failed to lock "${orientation}" orientation`, error)
    }
  }

  function release(): void {
    if (!currentLock) return
    try {
      findPlugin('orientation')?.unlock()
      // Cleared after the plugin call, so if that throws, the lock still counts as held and a
      // later release tries again.
      currentLock = undefined
    } catch (error) {
      debug(`failed to unlock "${currentLock}" orientation`, error)
    }
  }

  const apply = (orientation: OrientationName | undefined) => (orientation ? lock(orientation) : release())

  return {
    getCurrentLockState: () => (currentLock ? OrientationLockState.LOCKED : OrientationLockState.UNLOCKED),
    getLockReasons: () => listReasons(lockReasons),
    getUnlockReasons: () => listReasons(unlockReasons),

    async setDefaultLockedOrientation(orientation?: OrientationName): Promise<void> {
      defaultLock = orientation
      if (!orientation || !currentLock) await apply(orientation)
    },

    async lockOrientation(reason: string, orientation: OrientationName): Promise<void> {
      record(lockReasons, unlockReasons, reason, orientation)
      // An open unlock request of any orientation blocks the change. Once none is left, the
      // earliest lock request applies, or the default.
      if (!firstWanted(unlockReasons)) await apply(firstWanted(lockReasons) ?? defaultLock)
    },

    async unlockOrientation(reason: string, orientation: OrientationName): Promise<void> {
      record(unlockReasons, lockReasons, reason, orientation)
      // With no lock request left, an open unlock request releases the screen. If this call merely
      // took back the last lock, both maps are empty and the default returns.
      if (!firstWanted(lockReasons)) await apply(firstWanted(unlockReasons) ? undefined : defaultLock)
    },
  }
}
