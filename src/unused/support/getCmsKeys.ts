import type { RouteParams } from 'vue-router'
import { isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import type { RouteConfig, RouteConfigs } from '@/routing/routeConfigs'

const PLACEHOLDER = /(_?)\{(\w+)\}/g

function getKeyTemplates({ seoData, seoKey }: RouteConfig = {}): string[] {
  const keys = Array.isArray(seoData?.keys) ? seoData.keys.filter(isString) : []
  if (keys.length > 0) return keys
  const key = (isString(seoData?.key) && seoData.key) || seoKey
  return key ? [key] : []
}

/** The parameters that have a value, by their names in lower case. */
function getFilledParams(routeParams: Readonly<RouteParams>): [name: string, value: string][] {
  return Object.entries(routeParams).flatMap(([name, value]) =>
    isString(value) && value ? [[name.toLowerCase(), value]] : [],
  )
}

function isValidKey(key: string): boolean {
  if (!/[{}]/.test(key)) return key !== ''
  logger.error(`Invalid cmsKey=${key}`)
  return false
}

/** The CMS keys that the server's route configuration gives a page, with the route's parameters filled in. */
export function getCmsKeys(
  routeName: string | undefined,
  routeParams: Readonly<RouteParams> = {},
  seoConfigs?: RouteConfigs,
): string[] {
  if (!routeName || !seoConfigs) return []
  const params = new Map(getFilledParams(routeParams))

  function fill(_: string, underscore: string, name: string): string {
    const value = params.get(name.toLowerCase())
    return value ? underscore + value.toUpperCase() : ''
  }

  return getKeyTemplates(seoConfigs[routeName])
    .map((template) => template.replace(PLACEHOLDER, fill))
    .filter(isValidKey)
}

/** The spintax parameters that go with those keys: the page and its parameters, written as for its SEO metadata. */
export function getCmsParams(
  routeName: string | undefined,
  routeParams: Readonly<RouteParams> = {},
  seoConfigs?: RouteConfigs,
): Record<string, unknown> {
  if (!routeName || !seoConfigs?.[routeName]) return {}
  return { routeName, routeParams: getFilledParams(routeParams).map(([name, value]) => ({ key: `:${name}`, value })) }
}
