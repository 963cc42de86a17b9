import { shallowReactive } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { insertIconSymbol } from './insertIconSymbol'

const iconsRegistry = defineScoped('icons/registry', () => ({
  icons: shallowReactive(new Map<string, string>()),
}))

/** From icon name to the reference of its drawing. Only `loadIcons` writes to it. */
export function useIconsRegistry(): { icons: Map<string, string> } {
  return useScoped(iconsRegistry)
}

export function useIconPath() {
  const { icons } = useIconsRegistry()

  function getIconPath(name: string): string | undefined {
    const reference = icons.get(name.toLowerCase())
    if (reference) insertIconSymbol(reference)
    return reference
  }

  return { getIconPath }
}
