import { shallowReactive } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const iconsRegistry = defineScoped('icons/registry', () => ({
  icons: shallowReactive(new Map<string, string>()),
}))

/** From icon name to the reference of its drawing. Only `loadIcons` writes to it. */
export function useIconsRegistry(): { icons: Map<string, string> } {
  return useScoped(iconsRegistry)
}

export function useIconPath() {
  const { icons } = useIconsRegistry()
  return { getIconPath: (name: string) => icons.get(name.toLowerCase()) }
}
