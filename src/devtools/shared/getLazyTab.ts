import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import type { ComponentLoader } from '@/routing/lazy/importComponent'
import VLoaderMaskedDelayed from '@/ui-kit/loaders/VLoaderMaskedDelayed.vue'
import TabLoadFailure from './TabLoadFailure.vue'

/** Loads when the tab is opened: many bring a feature of the application with them. */
export function getLazyTab(componentName: string, loader: ComponentLoader) {
  return getAsyncComponent(loader, {
    componentName,
    loadingComponent: VLoaderMaskedDelayed,
    errorComponent: TabLoadFailure,
  })
}
