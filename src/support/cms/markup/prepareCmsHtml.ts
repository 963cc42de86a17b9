/*
 * Runs CMS markup through a fixed chain of text rewrites, each taking the string the last one
 * returned. Values of `cmsData` go in first, so tags and conditions can depend on them; those of
 * `metaData` go in last. The caller supplies the router and the icon lookup.
 */
import type { Router } from 'vue-router'
import { type CmsValues, fillPlaceholders } from './fillPlaceholders'
import { rewriteLinks, rewriteRouterLinks } from './linkRewrites'
import {
  addHintLinkLocators,
  rewriteAccordions,
  rewriteConditionalDisplay,
  rewriteIcons,
  rewriteImages,
} from './widgetRewrites'

export interface CmsMarkupContext {
  router: Router
  getIconPath: (name: string) => string | undefined
  placeholders?: CmsValues
  metaData?: CmsValues
  isWebpSupported?: boolean
  hasTestLocators?: boolean
  linkTestEl?: string
}

/** Turns the markup of the CMS into plain HTML. The order matters: each rewrite also sees what the earlier ones made. */
export function prepareCmsHtml(markup: string, context: CmsMarkupContext): string {
  const { router, hasTestLocators } = context

  let html = fillPlaceholders(markup, 'cmsData', context.placeholders)
  html = rewriteImages(html, context.isWebpSupported ?? false)
  html = rewriteAccordions(html)
  // A condition whose `cmsData` value is absent is empty by now, which hides its element.
  html = rewriteConditionalDisplay(html)
  html = rewriteIcons(html, context.getIconPath)
  html = rewriteRouterLinks(html, router)
  if (hasTestLocators) html = addHintLinkLocators(html)
  html = rewriteLinks(html, router, hasTestLocators ? context.linkTestEl : undefined)
  return fillPlaceholders(html, 'metaData', context.metaData)
}
