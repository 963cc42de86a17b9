import { computed } from 'vue'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { sanitize } from '@/kernel/html/sanitize'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCmsStore } from '@/support/cms/useCmsStore'
import { flattenRules, type RulesNode } from '@/support/rules/rulesTree'

// The rules as documents to keep. The phone layout has no control for them.

export function useRuleDownload() {
  const siteConfig = useSiteConfigStore()
  return { termsPdfDownloadUrl: computed(() => siteConfig.termsPdfDownloadUrl) }
}

function print(title: string, body: string): void {
  const heading = escapeHtml(title)
  const html =
    `<html lang=""><head><title>${heading}</title><style>body { font-family: Poppins, sans-serif; }</style></head>` +
    `<body><h3>${heading}</h3><br>${sanitize(body)}</body></html>`

  // In a hidden frame: `window.open` answers with the in-app browser, which has no document to write to.
  const frame = document.createElement('iframe')
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0'
  const page = document.body.appendChild(frame).contentWindow
  try {
    page?.document.write(html)
    page?.document.close()
    page?.focus()
    page?.print()
  } finally {
    frame.remove()
  }
}

/** Prints the texts that are cached; it loads none. */
export function useCmsContentToPrint() {
  const cms = useCmsStore()
  const getText = (key?: string) => cms.getCmsContent(false, key).value ?? ''
  const toSection = ({ caption, props }: RulesNode) =>
    `<b>${escapeHtml(caption)}</b><br>${getText(props?.contentKey)}<br><br>`

  return {
    getCmsContentToPrint: (title: string, nodes: readonly RulesNode[]) =>
      print(title, flattenRules(nodes).map(toSection).join('')),
    getVizKeyToPrint: (title: string, key: string) => print(title, `<div>${getText(key)}</div><br>`),
  }
}
