/*
 * Follows a sport id into the sportline cache and gives the cached sport.
 */
import { computed, toValue } from 'vue'
import type { IdSource } from '@/sportline/data/cache/cacheReaders'
import { useSportlineCacheStorage } from '@/sportline/data/cache/useSportlineCacheStorage'

export function useSportFromCache(sportId: IdSource) {
  const cache = useSportlineCacheStorage()
  return computed(() => {
    const id = toValue(sportId)
    // An empty id skips the cache lookup; a cache miss gives null as well.
    return (id && cache.getSportCache(id).value?.sport) || null
  })
}
