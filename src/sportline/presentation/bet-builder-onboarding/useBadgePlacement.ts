/*
 * Publishes the offsets of one runner from the top right corner of its section as CSS pixel
 * strings. Mounting and each change of the event run follow(), which attaches a resize source and
 * starts settle(); that loop writes the position on animation frames. The frame handle and the
 * observer are shared, so that a restart or the unmounting can stop what ran before.
 */
import { nextTick, onBeforeUnmount, onMounted, type Ref, shallowRef, watch, type WatchSource } from 'vue'
import { RUNNER_ELEMENT_SELECTOR } from '@/sportline/presentation/runners/runnerMarks'

const SETTLE_BUDGET_MS = 1000
const STABLE_FRAMES = 5
const WINDOW_EVENTS = ['resize', 'orientationchange']

/**
 * Where in the section the top right corner of one runner lies; nothing while it is not there. Fonts and the window's
 * entrance move it, so it is measured frame by frame until it rests.
 */
export function useBadgePlacement(
  section: Readonly<Ref<HTMLElement | null>>,
  runnerIndex: number,
  eventId: WatchSource,
) {
  const position = shallowRef<{ top: string; right: string }>()
  let observer: ResizeObserver | undefined
  let frame = 0

  function measure() {
    const runner = section.value?.querySelectorAll(RUNNER_ELEMENT_SELECTOR)[runnerIndex]
    if (!section.value || !runner) return undefined
    const [outer, inner] = [section.value.getBoundingClientRect(), runner.getBoundingClientRect()]
    // Both boxes are relative to the viewport, so scrolling cancels out. With right edges at 400
    // and 390 the result is right: '10px'.
    return { top: `${Math.round(inner.top - outer.top)}px`, right: `${Math.round(outer.right - inner.right)}px` }
  }

  function settle() {
    const deadline = performance.now() + SETTLE_BUDGET_MS
    let stableFrames = 0

    function place() {
      const [before, now] = [position.value, measure()]
      // A missing runner never counts as stable, so the loop keeps looking for it until the
      // deadline.
      const isStable = !!now && now.top === before?.top && now.right === before.right
      stableFrames = isStable ? stableFrames + 1 : 0
      if (!isStable) position.value = now
      if (stableFrames < STABLE_FRAMES && performance.now() < deadline) frame = requestAnimationFrame(place)
    }

    // Without this, a resize during a running loop would leave two loops writing the position.
    cancelAnimationFrame(frame)
    frame = requestAnimationFrame(place)
  }

  async function follow() {
    // The watcher fires before Vue has patched the DOM for the new event.
    await nextTick()
    observer?.disconnect()
    if (!section.value) return
    if (typeof ResizeObserver === 'undefined') {
      // Adding the same function again has no effect, so repeated calls do not pile up listeners.
      for (const name of WINDOW_EVENTS) window.addEventListener(name, settle)
    } else {
      observer = new ResizeObserver(settle)
      observer.observe(section.value)
    }
    settle()
  }

  onMounted(follow)
  watch(eventId, follow)
  onBeforeUnmount(() => {
    cancelAnimationFrame(frame)
    observer?.disconnect()
    for (const name of WINDOW_EVENTS) window.removeEventListener(name, settle)
  })

  return position
}
