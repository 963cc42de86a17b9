import { computed, onMounted, watch, type Ref } from 'vue'
import { isString } from '@/kernel/guards/guards'
import { useLoad } from '@/kernel/load/useLoad'
import { useAppRoute } from '@/routing/useAppRouter'
import type { CmsContentProps } from './cmsBlockProps'
import { useCmsStore } from './useCmsStore'

/** Decides which request a block needs, and makes it when the block is mounted and when its data changes. */
export function useCmsContentLoader(
  props: CmsContentProps,
  { currentCmsKey, onLoadCallback }: { currentCmsKey: Readonly<Ref<string>>; onLoadCallback?: () => void },
) {
  const store = useCmsStore()
  const route = useAppRoute()
  const content = store.getCmsContent(() => props.spintaxCms, currentCmsKey)

  function request(): Promise<unknown> | undefined {
    const { cmsKey, cmsData, silent } = props
    if (props.spintaxCms) {
      const keys = cmsData?.keys ?? (cmsKey ? [cmsKey] : [])
      return store.fetchCmsContentSpintaxBatchTranslations({ keys, cmsParams: cmsData?.params, silent })
    }

    const { campaignId, campaignType } = route.query
    if (!campaignId && store.hasCmsItem(currentCmsKey.value)) return undefined
    if (!campaignId || !cmsKey) return store.fetchCmsContentTranslation({ key: currentCmsKey.value, silent })
    return store.fetchPromotionVizPage({
      key: cmsKey,
      campaignId: Number(campaignId),
      campaignType: isString(campaignType) ? campaignType : undefined,
      silent,
    })
  }

  // A block with a loader tells of its failure by itself; any other passes it on.
  const { status, error, refresh } = useLoad(async () => (await request(), true), { rejects: !props.loader })

  async function loadData(): Promise<void> {
    if (await refresh()) onLoadCallback?.()
  }

  function reload() {
    if (props.spintaxCms) store.resetCmsSpintaxData()
    void loadData()
  }

  onMounted(reload)
  // By content: an owner that writes the record into its template hands over a new one with each render.
  watch(() => JSON.stringify(props.cmsData), reload)

  return {
    content,
    isLoaded: computed(() => status.value === 'ready' || status.value === 'failed'),
    /** The text is missing, not just out of date. */
    isFailed: computed(() => error.value !== undefined && content.value === undefined),
    loadData,
  }
}
