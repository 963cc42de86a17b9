/*
 * Works out where a banner tile leads and follows the link on a click. Whether the link is
 * external decides both the address shown and the way it is opened, so the two cannot disagree.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { PathType } from '@/api/enums/banners'
import type { Banner, PromoBannerData } from '@/api/types/banners'
import { isExternalUrl } from '@/kernel/url/isExternalUrl'
import { useAppRouter } from '@/routing/useAppRouter'
import { reportBannerLead } from './bannerActivity'

/** The link of a banner tile. Without the banner's own record no lead is reported. */
export function useBannerLocation(
  content: MaybeRefOrGetter<PromoBannerData | null | undefined>,
  bannerData?: MaybeRefOrGetter<Banner | undefined>,
) {
  const router = useAppRouter()
  const url = computed(() => toValue(content)?.url || undefined)

  const isExternal = computed(() => {
    const pathType = toValue(bannerData)?.pathType
    // A stated path type wins over the look of the address; the address is judged only where
    // neither type is given.
    if (!url.value || pathType === PathType.INTERNAL_PATH) return false
    return pathType === PathType.EXTERNAL_PATH || isExternalUrl(url.value)
  })
  const href = computed(() => (!url.value || isExternal.value ? url.value : router.resolve(url.value).href))

  async function onClick(): Promise<void> {
    if (!url.value) return
    const bannerId = toValue(bannerData)?.bannerId
    // Reported before the navigation, and not at all for a banner without a link.
    if (bannerId) reportBannerLead(bannerId)
    if (isExternal.value) window.open(url.value, '_blank', 'noopener,noreferrer')
    else await router.push(url.value)
  }

  return { href, isExternal, onClick }
}
