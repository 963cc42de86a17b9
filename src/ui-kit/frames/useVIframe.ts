/*
 * Holds the state behind a frame component: its address, key, height, load time-out and message
 * bus. A new `src` leads, after a debounce, to a new key and address, and then to a bus bound to
 * the new window. Activation starts the time-out and binds the bus again, while deactivation stops
 * the time-out. The page's ready message switches on height reports when `autoHeight` asks for
 * them.
 */
import { computed, nextTick, onBeforeUnmount, ref, shallowRef, watch, type EmitFn } from 'vue'
import { useDebounce } from '@/kernel/async/useDebounce'
import { isNumberFinite, isRecord } from '@/kernel/guards/guards'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { Timer } from '@/kernel/time/Timer'
import { decorateFrameAddress } from './decorateFrameAddress'
import type { VIframeEvents, VIframeOperations, VIframeProps } from './iframeProps'
import { IFrameTimeoutError } from './IFrameTimeoutError'
import { PostMessageBus } from './PostMessageBus'
import { IframePostMessageEvent } from './postMessageEvents'

const ADDRESS_DEBOUNCE_MS = 20

export function useVIframe(props: VIframeProps, emit: EmitFn<VIframeEvents>) {
  const frame = shallowRef<HTMLIFrameElement>()
  const loading = ref(true)
  const height = ref(0)
  const reCreateIframeKey = ref(0)
  const parametersDecoratedSrc = computed(() => decorateFrameAddress(props))
  /** The old frame never gets a new `src`: a payment's or a game's address may be good for one request only. */
  const frameAddress = ref(parametersDecoratedSrc.value)
  // The `src` that the current frame was made for; a difference from `props.src` means that a new
  // frame is due.
  let frameSrc = props.src
  let bus: PostMessageBus | undefined
  let timer: number | undefined

  function followHeight(payload: unknown) {
    if (isRecord(payload) && isNumberFinite(payload.height)) height.value = payload.height
  }

  function onApplicationReady() {
    // A page may report ready more than once. Removing first keeps `followHeight` registered once,
    // and drops it if `autoHeight` has been turned off since.
    bus?.off(IframePostMessageEvent.iframeDocumentResize, followHeight)
    if (props.autoHeight) bus?.on(IframePostMessageEvent.iframeDocumentResize, followHeight)
    emit('iframe-application-ready')
  }

  async function bindBus() {
    // The new key must be rendered first, or `frame` would still point at the old element and its
    // window.
    await nextTick()
    const target = frame.value?.contentWindow
    if (!target) return
    bus?.dispose()
    bus = new PostMessageBus({ target, targetOrigin: '*', initiator: 'VIframe' })
    bus.on(IframePostMessageEvent.iframeApplicationReady, onApplicationReady)
  }

  function reCreateFrame() {
    frameSrc = props.src
    frameAddress.value = parametersDecoratedSrc.value
    // Changed in the same tick as the address, so that both reach the template in one render.
    reCreateIframeKey.value += 1
    return bindBus()
  }

  const stopTimeout = () => Timer.clearTimeout(timer)

  function onLoad(event: Event) {
    loading.value = false
    stopTimeout()
    emit('load', event)
    emit('window-iframe-load')
  }

  function onError(event: Event) {
    stopTimeout()
    emit('error', event)
  }

  watch(() => props.src, useDebounce(reCreateFrame, ADDRESS_DEBOUNCE_MS))
  // When only the parameters change, as when `fullSize` is turned on, `src` still equals
  // `frameSrc` and the address is updated under the same key. When `src` has changed too, the
  // debounced `reCreateFrame` sets the address instead.
  watch(parametersDecoratedSrc, (address) => {
    if (props.src === frameSrc) frameAddress.value = address
  })

  onComponentActivated(() => {
    const { timeout = 0 } = props
    stopTimeout()
    // A frame that has loaded gets no new time-out on its return, and neither does one whose
    // `timeout` is 0 or absent.
    if (loading.value && timeout > 0) timer = Timer.setTimeout(() => emit('error', new IFrameTimeoutError()), timeout)
    // A frame that comes back from the page cache has a new window, and may have missed a change of address.
    return props.src === frameSrc ? bindBus() : reCreateFrame()
  })
  onComponentDeactivated(stopTimeout)
  onBeforeUnmount(() => bus?.dispose())

  const operations: VIframeOperations = {
    resizeIframe: (value) => void (height.value = value),
    postMessage: (message, targetOrigin = '*') => frame.value?.contentWindow?.postMessage(message, targetOrigin),
    getHeight: () => frame.value?.offsetHeight ?? 0,
  }

  return { frame, frameAddress, loading, height, reCreateIframeKey, onLoad, onError, operations }
}
