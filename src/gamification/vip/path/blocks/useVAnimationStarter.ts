import { nextTick, onBeforeUnmount, onMounted, ref, type Ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'

export interface VAnimationStarterProps {
  /** Moves the edges of the view, as an observer's root margin. */
  rootMargin?: string
  /** The share that must be in view; it counts only without a root margin. */
  threshold?: number
  /** A further class, from the moment the animation starts. */
  animatedClass?: string
}

const START_DELAY_MS = 1000

export function useVAnimationStarter(
  animationContainer: Readonly<Ref<HTMLElement | null>>,
  props: VAnimationStarterProps,
) {
  const isAnimated = ref(false)
  let previous = { top: 0, ratio: 0 }
  let observer: IntersectionObserver | undefined
  let frame = 0
  let timer = 0

  function onReport({
    boundingClientRect: { top },
    intersectionRatio: ratio,
    isIntersecting,
  }: IntersectionObserverEntry) {
    const hasLeftDownwards = top > previous.top && ratio < previous.ratio
    // One that has played stays so, however far the customer scrolls back.
    isAnimated.value ||= top <= 0 || isIntersecting || hasLeftDownwards
    previous = { top, ratio }
  }

  function observe() {
    if (!animationContainer.value) return
    const { rootMargin, threshold } = props
    try {
      observer = new IntersectionObserver(
        (reports) => reports.forEach(onReport),
        rootMargin ? { rootMargin } : { threshold },
      )
      observer.observe(animationContainer.value)
    } catch (error) {
      logger.error('VAnimationStarter could not observe its element', error)
    }
  }

  onMounted(async () => {
    await nextTick()
    if (animationContainer.value)
      frame = requestAnimationFrame(() => (timer = Timer.setTimeout(observe, START_DELAY_MS)))
  })
  onBeforeUnmount(() => {
    cancelAnimationFrame(frame)
    Timer.clearTimeout(timer)
    observer?.disconnect()
  })

  return { isAnimated }
}
