import { computed, onBeforeUnmount, ref, useTemplateRef } from 'vue'
import { useLifecycleResizeObserver } from '@/kernel/observers/resizeObservers'

/** Gives the window the height of its content, so that a change of it can be animated. The first height is not. */
export function useAdventMapModalHeight() {
  const content = useTemplateRef<HTMLElement>('content')
  const body = useTemplateRef<HTMLElement>('body')
  const bodyInner = useTemplateRef<HTMLElement>('bodyInner')
  const height = ref<number>()
  const isHeightAnimated = ref(false)
  let frame = 0

  useLifecycleResizeObserver(bodyInner, () => {
    if (!content.value || !body.value || !bodyInner.value) return
    const { paddingTop, paddingBottom } = getComputedStyle(body.value)
    const around =
      content.value.offsetHeight - body.value.offsetHeight + parseFloat(paddingTop) + parseFloat(paddingBottom)
    height.value = around + bodyInner.value.offsetHeight
    frame ||= requestAnimationFrame(() => (isHeightAnimated.value = true))
  })

  onBeforeUnmount(() => cancelAnimationFrame(frame))

  return { isHeightAnimated, windowStyle: computed(() => (height.value ? { height: `${height.value}px` } : undefined)) }
}
