import { escapeHtml } from '@/kernel/html/htmlEntities'

export type CmsValues = Readonly<Record<string, unknown>>

const PLACEHOLDER = /\{\{\s*(cmsData|metaData)\.([\w$-]+)\s*\}\}/g

/** Fills `{{cmsData.name}}` or `{{metaData.name}}`. The values come from addresses and customers, so they are escaped. */
export function fillPlaceholders(html: string, namespace: 'cmsData' | 'metaData', values: CmsValues = {}): string {
  return html.replace(PLACEHOLDER, (placeholder, found: string, name: string) => {
    if (found !== namespace) return placeholder
    return Object.hasOwn(values, name) ? escapeHtml(String(values[name] ?? '')) : ''
  })
}
