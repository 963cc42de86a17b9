import { computed, nextTick, ref, shallowRef, useTemplateRef, watch } from 'vue'
import {
  moveToggler,
  readTogglerPosition,
  restToggler,
  START_POSITION,
  storeTogglerPosition,
  type TogglerPosition,
} from './togglerPosition'
import { onComponentActivated } from '@/kernel/lifecycle/activity'
import { useWindowResize } from '@/kernel/observers/useWindowResize'

const DRAG_THRESHOLD = 15

export interface FloatingToggleProps {
  /** Says in words what it is for. */
  hasTogglerHint?: boolean
  /** Each game remembers a place of its own. */
  gameId?: string
}

/** The component marks its button `ref="toggle"`. */
export function useCasinoGameTopBarFloatingToggle(props: FloatingToggleProps, onTap: (event: MouseEvent) => void) {
  const toggle = useTemplateRef<HTMLElement>('toggle')
  const position = shallowRef(START_POSITION)
  const isDragging = ref(false)
  /** A hint that went during a drag would pull the toggle from under the finger. */
  const isHintHeld = ref(false)
  let lastPoint: PointerEvent | undefined
  let wasDragged = false

  function apply(place: TogglerPosition): void {
    position.value = place
    if (props.gameId) storeTogglerPosition(props.gameId, place)
  }

  async function rest(): Promise<void> {
    await nextTick()
    if (toggle.value && !isDragging.value) apply(restToggler(position.value, toggle.value))
  }

  function restore(): void {
    const stored = props.gameId ? readTogglerPosition(props.gameId) : undefined
    position.value = stored ?? START_POSITION
    if (stored) void rest()
  }

  function onPointerDown(event: PointerEvent): void {
    lastPoint = event
    wasDragged = false
    // Else the game's frame would take the pointer as soon as it slips off the button.
    toggle.value?.setPointerCapture(event.pointerId)
  }

  function onPointerMove(event: PointerEvent): void {
    if (!toggle.value || lastPoint?.pointerId !== event.pointerId) return
    const [dx, dy] = [event.clientX - lastPoint.clientX, event.clientY - lastPoint.clientY]
    if (!isDragging.value) {
      if (Math.max(Math.abs(dx), Math.abs(dy)) <= DRAG_THRESHOLD) return
      isDragging.value = wasDragged = true
      isHintHeld.value = !!props.hasTogglerHint
    }
    lastPoint = event
    apply(moveToggler(position.value, dx, dy, toggle.value))
  }

  function endGesture(): void {
    lastPoint = undefined
    isDragging.value = isHintHeld.value = false
    void rest()
  }

  function onPointerUp(event: PointerEvent): void {
    if (isDragging.value) onPointerMove(event)
    endGesture()
  }

  /** A mouse ends a drag with a click. One that a key has made counts no presses. */
  function onClick(event: MouseEvent): void {
    if (!wasDragged || event.detail === 0) onTap(event)
  }

  onComponentActivated(restore)
  watch(() => props.gameId, restore)
  watch(() => props.hasTogglerHint, rest)
  useWindowResize(rest)

  return {
    isDragging,
    isRightToggle: computed(() => position.value.side === 1),
    showHint: computed(() => !!props.hasTogglerHint || isHintHeld.value),
    transform: computed(() => `translate(${position.value.left}px, ${position.value.top}px)`),
    listeners: {
      pointerdown: onPointerDown,
      pointermove: onPointerMove,
      pointerup: onPointerUp,
      pointercancel: endGesture,
      click: onClick,
    },
  }
}
