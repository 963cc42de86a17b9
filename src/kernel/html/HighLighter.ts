const DEFAULT_CLASS_NAME = 'highlighted-text'

/** Parses into a document without a window, where nothing loads and no handler fires. */
function parseInert(html: string): HTMLElement {
  const container = document.implementation.createHTMLDocument('').createElement('div')
  container.innerHTML = html
  return container
}

function* textNodesOf(node: Node): Generator<Text> {
  if (node instanceof Text) yield node
  // Their text is code: the customer does not see it, and a mark would break it.
  else if (!/^(?:style|script)$/i.test(node.nodeName)) for (const child of node.childNodes) yield* textNodesOf(child)
}

function markRuns(node: Text, runs: readonly string[], className: string): void {
  const wrapper = node.ownerDocument.createElement('span')
  runs.forEach((run, index) => {
    if (run === '') return
    if (index % 2 === 0) return wrapper.append(run)
    const mark = node.ownerDocument.createElement('span')
    mark.className = className
    mark.textContent = run
    wrapper.append(mark)
  })
  node.replaceWith(wrapper)
}

/** Finds and marks a search term in HTML, in any case. In word mode any one word of the term matches. */
export class HighLighter {
  /** Does not sanitise: the result is as safe as the HTML that was given. */
  static highlight(html: string, term: string, className = DEFAULT_CLASS_NAME, byWords = false): string {
    if (!term) return html
    const container = parseInert(html)
    HighLighter.highlightInDom(container, term, className, byWords)
    return container.innerHTML
  }

  static highlightInDom(root: Node, term: string, className = DEFAULT_CLASS_NAME, byWords = false): void {
    const source = HighLighter.getSearchRegexp(term, byWords)
    if (!source) return
    // Splitting at a capturing group leaves the matches at the odd positions.
    const pattern = new RegExp(`(${source})`, 'i')
    for (const node of Array.from(textNodesOf(root))) {
      const runs = node.data.split(pattern)
      if (runs.length > 1) markRuns(node, runs, className)
    }
  }

  /** An empty term matches everything. */
  static isHighlighted(html: string, term: string, byWords = false): boolean {
    return !term || HighLighter.isHighlighedInDom(parseInert(html), term, byWords)
  }

  static isHighlighedInDom(root: Node, term: string, byWords = false): boolean {
    const source = HighLighter.getSearchRegexp(term, byWords)
    if (!source) return true
    const pattern = new RegExp(source, 'i')
    for (const node of textNodesOf(root)) if (pattern.test(node.data)) return true
    return false
  }

  static getSearchRegexp(term: string, byWords = false): string {
    const escaped = term.replace(/[$()*+./?[\\\]^{|}-]/g, '\\$&')
    // An empty alternative, left by a doubled or trailing blank, would match everywhere.
    return byWords ? escaped.split(' ').filter(Boolean).join('|') : escaped
  }
}
