/*
 * Offers the address of the rules as a PDF, and prints rules whose texts are in the CMS cache. For
 * printing, the nodes are flattened depth first and turned into captioned sections, and the joined
 * page is written into a new window or, in an installed app, into a frame without size.
 */
import { computed } from 'vue'
import { isPwaActivated } from '@/kernel/device/embedding'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCmsStore } from '@/support/cms/useCmsStore'
import { flattenRules, type RulesNode } from './rulesTree'

// The rules as documents to keep. The phone layout has no control for them.

export function useRuleDownload() {
  const siteConfig = useSiteConfigStore()
  return { termsPdfDownloadUrl: computed(() => siteConfig.termsPdfDownloadUrl) }
}

function printIn(target: Window | null, html: string): void {
  // `window.open` gives null when the browser blocks the window; nothing is printed then.
  if (!target) return
  target.document.write(html)
  target.document.close()
  target.focus()
  target.print()
}

function print(title: string, body: string): void {
  // The title is plain text and is escaped; the body arrives as HTML.
  const heading = escapeHtml(title)
  const html =
    `<html lang=""><head><title>${heading}</title><style>body { font-family: Poppins, sans-serif; }</style></head>` +
    `<body><h3>${heading}</h3><br>${body}</body></html>`
  if (!isPwaActivated()) return printIn(window.open('', '', 'width=800,height=600'), html)

  // An installed web app cannot open a window of its own.
  const frame = document.createElement('iframe')
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0'
  // A frame has no `contentWindow` until it is in the document, so it is added first.
  document.body.append(frame)
  printIn(frame.contentWindow, html)
  frame.remove()
}

/** Prints the texts that are cached; it loads none. */
export function useCmsContentToPrint() {
  const cms = useCmsStore()
  // A key without a cached text gives an empty string, so the caption still prints.
  const getText = (key?: string) => cms.getCmsContent(false, key).value ?? ''
  const toSection = ({ caption, props }: RulesNode) =>
    `<b>${escapeHtml(caption)}</b><br>${getText(props?.contentKey)}<br><br>`

  return {
    getCmsContentToPrint: (title: string, nodes: readonly RulesNode[]) =>
      print(title, flattenRules(nodes).map(toSection).join('')),
    getVizKeyToPrint: (title: string, key: string) => print(title, `<div>${getText(key)}</div><br>`),
  }
}
