/*
 * Fetches the generated head texts of a route and holds them in a shape that is ready for use.
 * `updateActualMetaData` turns the route into request options, asks the server and stores the
 * reply in `metaData` once its shape is checked; `metaInfo` is derived from that. Calls may
 * overlap, and `latest` decides whose reply is stored.
 */
import { computed, shallowRef } from 'vue'
import type { RouteLocationResolved } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getSpintaxMetaData, type SpintaxMetaDataInput } from '@/api/operations/support/cms'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isArray, isRecord, isString } from '@/kernel/guards/guards'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

type TextDictionary = Readonly<Record<string, string>>

/** The head texts that the server generates for one page. */
export interface SpintaxSeoMetaData {
  title?: readonly TextDictionary[]
  meta?: readonly TextDictionary[]
}

export interface SpintaxMetaInfo {
  title: readonly TextDictionary[]
  meta: readonly { name: string; content: string }[]
}

export type SpintaxRoute = Pick<RouteLocationResolved, 'name' | 'params' | 'meta'>

const REQUEST_OPTIONS = { silent: true, priority: RequestOptionsPriority.LOW, group: 's24' }

/**
 * An absent list is fine, and so is an empty one; a single value that is not a string rejects the
 * whole list.
 */
function isOptionalDictionaryList(value: unknown): boolean {
  return (
    value === undefined ||
    (isArray(value) && value.every((item) => isRecord(item) && Object.values(item).every(isString)))
  )
}

export function isSpintaxSeoMetaData(value: unknown): value is SpintaxSeoMetaData {
  return isRecord(value) && isOptionalDictionaryList(value.title) && isOptionalDictionaryList(value.meta)
}

function toInput({ name, params, meta }: SpintaxRoute): SpintaxMetaDataInput {
  // A route marked `hasSecretInPath` sends its name alone, so its parameters never enter the
  // request. Otherwise a parameter `Id` with the values `a` and `b` becomes `{ key: ':id', value:
  // 'a&b' }`.
  const entries = meta.hasSecretInPath ? [] : Object.entries(params)
  return {
    routeName: String(name),
    routeParams: entries.map(([key, value]) => ({ key: `:${key.toLowerCase()}`, value: [value].flat().join('&') })),
  }
}

export function useSpintaxSeoMetaData() {
  const siteConfig = useSiteConfigStore()
  const metaData = shallowRef<SpintaxSeoMetaData>()
  let latest: { page: string } | undefined

  // Title entries without `content` are dropped. A meta entry with several keys is split: `{
  // description: 'a', robots: 'b' }` gives two name and content pairs.
  const metaInfo = computed((): SpintaxMetaInfo => {
    const { title = [], meta = [] } = metaData.value ?? {}
    return {
      title: title.filter((entry) => 'content' in entry),
      meta: meta.flatMap((entry) => Object.entries(entry)).map(([name, content]) => ({ name, content })),
    }
  })

  /** Only the latest call counts, and one page never shows another's data. A failure rejects silently. */
  async function updateActualMetaData(route: SpintaxRoute): Promise<void> {
    const options = toInput(route)
    const call = { page: JSON.stringify(options) }
    const isWanted = siteConfig.isMetaBetCmsSpintaxEnabled && route.name
    // Another page clears the old texts before the request starts, while a repeated call for the
    // same page keeps them until the reply.
    if (!isWanted || call.page !== latest?.page) metaData.value = undefined
    latest = call
    if (!isWanted) return

    try {
      const { metadata } = await getSpintaxMetaData(useGraphqlClient(), { options }, REQUEST_OPTIONS)
      // Compares the call objects, not their `page` strings: two calls for one page have equal
      // strings, yet only the later one may store its reply.
      if (latest === call) metaData.value = isSpintaxSeoMetaData(metadata) ? metadata : undefined
    } catch (error) {
      throw Object.assign(toAbstractError(error), { silent: true })
    }
  }

  return { metaData, metaInfo, updateActualMetaData }
}
