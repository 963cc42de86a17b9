import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

/** Whoever places it holds its place while it loads. */
export const LazyMainBannerSectionRouteComponent = getAsyncComponent(
  () => import('./MainBannerSectionRouteComponent.vue'),
)
