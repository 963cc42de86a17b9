import type { BrowserContext } from '@playwright/test'

export const SCRIPT_ADDRESS = 'javascript:reportBreach(`address`)'

/** Each element that it could make carries `data-hostile`, and each script in it calls `reportBreach`. */
export const HOSTILE = [
  `'"></script></title><script data-hostile>reportBreach('script')</script>`,
  `<img data-hostile src=x onerror=reportBreach('img')>`,
  `<svg data-hostile onload=reportBreach('svg')></svg>`,
  `<a data-hostile href=${SCRIPT_ADDRESS}>link</a>`,
  `" onfocus=reportBreach('attribute') autofocus data-hostile="`,
  `","injected":"\\`,
  "{{7*7}} ${7*7} <%= 7*7 %> {{$t('TOVU_ALL')}} {name} {0} $& &lt;",
].join(' ')

/** An init script. It also sees an element that is gone again before the journey looks. */
function reportHostileElements(): void {
  const report = Reflect.get(window, 'reportBreach')
  const seen = new WeakSet<Element>()
  new MutationObserver(() => {
    for (const element of document.querySelectorAll('[data-hostile]')) {
      if (!seen.has(element)) report(`element ${element.localName}`)
      seen.add(element)
    }
  }).observe(document, { subtree: true, childList: true })
}

/** Collects the hostile scripts that ran and the hostile elements that appeared, in any page or frame. */
export async function watchForBreaches(context: BrowserContext): Promise<string[]> {
  const breaches: string[] = []
  await context.exposeFunction('reportBreach', (breach: string) => void breaches.push(breach))
  await context.addInitScript(reportHostileElements)
  return breaches
}
