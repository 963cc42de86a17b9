import type { DirectiveBinding } from 'vue'
import { Timer } from '@/kernel/time/Timer'

export interface DisplayValueChangeOptions<Direction> {
  /** The class of a rise. */
  moveUp: string
  /** The class of a fall. */
  moveDown: string
  /** How long the class stays, in milliseconds. */
  timeout?: number
  /** Compare the values instead of reading `moveTo`. */
  autoDirection?: boolean
  upDirection?: Direction
  downDirection?: Direction
}

export interface DisplayValue<Direction> {
  value?: number
  moveTo?: Direction
}

/** Makes the `updated` hook of a directive that briefly marks a displayed number as risen or fallen. */
export function createDisplayValueChangeDirective<Direction>(options: DisplayValueChangeOptions<Direction>) {
  const { moveUp, moveDown, timeout = 3000, autoDirection, upDirection, downDirection } = options
  const removals = new WeakMap<Element, number>()

  function getChangeClass(current: DisplayValue<Direction>, previous: DisplayValue<Direction> | null) {
    if (autoDirection) {
      const change = (current.value ?? 0) - (previous?.value ?? 0)
      if (change > 0) return moveUp
      return change < 0 ? moveDown : undefined
    }
    if (current.moveTo === upDirection) return moveUp
    return current.moveTo === downDirection ? moveDown : undefined
  }

  return (element: Element, { value: current, oldValue: previous }: DirectiveBinding<DisplayValue<Direction>>) => {
    if (current.value === previous?.value) return
    const changeClass = getChangeClass(current, previous)
    if (!changeClass) return

    element.classList.remove(changeClass === moveUp ? moveDown : moveUp)
    element.classList.add(changeClass)

    Timer.clearTimeout(removals.get(element))
    removals.set(
      element,
      Timer.setTimeout(() => element.classList.remove(moveUp, moveDown), timeout),
    )
  }
}
