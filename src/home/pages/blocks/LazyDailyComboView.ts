import { afterPaint } from '@/stores/first-content/afterPaint'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

/** It brings the slip's code with it, which the first odds must not wait for. */
export const LazyDailyComboView = getAsyncComponent(
  afterPaint(() => import('@/sportline/presentation/daily-combo/DailyComboView.vue')),
)
