import { ref, type Ref } from 'vue'
import { requireRestClient } from '@/api/connection/apiClients'
import type { RestRequestOptions } from '@/api/rest/RestClient'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isRecord, isString } from '@/kernel/guards/guards'

export const PROXY_VERSION_KEY = 'git.build.version'

type ProxyVersionResponse = Record<typeof PROXY_VERSION_KEY, string>

export function isProxyVersionResponse(answer: unknown): answer is ProxyVersionResponse {
  return isRecord(answer) && isString(answer[PROXY_VERSION_KEY])
}

/** A version's text: that it is loading, what it is, or why it is not known. */
function useVersion<Answer>(options: RestRequestOptions<Answer>, toText: (answer: Answer) => string): Ref<string> {
  const version = ref('Loading...')

  async function load() {
    try {
      version.value = toText(await requireRestClient().request({ method: 'GET', silent: true, ...options }))
    } catch (error) {
      version.value = `Error: ${toAbstractError(error)}`
    }
  }

  void load()
  return version
}

export function useServerVersions() {
  return {
    proxyVersion: useVersion(
      { endpoint: '/version', guard: isProxyVersionResponse },
      (answer) => answer[PROXY_VERSION_KEY],
    ),
    backendVersion: useVersion({ endpoint: '/backend-version', guard: isString }, (answer) => answer),
  }
}
