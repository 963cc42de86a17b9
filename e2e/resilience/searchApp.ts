import type { Page } from '@playwright/test'
import type { Pinia } from 'pinia'
import type { App } from 'vue'

/** Runs in the page. Gives every text that the stores, the browser's storage, the data layer and the screen hold, with its place. */
async function collectTexts(): Promise<[place: string, text: string][]> {
  const texts: [string, string][] = [['screen', document.body.innerText]]
  const seen = new WeakSet<object>()

  function visit(place: string, value: unknown): void {
    if (typeof value === 'string' || typeof value === 'number') texts.push([place, String(value)])
    if (typeof value !== 'object' || !value || seen.has(value) || value instanceof Node || '$el' in value) return
    seen.add(value)
    const members = value instanceof Map || value instanceof Set ? [...value.entries()] : Object.entries(value)
    for (const [key, member] of members) {
      // Vue's and Pinia's own members lead to the whole application.
      if (!/^([$_]|instances$)/.test(String(key))) visit(`${place}.${String(key)}`, member)
    }
  }

  const root: (Element & { __vue_app__?: App }) | null = document.querySelector('[data-v-app]')
  const pinia: (Pinia & { _s?: Map<string, object> }) | undefined = root?.__vue_app__?.config.globalProperties.$pinia
  for (const [id, store] of pinia?._s ?? []) visit(id, store)
  visit('localStorage', { ...localStorage })
  visit('sessionStorage', { ...sessionStorage })
  visit('dataLayer', Reflect.get(window, 'dataLayer'))

  const settle = <Result>(request: IDBRequest<Result>) =>
    new Promise<Result>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
    })
  for (const { name = '' } of await indexedDB.databases()) {
    const database = await settle(indexedDB.open(name))
    for (const store of database.objectStoreNames) {
      visit(`indexedDB.${name}.${store}`, await settle(database.transaction(store).objectStore(store).getAll()))
    }
    database.close()
  }
  return texts
}

/** By each wanted text that the running app still holds: the places where it does. */
export async function searchApp(page: Page, wanted: readonly string[]): Promise<Record<string, string[]>> {
  const texts = await page.evaluate(collectTexts)
  const placesOf = (part: string) => texts.filter(([, text]) => text.includes(part)).map(([place]) => place)
  return Object.fromEntries(wanted.map((part) => [part, placesOf(part)]).filter(([, places]) => places?.length))
}
