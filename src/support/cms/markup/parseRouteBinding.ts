import type { RouteLocationRaw } from 'vue-router'
import { isRecord, isString } from '@/kernel/guards/guards'
import { decodeHtmlEntities } from '@/kernel/html/htmlEntities'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** A quoted text, a reference to a route name, an object key, or a comma before a closing bracket. */
const TOKEN = /'((?:\\.|[^'\\])*)'|(?:this\.)?\$routeName\.(\w+)|([A-Za-z_$][\w$]*)(?=\s*:)|,(?=\s*[}\]])/g

function getRouteNameValue(member: string): string {
  const names: Readonly<Record<string, string>> = RouteName
  const value = names[member]
  if (!isString(value)) throw new Error(`Unknown route name: ${member}`)
  return value
}

function toJsonToken(_: string, text?: string, routeMember?: string, key?: string): string {
  if (text !== undefined) return JSON.stringify(decodeHtmlEntities(text.replace(/\\(.)/g, '$1')))
  if (routeMember) return JSON.stringify(getRouteNameValue(routeMember))
  return key ? JSON.stringify(key) : ''
}

function isRouteLocation(value: unknown): value is RouteLocationRaw {
  return isString(value) || isRecord(value)
}

/** Reads the `:to` binding of a `router-link` as data; it is never run. Throws when it is more than a literal. */
export function parseRouteBinding(binding: string): RouteLocationRaw {
  const location: unknown = JSON.parse(binding.replace(TOKEN, toJsonToken))
  if (!isRouteLocation(location)) throw new TypeError('The binding is not a route location')
  return location
}
