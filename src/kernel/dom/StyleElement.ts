import { findByAttribute, markLoaded, whenLoaded, type AppendTarget } from './resourceLoading'

export interface StyleElementOptions {
  /** Finds the style again, whatever its address. */
  name?: string
  src?: string
  /** Inline style text, used without `src`; it needs a `name`. */
  content?: string
  appendTarget?: AppendTarget
}

function createLink(href: string): HTMLElement {
  return Object.assign(document.createElement('link'), { rel: 'stylesheet', href })
}

function createInlineStyle(content: string): HTMLElement {
  const element = document.createElement('style')
  element.textContent = content
  markLoaded(element)
  return element
}

/** Loads a style sheet once for the page: loaders with the same name or address share one element. */
export class StyleElement {
  private element?: HTMLElement
  private appended?: HTMLElement

  constructor(private readonly options: StyleElementOptions) {}

  async addStyle(): Promise<void> {
    const { name, src = '', content = '', appendTarget } = this.options
    if (!src && !name) throw new Error('Empty style selector')
    const failureMessage = `Can't load style ${src || name}`

    this.element = name ? findByAttribute(src ? 'link' : 'style', 'n', name) : findByAttribute('link', 'href', src)
    if (this.element) return whenLoaded(this.element, failureMessage)
    if (!src && !content) throw new Error('Insert style error')

    const element = src ? createLink(src) : createInlineStyle(content)
    element.setAttribute('type', 'text/css')
    if (name) element.setAttribute('n', name)
    const loaded = whenLoaded(element, failureMessage)
    this.element = element
    this.appended = element
    document[appendTarget ?? (src ? 'head' : 'body')].append(element)
    return loaded
  }

  /** Leaves alone a style that this loader only found. */
  removeStyle(): void {
    this.appended?.remove()
    this.appended = undefined
  }

  setAttribute(name: string, value: string): void {
    this.element?.setAttribute(name, value)
  }
}
