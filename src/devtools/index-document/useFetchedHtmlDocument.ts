import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { fetchWithTimeout } from '@/api/http/fetchWithTimeout'
import { getLocationOrigin } from '@/kernel/environment/environment'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useLoad } from '@/kernel/load/useLoad'

interface FetchedPage {
  htmlDocument?: Document
  errorMessage: string
}

/** Never rejects: a page that cannot be had is an outcome like another, and takes the place of the one before. */
async function fetchPage(path: string): Promise<FetchedPage> {
  try {
    const { href } = new URL(path, getLocationOrigin())
    // A header, since the shell's client knows no other way past the caches.
    const response = await fetchWithTimeout(href, { headers: { 'cache-control': 'no-cache' } })
    if (!response.ok) return { errorMessage: `Error: HTTP ${response.status}` }
    // Such a document runs no script and loads nothing.
    return { htmlDocument: new DOMParser().parseFromString(await response.text(), 'text/html'), errorMessage: '' }
  } catch (error) {
    return { errorMessage: `Error: ${toAbstractError(error)}` }
  }
}

/** A page of the API origin in use, or of another one if the path is a full address. */
export function useFetchedHtmlDocument(path: MaybeRefOrGetter<string>) {
  const { data: page, isPending: isLoading, refresh, reset } = useLoad(fetchPage)

  return {
    htmlDocument: computed(() => page.value?.htmlDocument),
    errorMessage: computed(() => page.value?.errorMessage ?? ''),
    isLoading,
    async fetchHtmlDocument(): Promise<void> {
      const wanted = toValue(path)
      if (wanted) await refresh(wanted)
      else reset()
    },
  }
}
