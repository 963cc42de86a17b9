import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { useIconsRegistry } from './iconsRegistry'

const iconsLoading = defineScoped('icons/loading', async () => {
  const { icons } = useIconsRegistry()
  try {
    const { default: references } = await import('virtual:icon-references')
    for (const [name, reference] of Object.entries(references)) icons.set(name, reference)
  } catch (error) {
    // The app stays usable without icons: each keeps its empty box.
    console.warn(`Unable to load '*' icon due to error: ${normalizeError(error).message}`)
  }
})

/** Fills the icon registry, once for each application. Never rejects. */
export function loadIcons(): Promise<void> {
  return useScoped(iconsLoading)
}
