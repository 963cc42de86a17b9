import { toHeaderValue } from '@/api/http/headers'
import { getLocationHref } from '@/kernel/environment/environment'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { QueryParameterGroupName, type QueryParameterName } from './queryParameterNames'
import { createQueryParameterRegistry, type QueryParameter } from './queryParameterRegistry'

export interface QueryParameterOptions {
  /** Leave out the parameters of other groups. */
  group?: QueryParameterGroupName | readonly QueryParameterGroupName[]
  /** Include the parameters that the address lacks, with their defaults. */
  showNotPresent?: boolean
  /** Give "false" for a false flag, in place of an empty text. */
  booleanAsString?: boolean
}

export interface QueryManager {
  getParameters(options?: QueryParameterOptions): Record<string, string>
  getParameter(name: QueryParameterName, showNotPresent?: boolean): string
  /** Encoded values by header name. A use-once parameter is handed out only the first time. */
  getHeaderParameters(options?: QueryParameterOptions): Record<string, string>
  /** The affiliate and marketing headers of the root settings request. */
  getRootHeaderParameters(): Record<string, string>
}

interface Entry extends QueryParameter {
  present: boolean
}

const debug = /* @__PURE__ */ getDebugLogger('query-manager')

function readQuery(url: string): URLSearchParams {
  return new URLSearchParams(/^[^?#]*\?([^#]*)/.exec(url)?.[1])
}

/** Routes live in the hash, and so does their query. */
function getPageAddress(): string {
  const route = location.hash.slice(1)
  return /\?./.test(route) ? route : getLocationHref()
}

function convert(text: string, fallback: QueryParameter['value']): QueryParameter['value'] {
  if (typeof fallback === 'boolean') return text === 'true' || text === 'false' ? text === 'true' : fallback
  if (typeof fallback === 'string') return text
  const number = Number(text)
  return Number.isFinite(number) && String(number) === text ? number : fallback
}

function readEntry(parameter: QueryParameter, query: URLSearchParams): Entry {
  const text = query.get(parameter.aliases?.find((alias) => query.get(alias)) ?? parameter.key)
  return {
    ...parameter,
    present: text !== null,
    value: text === null ? parameter.value : convert(text, parameter.value),
  }
}

function toText({ value }: Entry, { booleanAsString }: QueryParameterOptions): string {
  return value === false && !booleanAsString ? '' : String(value)
}

/** The known parameters of an address or of a route's full path; without one, of the page's address. */
export function getQueryManager(url?: string): QueryManager {
  const query = readQuery(url ?? getPageAddress())
  const entries = createQueryParameterRegistry().map((parameter) => readEntry(parameter, query))

  function select({ group, showNotPresent }: QueryParameterOptions): Entry[] {
    const groups = group && [group].flat()
    return entries.filter((entry) => (!groups || groups.includes(entry.group)) && (showNotPresent || entry.present))
  }

  function getParameters(options: QueryParameterOptions = {}) {
    return Object.fromEntries(select(options).map((entry) => [entry.key, toText(entry, options)]))
  }

  function getParameter(name: QueryParameterName, showNotPresent = false) {
    return getParameters({ showNotPresent })[name] ?? ''
  }

  function getHeaderParameters(options: QueryParameterOptions = {}) {
    const headers: Record<string, string> = {}
    for (const entry of select(options)) {
      headers[entry.apiHeaderName ?? entry.key.toUpperCase()] = toHeaderValue(toText(entry, options))
      if (entry.useOnce) entry.present = false
    }
    return headers
  }

  function getRootHeaderParameters() {
    const headers = getHeaderParameters({
      group: [QueryParameterGroupName.AFFILIATE, QueryParameterGroupName.MARKETING],
    })
    debug('root header:', headers)
    return headers
  }

  return { getParameters, getParameter, getHeaderParameters, getRootHeaderParameters }
}

const queryManagerKey = /* @__PURE__ */ defineScoped('query-manager/manager', () => getQueryManager())

/** The application's manager, over the address that it was started with. */
export function useQueryManager(): QueryManager {
  return useScoped(queryManagerKey)
}
