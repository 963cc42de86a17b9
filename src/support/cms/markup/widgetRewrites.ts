/*
 * Turns the CMS's own image, accordion and icon tags and its `display-if` attribute into plain
 * HTML by replacing text. Each rewrite matches opening tags or whole elements, reads the attribute
 * run and builds the new markup from it. Values are put back as written, with their entities, so
 * they are not escaped again. An image without `src` or an accordion item without `title` comes
 * back unchanged.
 */
import { getImageSrcByDensity } from '@/ui-kit/images/imageSource'
import { anyOpeningTag, elements, findAttribute, openingTags, readAttributes, replaceAttribute } from './tags'

export const ACCORDION_ITEM_CLASS = 'accordion-item'
export const OPENED_ITEM_CLASS = 'accordion-item--opened'

const DEFAULT_ICON_SIZE = '20'
const ICON_ATTRIBUTES = ['name', 'size', 'class']

/**
 * A repeated attribute keeps its last value here, whereas `findAttribute` returns the first.
 */
function toRecord(run: string): Partial<Record<string, string>> {
  return Object.fromEntries(readAttributes(run).map(({ name, value }) => [name, value]))
}

export function rewriteImages(html: string, isWebpSupported: boolean): string {
  // Takes along a closing tag that follows directly, so `<VImage …/>` and `<VImage …></VImage>`
  // both give one `img`.
  const images = new RegExp(`${openingTags('VImage').source}(?:\\s*</VImage>)?`, 'g')
  return html.replace(images, (tag, run: string) => {
    const { src, x1, x2, x3, x1webp, x2webp, x3webp, alt = '', class: className = '' } = toRecord(run)
    if (!src) return tag
    const address = getImageSrcByDensity({ src, x1, x2, x3, x1webp, x2webp, x3webp }, isWebpSupported)
    return `<img src="${address}" alt="${alt}" class="${className} v-image">`
  })
}

function chevron(direction: 'down' | 'up'): string {
  return `<icon name="expand-down" size="16" class="list__item-chevron accordion-item__chevron--${direction}"/>`
}

function rewriteAccordionItem(element: string, run: string, body: string): string {
  const title = findAttribute(run, 'title')
  if (!title) return element
  const otherAttributes = replaceAttribute(run, title, '').trimEnd()
  const opened = otherAttributes.includes('data-open') ? ` ${OPENED_ITEM_CLASS}` : ''
  // One item becomes two sibling `li` elements. Only the first has the item class, so a click in
  // the text below it does not toggle the item.
  return (
    `<li class="list__item ${ACCORDION_ITEM_CLASS}${opened}"${otherAttributes}>` +
    `<span class="list__item-text">${title.value}</span>${chevron('down')}${chevron('up')}</li>` +
    `<li class="accordion-item__text">${body}</li>`
  )
}

/** Leaves `icon` tags behind, so the icons are rewritten after it. */
export function rewriteAccordions(html: string): string {
  return html
    .replace(elements('VAccordionItem'), rewriteAccordionItem)
    .replace(
      openingTags('VAccordion'),
      (_, run: string) =>
        `<ul class="list list-accordion"${run.includes('data-independent-items') ? ' data-independent="1"' : ''}>`,
    )
    .replace(/<\/VAccordion\s*>/g, '</ul>')
}

export function rewriteConditionalDisplay(html: string): string {
  return html.replace(anyOpeningTag(), (tag, name: string, run: string) => {
    const condition = findAttribute(run, 'display-if')
    // Empty counts as false. Anything else, such as a `metaData` placeholder that is not filled
    // yet, leaves the tag as it is.
    if (!condition || !['true', 'false', ''].includes(condition.value)) return tag
    const others = replaceAttribute(run, condition, '')
    if (condition.value === 'true') return `<${name}${others}>`
    // Browsers heed only the first `style` of a tag.
    const style = findAttribute(others, 'style')
    const rewritten = style
      ? replaceAttribute(others, style, `style="${style.value};display:none;"`)
      : replaceAttribute(run, condition, 'style="display:none;"')
    return `<${name}${rewritten}>`
  })
}

export function rewriteIcons(html: string, getIconPath: (name: string) => string | undefined): string {
  // The closing tags go first, because the replacement closes its own `svg` and they would be left
  // over.
  return html.replace(/<\/icon\s*>/g, '').replace(openingTags('icon'), (_, run: string) => {
    const { name = '', size = DEFAULT_ICON_SIZE, class: className } = toRecord(run)
    const classes = ['icon', `icon--size-${size}`, className].filter(Boolean).join(' ')
    // A size such as `2em` stays in the class name, but width and height fall back to 20.
    const side = /^\d+$/.test(size) ? size : DEFAULT_ICON_SIZE
    const others = readAttributes(run)
      .filter((attribute) => !ICON_ATTRIBUTES.includes(attribute.name))
      .map(({ source }) => ` ${source.replace(/\s+/g, ' ')}`)
      .join('')
    return (
      `<svg class="${classes}"${others} width="${side}" height="${side}" aria-hidden="true">` +
      `<use xlink:href="${getIconPath(name) ?? ''}"></use></svg>`
    )
  })
}

/**
 * The locator is the first class that ends in `hint-block-link`, with each run of underscores
 * turned into one hyphen. An element that already has a locator keeps it.
 */
export function addHintLinkLocators(html: string): string {
  return html.replace(anyOpeningTag(), (tag, name: string, run: string) => {
    const classes = findAttribute(run, 'class')?.value.split(/\s+/)
    const hintClass = classes?.find((className) => className.endsWith('hint-block-link'))
    if (!hintClass || findAttribute(run, 'data-test-el')) return tag
    return `<${name} data-test-el="${hintClass.replace(/_+/g, '-')}"${run}>`
  })
}
