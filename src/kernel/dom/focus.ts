import { nextTick, shallowRef, watch } from 'vue'
import { moveCaretToEnd } from './elements'

export interface InputFocusOptions {
  /** Puts the caret after the last character. */
  atTheEnd?: boolean
}

export interface Focusable {
  focus?: (options?: InputFocusOptions) => unknown
}

/** For a component that renders the element itself, as `ref="focusable"`. */
export function useAutofocus<Target extends HTMLElement = HTMLElement>(props: { autofocus?: boolean }) {
  const focusable = shallowRef<Target | null>()

  async function focus({ atTheEnd }: InputFocusOptions = {}) {
    await nextTick()
    const element = focusable.value
    if (atTheEnd && (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement)) {
      moveCaretToEnd(element)
    }
    element?.focus?.()
  }

  watch(
    () => props.autofocus,
    (isOn) => {
      if (isOn) void focus()
    },
    { immediate: true },
  )

  return { focusable, focus }
}

/** For a composite input that forwards `focus` to the child bound as `ref="focusable"`. */
export function useFocusableElement() {
  const focusable = shallowRef<Focusable | null>()

  function focus(options?: InputFocusOptions) {
    focusable.value?.focus?.(options)
  }

  return { focusable, focus }
}

/** Handles a mouse-down so that the caret lands after the text, wherever the press was. */
export function focusInputAtEnd(event: MouseEvent, keepFocus = false): void {
  const { target } = event
  if (!(target instanceof HTMLInputElement)) return
  event.preventDefault()
  if (!keepFocus) target.focus()
  moveCaretToEnd(target)
}
