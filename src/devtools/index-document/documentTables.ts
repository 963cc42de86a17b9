interface Column {
  name: string
  /** Has a button that copies the value. */
  isCopyable?: boolean
  /** Stands in for an empty value. */
  fallback?: string
  /** Long texts run over several lines. */
  wrap?: boolean
}

export interface DocumentTable {
  /** Of its inner tab. */
  id: string
  label: string
  autoId: string
  columns: readonly Column[]
  /** The elements' attributes by column, as texts. */
  readRows(htmlDocument: Document): Record<string, string>[]
}

const NOT_AVAILABLE = 'N/A'

function readAttributes(element: Element, names: readonly string[]): Record<string, string> {
  return Object.fromEntries(names.map((name) => [name, element.getAttribute(name) ?? '']))
}

function sortBy(name: string, rows: Record<string, string>[]): Record<string, string>[] {
  return rows.sort((first, second) => (first[name] ?? '').localeCompare(second[name] ?? ''))
}

const scripts: DocumentTable = {
  id: 'script',
  label: 'Script',
  autoId: 'ScriptTab',
  columns: [
    { name: 'type' },
    { name: 'src', isCopyable: true },
    { name: 'async' },
    { name: 'crossorigin' },
    { name: 'id' },
    { name: 'content', isCopyable: true, wrap: true },
  ],
  readRows(htmlDocument) {
    const elements = [...htmlDocument.querySelectorAll('script')].filter(
      // The browser's extensions add scripts of their own.
      (element) => !element.getAttribute('src')?.startsWith('chrome-extension:'),
    )
    const rows = elements.map((element) => ({
      ...readAttributes(element, ['type', 'src', 'crossorigin', 'id']),
      async: element.hasAttribute('async') ? 'true' : '',
      content: element.textContent.trim() && element.textContent,
    }))
    return sortBy('type', rows)
  },
}

const metas: DocumentTable = {
  id: 'meta',
  label: 'Meta',
  autoId: 'MetaTab',
  columns: [
    { name: 'name' },
    { name: 'content', isCopyable: true },
    { name: 'property' },
    { name: 'charset' },
    { name: 'vmid' },
  ],
  readRows(htmlDocument) {
    const names = metas.columns.map(({ name }) => name)
    return sortBy(
      'name',
      [...htmlDocument.querySelectorAll('meta')].map((element) => readAttributes(element, names)),
    )
  },
}

const links: DocumentTable = {
  id: 'link',
  label: 'Link',
  autoId: 'LinkTab',
  columns: [
    { name: 'rel' },
    { name: 'href', isCopyable: true, fallback: NOT_AVAILABLE },
    { name: 'crossorigin' },
    { name: 'hreflang' },
  ],
  readRows(htmlDocument) {
    const rows = [...htmlDocument.querySelectorAll('link')].map((element) => ({
      rel: element.rel || NOT_AVAILABLE,
      href: element.getAttribute('href') ?? '',
      crossorigin: element.crossOrigin || NOT_AVAILABLE,
      hreflang: element.hreflang || NOT_AVAILABLE,
    }))
    return sortBy('rel', rows)
  },
}

export const documentTables = [scripts, metas, links]
