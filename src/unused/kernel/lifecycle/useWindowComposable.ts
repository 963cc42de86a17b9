import { onBeforeUnmount, shallowRef, toRef, toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { useCustomMessageListener } from '@/kernel/lifecycle/useCustomMessageListener'
import { getUrl } from '@/kernel/values/getUrl'

export interface PopupWindowOptions {
  url?: MaybeRefOrGetter<string | undefined>
  target?: string
  features?: string
}

/** A pop-up window that belongs to the component, and the last message that it sent back. */
export function useWindowComposable({ url, target, features }: PopupWindowOptions) {
  const windowRef = shallowRef<Window | null>(null)
  const messageEvent = shallowRef<MessageEvent<unknown>>(new MessageEvent('message'))
  // Not cached like a computed value: nothing announces that the customer has closed the window.
  const isOpened: Readonly<Ref<boolean>> = toRef(() => windowRef.value !== null && !windowRef.value.closed)

  /** False when the platform refuses the window. */
  function open(): boolean {
    const address = toValue(url)
    if (windowRef.value || !address) return true
    try {
      windowRef.value = window.open(address, target, features) ?? null
    } catch {
      return false
    }
    return windowRef.value !== null
  }

  function close() {
    windowRef.value?.close()
    windowRef.value = null
  }

  if (url) {
    useCustomMessageListener((event) => {
      if (!windowRef.value || event.source !== windowRef.value) return
      if ([getUrl(toValue(url))?.origin, window.location.origin].includes(event.origin)) messageEvent.value = event
    })
  }
  onBeforeUnmount(close)

  return { windowRef, isOpened, open, close, messageEvent }
}
