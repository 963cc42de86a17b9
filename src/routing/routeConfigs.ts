import { useGraphqlClient } from '@/api/connection/apiClients'
import { getRoutingConfigs } from '@/api/operations/system/system'
import { isRecord, isString } from '@/kernel/guards/guards'

/** What the server says about one route. The SEO members are checked by those who read them. */
export interface RouteConfig {
  /** Takes the place of the route's built-in path. */
  path?: string
  metaInfo?: Record<string, unknown>
  seoKey?: string
  seoData?: Record<string, unknown>
}

/** By route name. */
export type RouteConfigs = Readonly<Record<string, RouteConfig | undefined>>

export function fetchRoutingConfigs({ silent }: { silent?: boolean } = {}) {
  return getRoutingConfigs(useGraphqlClient(), { options: {} }, { silent })
}

function toRouteConfig({ path, metaInfo, seoKey, seoData }: Record<string, unknown>): RouteConfig {
  return {
    path: isString(path) ? path : undefined,
    metaInfo: isRecord(metaInfo) ? metaInfo : undefined,
    seoKey: isString(seoKey) ? seoKey : undefined,
    seoData: isRecord(seoData) ? seoData : undefined,
  }
}

/** Throws unless the text is a JSON list: with wrong paths the application had better not start. */
export function parseRouteConfigs(routing: string): RouteConfigs {
  const records: unknown = JSON.parse(routing)
  if (!Array.isArray(records)) throw new TypeError('The route configurations are not a list')
  return Object.fromEntries(
    records.filter(isRecord).flatMap((record) => (isString(record.name) ? [[record.name, toRouteConfig(record)]] : [])),
  )
}
