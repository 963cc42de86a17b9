import TabLoadFailure from '@/devtools/screen/TabLoadFailure.vue'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import type { ComponentLoader } from '@/routing/lazy/importComponent'
import VLoaderMaskedDelayed from '@/ui-kit/loaders/VLoaderMaskedDelayed.vue'

/** A bench loads when its tab is opened: each brings a feature of the application with it. */
export function getBench(componentName: string, loader: ComponentLoader) {
  return getAsyncComponent(loader, {
    componentName,
    loadingComponent: VLoaderMaskedDelayed,
    errorComponent: TabLoadFailure,
  })
}
