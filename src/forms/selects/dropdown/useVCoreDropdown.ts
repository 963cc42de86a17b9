import { computed, nextTick, onBeforeUnmount, onDeactivated, shallowRef, useTemplateRef, type EmitFn } from 'vue'
import { swallowClickOfPress } from '@/kernel/dom/swallowClick'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import {
  getDropdownDirection,
  getDropdownPosition,
  type DropdownDirection,
  type DropdownPlacement,
  type DropdownPosition,
} from './dropdownGeometry'
import { useLayoutScrollSubscribe } from './useLayoutScrollSubscribe'
import { useRestartableTimer } from './useRestartableTimer'

const RESIZE_DELAY_MS = 50
const SCROLL_END_DELAY_MS = 100

export interface VCoreDropdownProps extends DropdownPlacement {
  /** A press on the focused element, the select's own button or search field, does not close. */
  ignoreActiveElementClick?: boolean
  /** Does not move with the page. */
  ignoreScroll?: boolean
  /** A sheet at the bottom of the screen instead of a box at the button. */
  isModal?: boolean
  /** Lies beneath open modal windows. */
  isBehindModals?: boolean
}

export interface VCoreDropdownEvents {
  /** With the press that asks for it; without one at Back, or when the page is left. */
  close: [event?: MouseEvent]
  'update-position': []
}

export function useVCoreDropdown(props: VCoreDropdownProps, emit: EmitFn<VCoreDropdownEvents>) {
  const container = useTemplateRef<HTMLElement>('container')
  const direction = shallowRef<DropdownDirection>({ betterOpenToTop: false })
  const position = shallowRef<DropdownPosition>()
  const scrollEndTimer = useRestartableTimer(SCROLL_END_DELAY_MS)
  let burstStart: { scrollTop: number; translateTop: number } | undefined

  const getHeight = () => container.value?.offsetHeight ?? 0

  const style = computed(() => {
    if (props.isModal || !position.value) return undefined
    const { translateLeft, translateTop, ...widths } = position.value
    return { ...widths, transform: `translate3d(${translateLeft}px, ${translateTop}px, 0)` }
  })

  function updatePosition() {
    position.value = getDropdownPosition(props, direction.value, getHeight())
  }

  function place() {
    direction.value = getDropdownDirection(props, getHeight())
    updatePosition()
    emit('update-position')
  }

  function onDocumentPress(event: MouseEvent) {
    const target = event.target instanceof Node ? event.target : null
    const { activeElement, body } = document
    const isOnFocused = props.ignoreActiveElementClick && activeElement !== body && activeElement?.contains(target)
    if (isOnFocused || container.value?.contains(target)) return
    emit('close', event)
    swallowClickOfPress()
  }

  function onContentMounted() {
    place()
    document.addEventListener('mousedown', onDocumentPress)
  }

  async function onContentRedraw() {
    await nextTick()
    updatePosition()
  }

  async function placeAfresh() {
    burstStart = undefined
    direction.value = { ...direction.value, maxHeight: undefined }
    position.value = undefined
    await nextTick()
    place()
  }

  useLayoutScrollSubscribe((scrollTop) => {
    if (props.ignoreScroll) return
    const start = (burstStart ??= { scrollTop, translateTop: position.value?.translateTop ?? 0 })
    requestAnimationFrame(() => {
      if (!position.value || burstStart !== start) return
      position.value = { ...position.value, translateTop: start.translateTop - (scrollTop - start.scrollTop) }
    })
    scrollEndTimer.restart(() => void placeAfresh())
  })
  useWindowResize(place, { debounce: RESIZE_DELAY_MS })
  useCloseOnBack(() => emit('close'))

  // The list lies in the body, so it would stay on the screen when its page is parked.
  onDeactivated(() => emit('close'))
  onBeforeUnmount(() => document.removeEventListener('mousedown', onDocumentPress))

  return {
    style,
    stylesIsReady: computed(() => !!position.value),
    dropToTop: computed(() => direction.value.betterOpenToTop),
    maxHeight: computed(() => direction.value.maxHeight),
    onContentMounted,
    onContentRedraw,
  }
}
