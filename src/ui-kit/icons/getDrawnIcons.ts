import { useIconsRegistry } from './iconsRegistry'

/** The names of the icons that stand in the page now. Those that were only drawn ahead do not count. */
export function getDrawnIcons(): string[] {
  const references = new Set(Array.from(document.querySelectorAll('use'), (use) => use.getAttribute('href')))
  return Array.from(useIconsRegistry().icons).flatMap(([name, reference]) => (references.has(reference) ? [name] : []))
}
