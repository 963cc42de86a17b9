import type { RouterHistory } from 'vue-router'
import { Deferred } from '@/kernel/async/Deferred'
import { sleep } from '@/kernel/async/sleep'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { getHistoryPosition, getHistoryState, mergeHistoryState } from './historyState'

const UNDO_TIMEOUT_MS = 1000

interface BackPresses {
  /** How to close each layer that lies over the page, the top one last. */
  layers: (() => void)[]
  /** Where a move that the application itself has asked for will end. */
  ownTarget?: number
  /** The layer that closes once the step back is undone. */
  pressed?: () => void
  returnToShownPage?: () => void
  /** Under way while a step away from the page on show is being undone. */
  undoing?: Deferred
}

const backPressesKey = defineScoped('router/back-presses', (): BackPresses => ({ layers: [] }))

export const getBackLayers = () => useScoped(backPressesKey).layers

/**
 * The browser reports the application's own moves just as it does the back button, so they are noted beforehand.
 * The router would undo a refused move by itself, but counts only that one, though it may have overtaken others or be
 * overtaken. So that is left to `returnToShownPage`.
 */
export function withOwnMovesNoted(history: RouterHistory, getShownPosition: () => number): RouterHistory {
  const { go } = history
  const presses = useScoped(backPressesKey)

  history.go = (delta, triggerListeners = true) => {
    if (!triggerListeners) return
    presses.ownTarget = getHistoryPosition() + delta
    go(delta)
  }
  presses.returnToShownPage = () => {
    const target = getShownPosition()
    const delta = target - getHistoryPosition()
    // A move by nothing would reload the app, and one that is under way already would go twice as far.
    if (delta === 0 || target === presses.ownTarget) return
    presses.ownTarget = target
    presses.undoing = new Deferred()
    // The entry that is left may be a new one, and no frame's.
    void presses.undoing.promise.then(() => mergeHistoryState({ historyLength: window.history.length }))
    go(delta, false)
  }
  return history
}

/** After a refused navigation: brings the entry of the page on show back, unseen by the router, and so its address. */
export const returnToShownPage = () => useScoped(backPressesKey).returnToShownPage?.()

/**
 * A page that came while the history stands elsewhere would take the place of another entry, and the next press of Back
 * would be lost. The browser may drop a move, so the wait has an end.
 */
export async function waitForShownEntry(): Promise<void> {
  const presses = useScoped(backPressesKey)
  while (presses.undoing) {
    const { undoing } = presses
    await Promise.race([undoing.promise, sleep(UNDO_TIMEOUT_MS)])
    if (presses.undoing === undoing) presses.undoing = undefined
  }
}

/**
 * For each "popstate", before anybody else hears of it. A step back under an open layer is undone, and then closes the
 * layer. Gives true for both moves, which are not to reach the router.
 */
export function takeBackPress(shownPosition: number, isOnShownPage: boolean): boolean {
  const presses = useScoped(backPressesKey)
  const { layers, ownTarget, pressed } = presses
  presses.undoing?.resolve()
  presses.ownTarget = presses.pressed = presses.undoing = undefined
  if (isOnShownPage) {
    if (pressed && layers.includes(pressed)) pressed()
    return !!pressed
  }

  // An entry that a plain link has just made has no position yet.
  const position = getHistoryState()?.position ?? Infinity
  if (position > shownPosition || position === ownTarget) return false
  presses.pressed = pressed ?? layers.at(-1)
  if (!presses.pressed) return false
  presses.undoing = new Deferred()
  window.history.forward()
  return true
}
