/**
 * Supplies the attributes that make an element act as a button, turning Enter and space into a
 * bubbling click so that one click handler serves mouse and keyboard.
 */
export interface ClickableAttributes {
  role?: 'button'
  tabindex?: number
  onKeydown?: (event: KeyboardEvent) => void
}

function clickOnKey(event: KeyboardEvent): void {
  if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return
  // Held keys are stopped too, or space would go on scrolling the page.
  event.preventDefault()
  if (!event.repeat) event.target?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
}

const CLICKABLE: Readonly<ClickableAttributes> = Object.freeze({ role: 'button', tabindex: 0, onKeydown: clickOnKey })
const INERT: Readonly<ClickableAttributes> = Object.freeze({})

/** For `v-bind`: makes an element act as a button for keyboards and screen readers. */
export function getClickableAttributes(isClickable: boolean): Readonly<ClickableAttributes> {
  return isClickable ? CLICKABLE : INERT
}
