import { useEventListener } from '@vueuse/core'

const STEPS: Partial<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }

/** The browser itself moves only between its own radio buttons. A choice can act at once, so it stays with Enter and Space. */
export function useArrowKeys(): void {
  useEventListener(document, 'keydown', (event) => {
    const step = STEPS[event.key]
    const choice = event.target instanceof Element && event.target.closest('[role="tab"], [role="radio"]')
    if (!step || !choice || event.defaultPrevented) return
    const group = choice.closest('[role="tablist"], [role="radiogroup"]')
    const choices = [...(group?.querySelectorAll<HTMLElement>('[role="tab"], [role="radio"]') ?? [])].filter(
      (element) => !element.matches(':disabled'),
    )
    const next = choices.findIndex((element) => element === choice) + step
    choices.at(next % choices.length)?.focus()
    event.preventDefault()
  })
}
