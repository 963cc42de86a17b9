import type { ObjectDirective } from 'vue'
import { PopperHint } from './PopperHint'

const hints = new WeakMap<HTMLElement, PopperHint>()

/** Its value is the hint's text; an element without one shows nothing. */
export const vPopperHint: ObjectDirective<HTMLElement, string | null | undefined> = {
  mounted(element, { value }) {
    hints.set(element, new PopperHint(element, value ?? ''))
  },
  updated(element, { value, oldValue }) {
    if (value !== oldValue) hints.get(element)?.updateTitle(value ?? '')
  },
  beforeUnmount(element) {
    hints.get(element)?.destroy()
    hints.delete(element)
  },
}
