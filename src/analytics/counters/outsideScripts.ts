import { getDataLayer } from '@/analytics/service/dataLayer'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { ScriptError } from '@/kernel/errors/app/ScriptError'
import { whenClientNetworkIdle } from '@/kernel/idle/whenClientNetworkIdle'

const NETWORK_IDLE_MS = 300

declare global {
  /** The web counter's script calls these once it is ready. */
  var yandex_metrika_callbacks2: (() => void)[] | undefined
}

/** Adds the web counter's script, and settles when the counter says that it is ready. */
export function loadAppendScript(url: string): Promise<void> {
  return new Promise((resolve, reject) => {
    getDataLayer()
    globalThis.yandex_metrika_callbacks2 ??= []
    globalThis.yandex_metrika_callbacks2.push(() => resolve())

    function onerror({ filename, message }: Event & Partial<ErrorEvent>) {
      reject(
        new ScriptError({ filename: filename || url, message: message || 'Possible cause: blocked by an ad blocker' }),
      )
    }
    new ScriptElement({ src: url, defer: true, appendTarget: 'head', crossorigin: 'anonymous', onerror })
      .addScript()
      .catch(reject)
  })
}

/** A text as script source that can end neither its quotes nor the script element. */
const toLiteral = (text: string) => JSON.stringify(text).replace(/</g, '\\u003c')

export function createContainerSnippet(loaderUrl: string, containerId: string): string {
  return `(function (loaderUrl, containerId) {
  (window.dataLayer = window.dataLayer || []).push({ 'gtm.start': Date.now(), event: 'gtm.js' });
  var loader = document.createElement('script');
  loader.async = true;
  loader.src = loaderUrl + (loaderUrl.indexOf('?') < 0 ? '?' : '&') + 'id=' + encodeURIComponent(containerId);
  document.head.appendChild(loader);
})(${toLiteral(loaderUrl)}, ${toLiteral(containerId)});`
}

/** Starts the tag manager's container once the page's own requests have gone quiet. */
export async function loadContainer(loaderUrl: string, containerId: string): Promise<void> {
  await whenClientNetworkIdle({ interval: NETWORK_IDLE_MS })
  const content = createContainerSnippet(loaderUrl, containerId)
  await new ScriptElement({ name: 'gtm0', content, appendTarget: 'head' }).addScript()
}
