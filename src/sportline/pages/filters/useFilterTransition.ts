import { computed, ref } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { onComponentDeactivated } from '@/kernel/lifecycle/activity'

export interface FilterTransitionProps {
  /** The content changes at once, and no id is reported. */
  disabled?: boolean
  /** Milliseconds. */
  fadeInDuration?: number
  /** Milliseconds. */
  fadeOutDuration?: number
  /** The page goes to its top while the content is faded out. */
  scrollTopAfterTransition?: boolean
}

export const defaultProps = { fadeInDuration: 250, fadeOutDuration: 200, scrollTopAfterTransition: false }

/** What the marker of a tab needs to drive the transition. */
export interface FilterTransitionHooks {
  duration: { enter: number; leave: number }
  beforeLeave: (id: string) => void
  afterLeave: () => void
  beforeEnter: (id: string) => void
  afterEnter: () => void
}

export interface FilterTransitionRef {
  getActiveTransitionId: () => string | null
  /** A transition is running. */
  isActive: () => boolean
  /** The next change of tab fades. */
  enable: () => void
  disable: () => void
}

export function useFilterTransition(
  props: FilterTransitionProps & typeof defaultProps,
  onChangeId: (id: string | null) => void,
) {
  const bus = useEventsBus()
  const phase = ref<'out' | 'in' | null>(null)
  let isSwitchedOn = false
  let activeId: string | null = null
  let enteringId: string | null = null

  function report(id: string | null) {
    activeId = id
    onChangeId(id)
  }

  function finish() {
    isSwitchedOn = false
    phase.value = null
    enteringId = null
    report(null)
  }

  function disable() {
    isSwitchedOn = false
    if (activeId !== null) finish()
  }

  function beforeLeave(id: string) {
    if (props.disabled || !isSwitchedOn) return
    phase.value = 'out'
    report(id)
  }

  function afterLeave() {
    if (props.disabled) return
    // With no tab entering, nothing would end the transition.
    if (enteringId === null) return finish()
    if (phase.value) phase.value = 'in'
    if (props.scrollTopAfterTransition) bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, { smooth: false })
    report(enteringId)
  }

  function beforeEnter(id: string) {
    if (!props.disabled) enteringId = id
  }

  function afterEnter() {
    if (!props.disabled) finish()
  }

  onComponentDeactivated(disable)

  const hooks = computed((): FilterTransitionHooks => ({
    // Both markers start together, and the new content fades in only when the old has gone.
    duration: { leave: props.fadeOutDuration, enter: props.fadeOutDuration + props.fadeInDuration },
    beforeLeave,
    afterLeave,
    beforeEnter,
    afterEnter,
  }))

  const isFadeOut = computed(() => phase.value === 'out')
  const extraStyle = computed(() => {
    if (!phase.value) return undefined
    const duration = isFadeOut.value ? props.fadeOutDuration : props.fadeInDuration
    return { opacity: isFadeOut.value ? 0 : 1, transition: `opacity ${duration}ms` }
  })

  const exposed: FilterTransitionRef = {
    getActiveTransitionId: () => activeId,
    isActive: () => phase.value !== null,
    enable: () => void (isSwitchedOn = !props.disabled),
    disable,
  }

  return { hooks, isFadeOut, extraStyle, exposed }
}
