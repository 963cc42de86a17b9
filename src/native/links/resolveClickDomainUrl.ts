import type { NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { getPlugin } from '@/platform/shellPlugins'

const TIMEOUT_SECONDS = 10

/** Follows an advertising link to its final address; gives the link itself when that fails. */
export async function resolveClickDomainUrl(url: string): Promise<string> {
  try {
    const result = await new Promise<NativeHttpResult>((resolve, reject) => {
      const timeouts = { timeout: TIMEOUT_SECONDS, connectTimeout: TIMEOUT_SECONDS, readTimeout: TIMEOUT_SECONDS }
      getPlugin('http').sendRequest(url, { method: 'get', responseType: 'text', ...timeouts }, resolve, reject)
    })
    return result.url || url
  } catch {
    return url
  }
}
