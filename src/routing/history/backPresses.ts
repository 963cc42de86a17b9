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

/** The browser reports the application's own moves just as it does the back button, so they are noted beforehand. */
export function withOwnMovesNoted(history: RouterHistory): RouterHistory {
  const { go } = history
  history.go = (delta, triggerListeners) => {
    useScoped(backPressesKey).ownTarget = getHistoryPosition() + delta
    go(delta, triggerListeners)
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

  // An entry that a plain link has made shares its position with the one before it.
  const position = getHistoryState()?.position ?? Infinity
  if (position > shownPosition || position === ownTarget) return false
  presses.pressed = pressed ?? layers.at(-1)
  if (presses.pressed) window.history.forward()
  return !!presses.pressed
}
