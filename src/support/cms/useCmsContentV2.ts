/*
 * Joins the loader of a CMS block with the values its template needs. The loader makes requests on
 * mount and when `cmsData` changes; the watcher here adds one for a new `cmsKey`. A successful
 * load first schedules the scroll to the route's hash and then emits `loaded`.
 */
import { computed, inject, nextTick, watch, type EmitFn } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { CmsContentEvents, CmsContentProps } from './cmsBlockProps'
import { cmsDataKey, getMetaDataKey } from './cmsPlaceholders'
import { scrollToAnchor } from './scrollToAnchor'
import { useCmsContentLoader } from './useCmsContentLoader'

export function useCmsContentV2(props: CmsContentProps, emit: EmitFn<CmsContentEvents>) {
  const route = useAppRoute()
  const placeholders = inject(cmsDataKey, {})
  const getMetaData = inject(getMetaDataKey, () => ({}))

  // Without a `cmsKey`, keys of `['A', 'B']` give `A`; with neither, the key is empty.
  const currentCmsKey = computed(() => props.cmsKey || props.cmsData?.keys?.[0] || '')
  const { content, isLoaded, isFailed, loadData } = useCmsContentLoader(props, { currentCmsKey, onLoadCallback })

  function goToHash() {
    const { hash } = route
    // Waits a tick, so that Vue has rendered the new text before the anchor is looked up.
    if (hash && !props.stopHashAutoScroll) void nextTick(() => scrollToAnchor(hash))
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
  }
}
