import { computed, type Ref, shallowReactive, shallowRef } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { loadPage, type PagedList } from './loadPage'
import { type Load, useLoad } from './useLoad'

export interface PagedLoad<Args extends unknown[], Page> extends Load<Args, Page> {
  /** There is a further page. */
  hasNext: Readonly<Ref<boolean>>
  isPageLoading: Readonly<Ref<boolean>>
  /** The last further page did not come, and waits for the customer. What is held stays. */
  isPageFailed: Readonly<Ref<boolean>>
  /** Adds the next page. Does nothing while one is on its way, or when the list is complete. */
  loadMore(): Promise<void>
}

/**
 * A list that is loaded page after page: `useLoad` for its first page, and `loadMore` for the others.
 * `request` gets where its page begins, or nothing for the first, and then what the list was loaded with.
 * `join` adds a page to what is held.
 */
export function usePagedLoad<Next, Args extends unknown[], Page extends { next?: Next | null }>(
  request: (next: Next | undefined, ...args: Args) => Promise<Page>,
  join: (held: Page, page: Page) => Page,
  { rejects = false }: { rejects?: boolean } = {},
): PagedLoad<Args, Page> {
  let lastArgs: Args | undefined
  const list = useLoad((...args: Args) => request(undefined, ...args), { rejects })
  const { data } = list

  /** Another list gets a record of its own, so a page of the one before changes nothing. */
  const createPaging = (): PagedList =>
    shallowReactive({
      isLoading: false,
      isPageFailed: false,
      get next() {
        return data.value?.next
      },
    })
  const paging = shallowRef(createPaging())

  async function loadMore(): Promise<void> {
    const next = data.value?.next
    const args = lastArgs
    if (!next || !args) return
    const own = paging.value
    const isCurrent = () => own === paging.value
    try {
      await loadPage(
        own,
        () => request(next, ...args),
        (page) => {
          // This also drops a refresh under way, which asked for fewer.
          if (isCurrent() && data.value) list.set(join(data.value, page))
        },
      )
    } catch (error) {
      if (!isCurrent()) return
      if (rejects) throw error
      reportQuietly(error)
    }
  }

  return {
    ...list,
    hasNext: computed(() => !!data.value?.next),
    isPageLoading: computed(() => !!paging.value.isLoading),
    isPageFailed: computed(() => !!paging.value.isPageFailed),
    load(...args) {
      lastArgs = args
      paging.value = createPaging()
      return list.load(...args)
    },
    refresh(...args) {
      lastArgs = args
      return list.refresh(...args)
    },
    cancel() {
      paging.value = createPaging()
      list.cancel()
    },
    reset() {
      paging.value = createPaging()
      list.reset()
    },
    loadMore,
  }
}
