import type { ObjectDirective } from 'vue'
import { openDocument } from '@/native/links/openDocument'

function openLink(this: Element, event: Event) {
  event.preventDefault()
  const href = this.getAttribute('href')
  if (href) void openDocument(href)
}

/** Opens the element's "href" in the app, in the in-app browser or in the system's, whichever suits the address. */
export const vNativeDocumentLink: ObjectDirective<Element> = {
  mounted: (element) => element.addEventListener('click', openLink),
  beforeUnmount: (element) => element.removeEventListener('click', openLink),
}
