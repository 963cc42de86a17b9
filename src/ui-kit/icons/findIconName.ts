import type { IconName } from '@/vocabulary/icons/IconName'
import { useIconsRegistry } from './iconsRegistry'

function hasDrawing(name: string): name is IconName {
  return useIconsRegistry().icons.has(name.toLowerCase())
}

/** The icon that the server names, once it has a drawing. Reactive, and needs none of the name tables. */
export function findIconName(name: string | null | undefined): IconName | undefined {
  return name && hasDrawing(name) ? name : undefined
}
