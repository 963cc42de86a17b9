import { computed, inject, nextTick, watch, type EmitFn } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { CmsContentEvents, CmsContentProps } from './cmsBlockProps'
import { cmsDataKey, getMetaDataKey } from './cmsPlaceholders'
import { useCmsContentLoader } from './useCmsContentLoader'

/** The element itself is asked, because the block may stand in the page or in a dialog with its own scroller. */
function navigateToHash(hash: string): void {
  const behavior = window.matchMedia('(prefers-reduced-motion: reduce)').matches ? 'auto' : 'smooth'
  document.getElementById(hash.slice(1))?.scrollIntoView({ behavior })
}

export function useCmsContentV2(props: CmsContentProps, emit: EmitFn<CmsContentEvents>) {
  const route = useAppRoute()
  const placeholders = inject(cmsDataKey, {})
  const getMetaData = inject(getMetaDataKey, () => ({}))

  const currentCmsKey = computed(() => props.cmsKey || props.cmsData?.keys?.[0] || '')
  const { content, isLoaded, isFailed, loadData } = useCmsContentLoader(props, { currentCmsKey, onLoadCallback })

  function goToHash() {
    const { hash } = route
    if (hash && !props.stopHashAutoScroll) void nextTick(() => navigateToHash(hash))
  }

  function onLoadCallback() {
    goToHash()
    emit('loaded', content.value)
  }

  watch(
    () => props.cmsKey,
    () => void loadData(),
  )

  return {
    content,
    isLoaded,
    isFailed,
    loadData,
    placeholders,
    metaData: computed(() => getMetaData()),
    // The addresses of the help organisations are there to be copied.
    isSelectable: computed(() => route.name === RouteName.RESPONSIBLE_GAMBLING_TOVU),
    navigateToHash,
  }
}
