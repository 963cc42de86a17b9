import { loadIconSymbols } from 'virtual:icon-symbols'
import { sleep } from '@/kernel/async/sleep'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { importComponent } from '@/routing/lazy/importComponent'
import { useIconsRegistry } from './iconsRegistry'
import { offerIconSymbol } from './insertIconSymbol'

/** Between two rounds of attempts, in ms. */
const PAUSE = 10_000

const iconsLoading = defineScoped('icons/loading', async () => {
  const { icons } = useIconsRegistry()
  // Until they come, each icon keeps its empty box, and many buttons have nothing else to tell them apart.
  while (icons.size === 0) {
    try {
      const symbols = await importComponent(loadIconSymbols)
      for (const [symbol, id, name = ''] of symbols.matchAll(/<symbol id="(icon-([^"]+)-\w+)".*?<\/symbol>/g)) {
        offerIconSymbol(`#${id}`, symbol)
        icons.set(name, `#${id}`)
      }
    } catch (error) {
      console.warn(`Unable to load '*' icon due to error: ${normalizeError(error).message}`)
    }
    if (icons.size === 0) await sleep(PAUSE)
  }
})

/** Fills the icon registry, once for each application, however long the network fails. Never rejects. */
export function loadIcons(): Promise<void> {
  return useScoped(iconsLoading)
}
