/*
 * Scrolls a window's content on bus events or through the returned operations. The bus events need
 * the scroll container, while `scrollTop` and `scrollToElement` fall back to the browser's own
 * scrolling without it.
 */
import { shallowRef } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import type { ScrollOperations } from '@/ui-kit/scroll/useVScrollbar'
import type { ModalScrolling } from './modalProps'

export function useModalWindowContent() {
  const scrollbar = shallowRef<ScrollOperations & Pick<ModalScrolling, 'scrollUpdate'>>()
  const plainBlock = shallowRef<HTMLElement>()

  useBusSafeSubscribe(BusEvent.SCROLL_TO_ELEMENT_ID, ({ id, inModal }) => {
    // Without `inModal`, or with an id that is not in the document, this is falsy and nothing
    // scrolls.
    const element = inModal && document.getElementById(id)
    if (element) scrollbar.value?.scrollTo(element.offsetTop)
  })
  useBusSafeSubscribe(BusEvent.MODAL_CONTENT_SCROLL_TOP, () => scrollbar.value?.scrollTo(0))

  const scrolling: ModalScrolling = {
    scrollTop: () => (scrollbar.value ? scrollbar.value.scrollTop() : plainBlock.value?.scrollIntoView(true)),
    scrollUpdate: () => scrollbar.value?.scrollUpdate(),
    scrollToElement: (element) =>
      scrollbar.value ? scrollbar.value.scrollToElement(element) : element.scrollIntoView(),
  }

  return { scrollbar, plainBlock, scrolling }
}
