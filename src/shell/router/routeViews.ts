import { type Component, defineComponent, h } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import { noop } from '@/kernel/values/functions'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { type ComponentLoader, importComponent } from '@/routing/lazy/importComponent'

export type LazyView = () => Promise<Component>

const lazyViews = new WeakMap<object, LazyView>()
const deferredViews = new WeakMap<ComponentLoader, Component>()

/** A view that the router loads before it enters the route. */
export function getImportComponent(loader: ComponentLoader, componentName: string): LazyView {
  const view = () => importComponent(loader, { componentName })
  lazyViews.set(view, view)
  return view
}

/** A view that the page does not wait for: it loads when the layout first shows it. */
export function getDeferredView(loader: ComponentLoader, componentName: string): Component {
  // One for each loader, so that the view stays mounted between the routes that share it.
  let view = deferredViews.get(loader)
  if (!view) {
    const content = getAsyncComponent(loader, { componentName })
    // vue-router takes no asynchronous component as a view.
    view = defineComponent({ name: 'DeferredRouteView', render: () => h(content) })
    deferredViews.set(loader, view)
  }
  return view
}

/** Starts loading the route's views, which the router would ask for only after the prefetcher has its data. */
export function preloadRouteViews({ matched }: RouteLocationNormalized): void {
  for (const view of matched.flatMap(({ components }) => Object.values(components ?? {}))) {
    // The router loads the view itself in the end, and reports a failure then.
    lazyViews.get(view)?.().catch(noop)
  }
}
