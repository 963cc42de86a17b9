import { shallowRef, type Component } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

const cmsBlockKey = defineScoped('modals/cms-block', () => shallowRef<Component>())

/** Names the component that draws CMS content inside dialogs. It belongs to a feature, which the kit cannot import. */
export function registerCmsBlock(loader: () => Promise<{ default: Component }>): void {
  useScoped(cmsBlockKey).value = getAsyncComponent(loader, { componentName: 'CmsContentV2' })
}

export function useCmsBlock() {
  return useScoped(cmsBlockKey)
}
