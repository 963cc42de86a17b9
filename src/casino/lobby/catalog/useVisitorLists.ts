import { type ShallowRef, shallowRef, watch } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** Lists by key that the server makes for whoever asks. A login or a logout empties them all. */
export function useVisitorLists<Item>() {
  const { isLoggedIn } = useIsLoggedIn()
  const lists = new Map<string, ReturnType<typeof createList>>()

  function createList() {
    return { items: shallowRef<readonly Item[]>([]), unlessOvertaken: createOvertakingGuard() }
  }

  function listOf(key: string) {
    const list = lists.get(key) ?? createList()
    lists.set(key, list)
    return list
  }

  /** When this resolves the list is there, whichever request brought it: a route's prefetch judges an address by it. */
  async function load(key: string, request: () => Promise<readonly Item[]>): Promise<void> {
    const list = listOf(key)
    const wasLoggedIn = isLoggedIn.value
    const items = await list.unlessOvertaken(request())
    if (wasLoggedIn !== isLoggedIn.value) await load(key, request)
    else if (items) list.items.value = items
  }

  watch(isLoggedIn, () => lists.forEach(({ items }) => (items.value = [])), { flush: 'sync' })

  return { load, get: (key: string): Readonly<ShallowRef<readonly Item[]>> => listOf(key).items }
}
