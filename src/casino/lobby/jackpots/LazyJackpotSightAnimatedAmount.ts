/*
 * Wraps the animated amount's component so that its code loads through a dynamic import.
 */
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

export const LazyJackpotSightAnimatedAmount = getAsyncComponent(() => import('./JackpotSightAnimatedAmount.vue'))
