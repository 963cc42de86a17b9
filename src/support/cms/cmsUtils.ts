import type { Plugin } from 'vue'

export function toggleSelectorClass(selector: string, className: string): void {
  for (const element of document.querySelectorAll(selector)) element.classList.toggle(className)
}

/** Hides the blocks that are shown and shows those that are hidden, also the ones that `display-if` has hidden. */
export function toggleBlocksVisibility(selector: string): void {
  for (const block of document.querySelectorAll<HTMLElement>(selector)) {
    const isHidden = block.hidden || block.style.display === 'none'
    block.hidden = false
    block.style.display = isHidden ? '' : 'none'
  }
}

/** One of the texts, by chance. They may come as a list or one by one. */
export function randomSelectOnePart(...parts: (string | string[])[]): string {
  const choices = parts.flat()
  return choices[Math.floor(Math.random() * choices.length)] ?? ''
}

const $cmsUtils = { selectOne: randomSelectOnePart, toggleBlocksVisibility, toggleSelectorClass }

declare module 'vue' {
  interface ComponentCustomProperties {
    readonly $cmsUtils: typeof $cmsUtils
  }
}

/** Offers `$cmsUtils` to templates and to the inline handlers of the operator's HTML, which see only the window. */
export const CmsUtilsPlugin: Plugin<[]> = (app) => {
  Object.assign(app.config.globalProperties, { $cmsUtils })
  Object.assign(window, { $cmsUtils })
}
