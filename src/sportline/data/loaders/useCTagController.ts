import { type MaybeRefOrGetter, toValue } from 'vue'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { getCTag } from '@/sportline/data/answers/checkedRequests'
import { SportlineRestErrorCode } from '@/sportline/data/wire/SportlineRestErrorCode'

export interface CTagSource {
  /** The catalogue's change tag, which every request of the line carries. */
  cTag: MaybeRefOrGetter<string>
  setCTag: (cTag: string) => void
}

export type CTagController = ReturnType<typeof useCTagController>

export function useCTagController({ cTag, setCTag }: CTagSource) {
  let pendingRefresh: Promise<void> | undefined

  function refreshCTag(): Promise<void> {
    pendingRefresh ??= getCTag({ silent: true })
      .then(({ ctag }) => setCTag(ctag))
      .finally(() => (pendingRefresh = undefined))
    return pendingRefresh
  }

  /** Repeats a request that is refused for a stale tag with the current one, fetched once for all that were refused. */
  async function tryRequestWithCTag<Result>(request: (ctag: string) => Promise<Result>, retries = 1): Promise<Result> {
    const sentTag = toValue(cTag)
    try {
      return await request(sentTag)
    } catch (error) {
      if (retries <= 0 || !SportlineRestErrorCode.INVALID_CTAG.equals(toAbstractError(error).code)) throw error
      // A slow refusal may arrive when a quicker one has already brought the new tag.
      if (pendingRefresh || toValue(cTag) === sentTag) await refreshCTag()
      return tryRequestWithCTag(request, retries - 1)
    }
  }

  return { tryRequestWithCTag }
}
