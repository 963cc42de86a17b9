/*
 * Gives rendered accordion titles and button look-alikes the roles, state and keyboard access that
 * plain markup lacks. The opened class on an item is the single source of its state: toggling
 * changes the class first and then derives `aria-expanded` from it, so the two agree. The
 * functions work on the live elements, so they have to run again on newly rendered ones.
 */
import { getClickableAttributes } from '@/kernel/dom/getClickableAttributes'
import { ACCORDION_ITEM_CLASS, OPENED_ITEM_CLASS } from './markup/widgetRewrites'

const ACCORDION_TITLE = `.${ACCORDION_ITEM_CLASS} > .list__item-text`

function announceOpenItems(container: Element): void {
  for (const title of container.querySelectorAll(ACCORDION_TITLE)) {
    title.setAttribute('aria-expanded', String(!!title.parentElement?.classList.contains(OPENED_ITEM_CLASS)))
  }
}

export function toggleAccordionItem(item: Element): void {
  // Read before the loop, which strips the class from this item too; read later, an open item
  // would open again instead of closing.
  const wasOpened = item.classList.contains(OPENED_ITEM_CLASS)
  const list = item.closest('.list')
  if (list && list.getAttribute('data-independent') !== '1') {
    for (const other of list.querySelectorAll(`.${ACCORDION_ITEM_CLASS}`)) other.classList.remove(OPENED_ITEM_CLASS)
  }
  item.classList.toggle(OPENED_ITEM_CLASS, !wasOpened)
  announceOpenItems(list ?? item)
}

/** Lets keyboards and screen readers work whatever only looks like a button. */
export function enhanceButtons(root: Element): void {
  const { onKeydown = null } = getClickableAttributes(true)
  for (const element of root.querySelectorAll<HTMLElement>(`.button, ${ACCORDION_TITLE}`)) {
    if (element.matches('button, input, a[href]')) continue
    element.setAttribute('role', 'button')
    element.tabIndex = 0
    element.onkeydown ??= onKeydown
  }
  announceOpenItems(root)
}

export function addCautionLinkLocators(root: Element): void {
  for (const link of root.querySelectorAll('[class*="registration-caution"] a:not([data-test-el])')) {
    link.setAttribute('data-test-el', 'registration-caution-link')
  }
}
