import { findByAttribute, markLoaded, whenLoaded, type AppendTarget } from './resourceLoading'

export interface ScriptElementOptions {
  /** Finds the script again, whatever its address. */
  name?: string
  id?: string
  src?: string
  /** Inline script text, used without `src`; it needs a `name`. */
  content?: string
  async?: boolean
  defer?: boolean
  integrity?: string
  crossorigin?: string
  onload?: (event: Event) => void
  onerror?: (event: Event) => void
  appendTarget?: AppendTarget
}

/** Loads a script once for the page: loaders with the same name or address share one element. */
export class ScriptElement {
  private appended?: HTMLScriptElement

  constructor(private readonly options: ScriptElementOptions) {}

  async addScript(): Promise<void> {
    const { name, src = '', content, appendTarget } = this.options
    if (!src && !name) throw new Error('Empty script selector')
    const failureMessage = `Can't load script ${src || name}`

    const existing = name ? findByAttribute('script', 'n', name) : findByAttribute('script', 'src', src)
    if (existing) return whenLoaded(existing, failureMessage)
    if (!src && !content) throw new Error('Insert script error')

    const element = this.createElement()
    if (src) {
      element.src = src
    } else {
      element.textContent = content ?? ''
      markLoaded(element)
    }
    const loaded = whenLoaded(element, failureMessage)
    this.appended = element
    document[appendTarget ?? (src ? 'head' : 'body')].append(element)
    return loaded
  }

  /** Leaves alone a script that this loader only found. */
  removeScript(): void {
    this.appended?.remove()
    this.appended = undefined
  }

  private createElement(): HTMLScriptElement {
    const { name, id, async, defer, integrity, crossorigin, onload, onerror } = this.options
    const element = document.createElement('script')
    element.type = 'text/javascript'
    if (async !== undefined) element.async = async
    if (defer !== undefined) element.defer = defer
    for (const [attribute, value] of Object.entries({ id, integrity, crossorigin, n: name })) {
      if (value !== undefined) element.setAttribute(attribute, value)
    }
    if (typeof onload === 'function') element.addEventListener('load', onload)
    if (typeof onerror === 'function') element.addEventListener('error', onerror)
    return element
  }
}
