import './popperHint.css'
import { decodeHtmlEntities } from '@/kernel/html/htmlEntities'
import { sanitize } from '@/kernel/html/sanitize'
import { Timer } from '@/kernel/time/Timer'
import { createPositioner, OFFSET_MODIFIER, type Positioner } from '@/ui-kit/popover/createPositioner'
import { PopperPosition } from '@/ui-kit/popover/popperOptions'

/** Explains an element when it is tapped, until the next tap anywhere or Back. The text is HTML: escape names. */
export class PopperHint {
  private readonly element: HTMLElement
  private title: string
  private content?: HTMLElement
  private positioner?: Positioner
  private closeListenerTimer?: ReturnType<typeof Timer.setTimeout>

  constructor(element: HTMLElement, title: string) {
    this.element = element
    this.title = title
    element.title = decodeHtmlEntities(title)
    element.addEventListener('click', this.createPopper)
  }

  /** For the next pop-up. */
  updateTitle(title: string): void {
    this.title = title
    // A text that was still loading when the element was made must not stay in its tooltip.
    this.element.title = decodeHtmlEntities(title)
  }

  destroy(): void {
    this.destroyPopper()
    this.element.title = ''
    this.element.removeEventListener('click', this.createPopper)
  }

  private readonly createPopper = (): void => {
    if (this.content || !this.title) return
    this.content = document.createElement('div')
    this.content.className = 'app-hint-popup'
    this.content.setAttribute('role', 'tooltip')
    this.content.innerHTML = sanitize(this.title)
    document.body.append(this.content)
    const options = { placement: PopperPosition.AUTO, modifiers: [OFFSET_MODIFIER] }
    this.positioner = createPositioner(this.element, this.content, options)
    // A page that is kept alive does not remove its elements when it is left.
    window.addEventListener('popstate', this.destroyPopper)
    // The opening click is still on its way up to the document.
    this.closeListenerTimer = Timer.setTimeout(() => {
      document.addEventListener('click', this.destroyPopper, { once: true })
    }, 0)
  }

  private readonly destroyPopper = (): void => {
    Timer.clearTimeout(this.closeListenerTimer)
    document.removeEventListener('click', this.destroyPopper)
    window.removeEventListener('popstate', this.destroyPopper)
    this.positioner?.destroy()
    this.content?.remove()
    this.positioner = undefined
    this.content = undefined
  }
}
