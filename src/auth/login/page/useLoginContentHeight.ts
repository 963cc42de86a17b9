import { computed, ref, watch } from 'vue'
import type { ElementTarget } from '@/kernel/observers/elementTarget'
import { useElementSize } from '@/kernel/observers/useElementSize'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const heightKey = defineScoped('login/content-height', () => ref(0))

/** Gives the loader the height that the content had last time, so that the page does not jump. */
export function useLoginContentHeight(content: ElementTarget) {
  const lastHeight = useScoped(heightKey)
  watch(useElementSize(content, undefined, { box: 'border-box' }).height, (height) => {
    if (height > 0) lastHeight.value = height
  })
  return { loaderStyle: computed(() => (lastHeight.value ? { '--login-loader-height': `${lastHeight.value}px` } : {})) }
}
