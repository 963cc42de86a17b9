import type { Middleware } from '@floating-ui/dom'
import { computed, nextTick, onBeforeUnmount, onDeactivated, onMounted, ref, shallowRef, watch, type EmitFn } from 'vue'
import { isClickOnElement } from '@/kernel/dom/elements'
import { swallowClick } from '@/kernel/dom/swallowClick'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { createPositioner, OFFSET_MODIFIER, type Positioner } from './createPositioner'
import { PopperApplyTarget, PopperPosition } from './popperOptions'

export interface VPopperProps {
  /** Where the content stands against its reference; below it by default. */
  position?: PopperPosition
  /** Further modifiers for the positioner. */
  modifiers?: readonly Middleware[]
  /** Where the open content is moved; without it the content stays inside the pop-over. */
  applyTarget?: PopperApplyTarget
  /** Leaves a gap between the reference and the content. */
  hasOffset?: boolean
  /** Full-width content; in the body, as wide as the reference. */
  isFullWidth?: boolean
  /** Full-height content. */
  isFullHeight?: boolean
  /** The content never shows. */
  isDisabled?: boolean
}

export type VPopperEvents = { show: []; hide: [] }

const sameWidth: Middleware = {
  name: 'sameWidth',
  fn({ rects, elements, middlewareData }) {
    if (middlewareData.sameWidth) return {}
    elements.floating.style.width = `${rects.reference.width}px`
    // The position is worked out anew with this width.
    return { data: { isSet: true }, reset: { rects: true } }
  },
}

export function useVPopper(props: VPopperProps, emit: EmitFn<VPopperEvents>) {
  const popper = shallowRef<HTMLElement>()
  const reference = shallowRef<HTMLElement>()
  const content = shallowRef<HTMLElement>()
  const isOpen = ref(false)
  const isBodyContentAvailable = ref(false)
  const isSettled = ref(false)
  let positioner: Positioner | undefined

  const isContentShown = computed(() => isOpen.value && !props.isDisabled)
  /** A target inside the page may be mounted together with the pop-over, and cannot be looked up before. */
  const isTargetReady = computed(() => isSettled.value || props.applyTarget !== PopperApplyTarget.Content)
  const options = computed(() => ({
    placement: props.position ?? PopperPosition.BOTTOM_START,
    modifiers: [
      ...(props.modifiers ?? []),
      ...(props.isFullWidth && props.applyTarget === PopperApplyTarget.Body ? [sameWidth] : []),
      ...(props.hasOffset ? [OFFSET_MODIFIER] : []),
    ],
  }))

  const show = () => void (isOpen.value = !props.isDisabled)
  const hide = () => void (isOpen.value = false)
  const toggle = () => (isOpen.value ? hide() : show())

  function onDocumentClick(event: MouseEvent) {
    if (isClickOnElement(event, popper.value) || isClickOnElement(event, content.value)) return
    hide()
    // A tap beside the list is meant to close it, not for what lies there. A click without a pointer is the code's own.
    if (event.detail > 0) swallowClick(event)
  }

  async function createPopper() {
    // Capturing: the click that opens it has passed that phase, and content that redraws on a click is still in place.
    document.addEventListener('click', onDocumentClick, true)
    isBodyContentAvailable.value = true
    await nextTick()
    if (positioner || !isBodyContentAvailable.value || !reference.value || !content.value) return
    positioner = createPositioner(reference.value, content.value, options.value)
    await nextTick()
    positioner?.update()
  }

  function destroyPopper() {
    document.removeEventListener('click', onDocumentClick, true)
    positioner?.destroy()
    positioner = undefined
    isBodyContentAvailable.value = false
  }

  function focusReferenceElm() {
    const anchor = reference.value?.firstElementChild
    if (anchor instanceof HTMLElement) anchor.focus({ preventScroll: true })
  }

  watch(isContentShown, (isShown) => {
    if (isShown) {
      emit('show')
      return createPopper()
    }
    emit('hide')
    return destroyPopper()
  })
  watch(() => props.isDisabled, hide)
  useCloseOnBack(() => {
    hide()
    focusReferenceElm()
  }, isContentShown)
  watch(options, (value) => positioner?.setOptions(value), { deep: true })

  onMounted(() => nextTick(() => (isSettled.value = true)))
  onDeactivated(hide)
  onBeforeUnmount(destroyPopper)

  return {
    popper,
    reference,
    content,
    isContentShown,
    isBodyContentAvailable,
    isTargetReady,
    createPopper,
    destroyPopper,
    toggle,
    show,
    hide,
    focusReferenceElm,
  }
}
