import type { RouterHistory } from 'vue-router'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { getHistoryPosition, getHistoryState } from './historyState'

interface BackPresses {
  /** How to close each layer that lies over the page, the top one last. */
  layers: (() => void)[]
  /** Where a move that the application itself has asked for will end. */
  ownTarget?: number
  /** The layer that closes once the step back is undone. */
  pressed?: () => void
}

const backPressesKey = defineScoped('router/back-presses', (): BackPresses => ({ layers: [] }))

export const getBackLayers = () => useScoped(backPressesKey).layers

/**
 * The browser reports the application's own moves just as it does the back button, so they are noted beforehand.
 * A refused move is undone in silence. The router counts only that one, though it may have overtaken others; the way
 * back must end on the entry of the page on show, or the address and the next press of Back would miss it.
 */
export function withOwnMovesNoted(history: RouterHistory, getShownPosition: () => number): RouterHistory {
  const { go } = history
  history.go = (delta, triggerListeners = true) => {
    const position = getHistoryPosition()
    const target = triggerListeners ? position + delta : getShownPosition()
    // A move by nothing would reload the app.
    if (!triggerListeners && target === position) return
    useScoped(backPressesKey).ownTarget = target
    go(target - position, triggerListeners)
  }
  return history
}

/**
 * For each "popstate", before anybody else hears of it. A step back under an open layer is undone, and then closes the
 * layer. Gives true for both moves, which are not to reach the router.
 */
export function takeBackPress(shownPosition: number, isOnShownPage: boolean): boolean {
  const presses = useScoped(backPressesKey)
  const { layers, ownTarget, pressed } = presses
  presses.ownTarget = presses.pressed = undefined
  if (isOnShownPage) {
    if (pressed && layers.includes(pressed)) pressed()
    return !!pressed
  }

  // An entry that a plain link has just made has no position yet.
  const position = getHistoryState()?.position ?? Infinity
  if (position > shownPosition || position === ownTarget) return false
  presses.pressed = pressed ?? layers.at(-1)
  if (presses.pressed) window.history.forward()
  return !!presses.pressed
}
