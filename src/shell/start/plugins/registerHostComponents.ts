import { type App, type FunctionalComponent, h } from 'vue'

const EmptyBlock: FunctionalComponent = () => h('div')
const ClientOnly: FunctionalComponent = (_props, { slots }) => slots.default?.()

/** Stand-ins for the components that a server-rendering host offers under these names. */
export function registerHostComponents(app: App): void {
  app.component('HostLayout', EmptyBlock).component('HostPage', EmptyBlock).component('ClientOnly', ClientOnly)
}
