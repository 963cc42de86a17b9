/*
 * Prepares CMS markup for display and answers clicks inside it. The prepared HTML is a string, so
 * Vue binds no handlers within it; `onClick` reads from `data-router-path`, `data-action` and the
 * accordion class what an element should do. `onHtmlRendered` has to run after each render,
 * because new elements lack the roles and key handlers it sets. Both find the content through the
 * wrapper.
 */
import { computed, onMounted, ref, type EmitFn } from 'vue'
import { type ElementTarget, resolveElement } from '@/kernel/observers/elementTarget'
import { useAppRouter } from '@/routing/useAppRouter'
import { isTestLocatorsEnabled } from '@/ui-kit/directives/testLocators'
import { useIconPath } from '@/ui-kit/icons/iconsRegistry'
import { getKnownWebpSupport, isWebpSupported } from '@/ui-kit/images/webpSupport'
import { toggleBlocksVisibility, toggleSelectorClass } from './cmsUtils'
import { addCautionLinkLocators, enhanceButtons, toggleAccordionItem } from './contentElements'
import type { CmsValues } from './markup/fillPlaceholders'
import { prepareCmsHtml } from './markup/prepareCmsHtml'
import { ACCORDION_ITEM_CLASS } from './markup/widgetRewrites'
import { parseRouterPath } from './parseRouterPath'
import { scrollToAnchor } from './scrollToAnchor'

export interface CmsHtmlContentProps {
  /** The operator's markup. It is shown without cleaning. */
  html?: string
  /** The values of `{{cmsData.name}}`. */
  placeholders?: CmsValues
  /** The values of `{{metaData.name}}`. */
  metaData?: CmsValues
  /** Class names for the first section element. */
  sectionClasses?: readonly string[]
  /** The test locator of the links. */
  linkTestEl?: string
}

export type CmsActionParams = Record<string, string>

export type CmsHtmlContentEvents = {
  action: [name: string, params: CmsActionParams]
  /** After the way to a place in the text. */
  'hash-link': [href: string]
}

const ACTION_PARAM_PREFIX = 'data-action-attr-'

function getAttributes(element: Element, prefix: string): [name: string, value: string][] {
  return [...element.attributes].filter(({ name }) => name.startsWith(prefix)).map(({ name, value }) => [name, value])
}

export function useCmsHtmlTransformer(
  wrapper: ElementTarget,
  props: CmsHtmlContentProps,
  emit: EmitFn<CmsHtmlContentEvents>,
) {
  const router = useAppRouter()
  const { getIconPath } = useIconPath()
  const hasTestLocators = isTestLocatorsEnabled()
  // Starts as false while support is unknown. When the check on mount ends with another answer,
  // the markup is prepared again with other image addresses.
  const hasWebp = ref(getKnownWebpSupport() ?? false)

  onMounted(async () => {
    hasWebp.value = await isWebpSupported
  })

  const preparedHtml = computed(() => {
    const { html, placeholders, metaData, linkTestEl } = props
    if (!html) return undefined
    const context = { router, getIconPath, placeholders, metaData, linkTestEl, hasTestLocators }
    return prepareCmsHtml(html, { ...context, isWebpSupported: hasWebp.value })
  })

  function navigate(link: HTMLAnchorElement, routerPath: string) {
    // Names keep their `data-` prefix here, unlike those in `runAction`, so `text` cannot clash
    // with an attribute. The event goes out before the navigation starts.
    emit('action', 'click-link', {
      ...Object.fromEntries(getAttributes(link, 'data-')),
      text: link.textContent.trim(),
    })
    const location = parseRouterPath(routerPath)
    // Any value counts, even `0`; the bare attribute reads as an empty string and pushes.
    if (link.dataset.routerReplace) return void router.replace(location)
    void router.push(location)
    link.blur()
  }

  /** Answers whether the link was one for the application; any other is left to the document's link listener. */
  function followLink(link: HTMLAnchorElement): boolean {
    // The link rewrite leaves this off links that have a `data-action`, so those run their action
    // instead of navigating.
    const { routerPath } = link.dataset
    const href = link.getAttribute('href') ?? ''
    if (routerPath) {
      navigate(link, routerPath)
      return true
    }
    // `#top` is a place in the text and is handled below. `#/live` is an address of the hash
    // router, so it is left alone like an outside address or a missing `href`.
    if (!href.startsWith('#') || href.startsWith('#/')) return false
    scrollToAnchor(href)
    emit('hash-link', href)
    return true
  }

  function runAction(element: Element, name: string) {
    // `data-action-attr-selector=".x"` becomes `selector: '.x'`.
    const params: CmsActionParams = Object.fromEntries(
      getAttributes(element, ACTION_PARAM_PREFIX).map(([key, value]) => [key.slice(ACTION_PARAM_PREFIX.length), value]),
    )
    const { selector, class: className } = params
    if (name === 'toggle-selector' && selector && className) toggleSelectorClass(selector, className)
    if (name === 'toggle-visibility' && selector) toggleBlocksVisibility(selector)
    // Emitted for the two built-in toggles as well, even when they lack a parameter and do
    // nothing.
    emit('action', name, params)
  }

  /** One listener on the root serves all of the content, so it outlives every redraw, such as that for a late translation. */
  function onClick(event: MouseEvent) {
    const root = resolveElement(wrapper)
    // Walks outwards from the clicked element, so nested ones each get their turn: an action
    // inside an accordion title runs and the item toggles too.
    for (const element of event.composedPath()) {
      // Ends at the root, which is not handled itself. Without a root, the walk ends at the first
      // target that is not an element, such as the document.
      if (element === root || !(element instanceof Element)) return

      const isLinkFollowed = element instanceof HTMLAnchorElement && followLink(element)
      const action = element.getAttribute('data-action')
      const isAccordionItem = element.classList.contains(ACCORDION_ITEM_CLASS)
      // Keeps the browser from following a link that is handled here or that surrounds an action.
      if (isLinkFollowed || action !== null || isAccordionItem) event.preventDefault()
      // The document's link listener would open the address as well.
      if (isLinkFollowed || (action !== null && element.closest('a[href]'))) event.stopPropagation()

      if (action !== null) runAction(element, action)
      if (isAccordionItem) toggleAccordionItem(element)
      // The followed link's own action has run by now; elements around the link get no turn.
      if (isLinkFollowed) return
    }
  }

  function onHtmlRendered() {
    const root = resolveElement(wrapper)
    if (!root) return
    enhanceButtons(root)
    if (hasTestLocators) addCautionLinkLocators(root)
  }

  return { preparedHtml, onClick, onHtmlRendered }
}
