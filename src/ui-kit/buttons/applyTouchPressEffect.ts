import { unrefElement, type MaybeElementRef } from '@vueuse/core'
import { isRef, watch } from 'vue'

const PRESSED_TRANSFORM = 'scale(0.99, 0.96)'

function addPressListeners(element: HTMLElement | SVGElement) {
  const press = () => (element.style.transform = PRESSED_TRANSFORM)
  const release = () => (element.style.transform = '')

  element.addEventListener('touchstart', press, { passive: true })
  element.addEventListener('touchend', release, { passive: true })
  element.addEventListener('touchcancel', release, { passive: true })
}

/** Squeezes an element or a component's root while it is touched. An empty reference is waited for. */
export function applyTouchPressEffect(target: MaybeElementRef): void {
  const element = unrefElement(target)
  if (element) addPressListeners(element)
  else if (isRef(target)) watch(target, (value) => applyTouchPressEffect(value), { once: true, flush: 'post' })
}
