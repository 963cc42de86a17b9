import { shallowRef, type Ref } from 'vue'
import { noop } from '@/kernel/values/functions'

export interface Hoverable {
  isHovered: Readonly<Ref<boolean>>
  onMouseEnter(): void
  onMouseLeave(): void
}

/** A phone has no pointer to hover with: the mouse events that follow a tap would leave the look stuck. */
export function useHoverable(): Hoverable {
  return { isHovered: shallowRef(false), onMouseEnter: noop, onMouseLeave: noop }
}
