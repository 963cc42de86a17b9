/*
 * Links a game's frame to the page element that scrolls it. Messages from the frame come in
 * through onMessage as JSON strings and become a height, a scroll position or a change of
 * subscription. In the other direction report posts the element's measurements to the frame,
 * either when the game asks for them or on scroll events while it is subscribed. The height and
 * the subscription outlive a single message, so reset has to be called before another game starts
 * from a clean state.
 */
import { useEventListener } from '@vueuse/core'
import { type Ref, ref } from 'vue'
import type { GameFrameOperations } from '@/casino/lobby/frames/gameFrameProps'
import { isObject, isString } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import {
  messageEventGetViewPort,
  messageEventIframeTop,
  messageEventNewHeight,
  messageEventScrollTo,
  messageEventSubscribeScroll,
  messageEventUnsubscribeScroll,
} from './quickGameMessages'

/** Serves a game that is as high as its content, and leaves the scrolling to the page. */
export function useScrollingGame(
  content: Readonly<Ref<HTMLElement | null>>,
  frame: Readonly<Ref<GameFrameOperations | null>>,
) {
  const minHeight = ref(0)
  let isSubscribed = false

  function report(type: string, more?: object): void {
    // Without an element, height and offset are undefined and JSON.stringify drops them, while
    // scrollY is still sent as 0.
    const { offsetHeight: height, offsetTop: iFrameTopOffset, scrollTop: scrollY = 0 } = content.value ?? {}
    frame.value?.postMessage(JSON.stringify({ type, payload: { ...more, height, iFrameTopOffset, scrollY } }))
  }

  function scrollTo(offset: unknown): void {
    const top = Number(offset)
    // A missing offset becomes NaN and leaves the page where it is.
    if (Number.isFinite(top)) content.value?.scrollTo({ top })
  }

  function onMessage(data: unknown): void {
    const message: unknown = isString(data) ? Json.parse(data) : undefined
    if (!isObject(message)) return
    const { type } = message
    // A message without a payload object is still handled: a new height then becomes 0, and a
    // scroll request is ignored.
    const payload = isObject(message.payload) ? message.payload : {}

    if (type === messageEventSubscribeScroll) isSubscribed = true
    else if (type === messageEventUnsubscribeScroll) isSubscribed = false
    else if (type === messageEventNewHeight) minHeight.value = Number(payload.height) || 0
    else if (type === messageEventGetViewPort) report('getViewPort', { width: content.value?.offsetWidth })
    else if (type === messageEventScrollTo) scrollTo(payload.scrollTo)
    else if (type === messageEventIframeTop) scrollTo(payload.topOffset)
  }

  function reset(): void {
    minHeight.value = 0
    isSubscribed = false
  }

  useEventListener(content, 'scroll', () => isSubscribed && report('onScroll'), { passive: true })

  return { minHeight, onMessage, reset }
}
