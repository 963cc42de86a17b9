import { type Ref, ref } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const visibilityKey = defineScoped('notifications/is-app-bonus-visible', () => ref(false))

/** Whether the app-bonus dialog is due. Apart from its controller, so that the layouts can ask without loading that. */
export function useIsAppBonusVisible(): Ref<boolean> {
  return useScoped(visibilityKey)
}
