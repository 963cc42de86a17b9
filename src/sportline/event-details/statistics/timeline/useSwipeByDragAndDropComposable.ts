/*
 * Scrolls the container by the mouse's movement between press and release. The listeners sit on
 * the window, so a drag goes on outside the container; deactivating the component ends it.
 */
import { shallowRef } from 'vue'
import { onComponentDeactivated } from '@/kernel/lifecycle/activity'

/** Lets a mouse drag `container` sideways, as a finger can by itself. */
export function useSwipeByDragAndDropComposable() {
  const container = shallowRef<HTMLElement>()
  let pointerX = 0

  function follow({ clientX }: MouseEvent): void {
    // Moving from 300 to 280 scrolls by 20, so the content follows the mouse.
    container.value?.scrollBy(pointerX - clientX, 0)
    pointerX = clientX
  }

  function release(): void {
    pointerX = 0
    window.removeEventListener('mousemove', follow)
    window.removeEventListener('mouseup', release)
  }

  function swipeByDnDonMouseDown({ clientX }: MouseEvent): void {
    pointerX = clientX
    window.addEventListener('mousemove', follow)
    window.addEventListener('mouseup', release)
  }

  onComponentDeactivated(release)

  return { container, swipeByDnDonMouseDown }
}
