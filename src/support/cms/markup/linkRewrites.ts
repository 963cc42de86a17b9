import type { Router } from 'vue-router'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { logger } from '@/kernel/logging/logger'
import { parseRouteBinding } from './parseRouteBinding'
import { elements, findAttribute, openingTags, replaceAttribute } from './tags'

/** One slash only: "//host" leaves the application, and browsers read a backslash as a slash. */
const IN_APP_PATH = /^\/(?![/\\])/

function resolveBinding(binding: string, router: Router): string {
  try {
    const { fullPath } = router.resolve(parseRouteBinding(binding))
    // The router writes a blank of the query as "+", which stands for itself in a plain address.
    return fullPath.replace(/^([^?#]*)(\?[^#]*)/, (_, path, search) => path + search.replace(/\+/g, '%20'))
  } catch (error) {
    logger.error('Failed to parse CMS router-link', error)
    return '/'
  }
}

export function rewriteRouterLinks(html: string, router: Router): string {
  return html.replace(elements('router-link'), (element, run: string, content: string) => {
    const to = findAttribute(run, ':to')
    if (!to) return element
    return `<a${run.slice(0, to.index)}href="${escapeHtml(resolveBinding(to.value, router))}">${content}</a>`
  })
}

/** Nothing for an anchor ("#top") and for whatever leads out of the application. */
function getRouterPath(address: string, base: string): string | undefined {
  const path =
    base.length > 1 && address.startsWith(base) ? address.slice(base.length) || '/' : address.replace(/^#/, '')
  return IN_APP_PATH.test(path) ? path : undefined
}

export function rewriteLinks(html: string, router: Router, testLocator?: string): string {
  const { history } = router.options

  return html.replace(openingTags('a'), (tag, run: string) => {
    const href = findAttribute(run, 'href')
    if (!href) return tag

    const path = getRouterPath(href.value, history.base)
    const attributes = [`href="${path ? history.createHref(path) : href.value}"`]
    if (path && !run.includes('data-action')) attributes.push(`data-router-path="${path}"`)
    if (testLocator && !findAttribute(run, 'data-test-el')) attributes.push(`data-test-el="${escapeHtml(testLocator)}"`)
    return `<a${replaceAttribute(run, href, attributes.join(' '))}>`
  })
}
