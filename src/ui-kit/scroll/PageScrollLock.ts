import { defineComponent } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { getUuid } from '@/kernel/values/identifiers'
import { scrollLockService } from './scrollLockService'

/** Draws nothing; the page does not scroll while it is shown. */
export const PageScrollLock = /* @__PURE__ */ defineComponent(() => {
  const owner = getUuid()
  onComponentActivated(() => scrollLockService.lock(owner))
  onComponentDeactivated(() => scrollLockService.unlock(owner))
  return () => null
})
