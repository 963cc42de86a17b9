import { computed } from 'vue'
import { useSlipLoaderStore } from './useSlipLoaderStore'

/** The tab bar is on the screen before the slip has loaded; a tap then waits for it. */
export function useTabBarSlipButton() {
  const loader = useSlipLoaderStore()

  async function openSlip(): Promise<void> {
    const { root } = await loader.load()
    root.openSlipContextRelatively()
  }

  return {
    pendingBetsCount: computed(() => loader.slip?.getPendingBetsCount()),
    slipEventsCount: computed(() => loader.slip?.getEventsCount()),
    openSlip,
  }
}
