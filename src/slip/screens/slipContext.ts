import { reactive } from 'vue'
import { useBetSlipFooter } from '@/slip/core/footer/useBetSlipFooter'
import { useBetSlipRoot } from '@/slip/core/view/useBetSlipRoot'
import { createInjectionState } from '@vueuse/core'

// The root view and the coupon each run their composable once, for all the parts inside them.

const [provideSlipRoot, injectSlipRoot] = createInjectionState(() => reactive(useBetSlipRoot()))
const [provideSlipFooter, injectSlipFooter] = createInjectionState(() => reactive(useBetSlipFooter()))

function required<Context>(context: Context | undefined): Context {
  if (!context) throw new Error('A part of the slip is shown outside of it')
  return context
}

export { provideSlipFooter, provideSlipRoot }
export const useSlipRootContext = () => required(injectSlipRoot())
export const useSlipFooterContext = () => required(injectSlipFooter())
