import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getBanners } from '@/api/operations/banners'
import type { BannerGroup } from '@/api/types/banners'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSyncState } from '@/stores/sync/useSyncState'
import { isLcpBannerGroup, mapLcpBannerPayload } from './lcpBannerPayload'
import { readBannerGroups } from './readBannerGroups'

interface Prefetch {
  isLoggedIn: boolean
  hasSucceeded: Promise<boolean>
}

function readFirstPaintGroups(): BannerGroup[] {
  const payload = getBuiltinConfig()?.lcpBannerPayload
  return Array.isArray(payload) ? mapLcpBannerPayload(payload.filter(isLcpBannerGroup)) : []
}

/** The banner groups of all pages. */
export const useBannersStore = defineStore('banners', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const bannerGroups = shallowRef<readonly BannerGroup[]>(readFirstPaintGroups())
  /** The first answer is on its way, so a page that expects banners holds their place. */
  const isPrefetching = ref(false)
  /** The groups are the host's, meant for the very first paint. */
  const isSeeded = ref(bannerGroups.value.length > 0)
  let prefetch: Prefetch | undefined
  const latest = createLatestGuard()

  function setBannerGroups(groups: readonly BannerGroup[]): void {
    bannerGroups.value = groups
  }

  async function requestBanners(): Promise<void> {
    const isLatest = latest.start()
    const answer = await getBanners(useGraphqlClient(), undefined, { silent: true })
    // An answer for the previous login state must not replace a newer one.
    if (isLatest()) setBannerGroups(readBannerGroups(answer))
  }

  function prefetchBanners(): void {
    if (isSeeded.value || prefetch) return
    isPrefetching.value = true
    const hasSucceeded = requestBanners()
      .then(
        () => true,
        // The first run of the timer asks again.
        () => false,
      )
      .finally(() => (isPrefetching.value = false))
    prefetch = { isLoggedIn: isLoggedIn.value, hasSucceeded }
  }

  /** Its first call is answered by the host's groups or by the prefetch, where there are such. */
  async function loadBanners(): Promise<void> {
    if (isSeeded.value) {
      isSeeded.value = false
      return
    }
    const pending = prefetch
    prefetch = undefined
    if (pending?.isLoggedIn === isLoggedIn.value && (await pending.hasSucceeded)) return
    await requestBanners()
  }

  useSyncState(loadBanners, 'banners')

  return { bannerGroups, isSeeded, isPrefetching, prefetchBanners, loadBanners, setBannerGroups }
})
