import { type Component, defineAsyncComponent } from 'vue'
import { importComponent, type ImportOptions, type Loader } from './importComponent'

export interface AsyncComponentOptions extends ImportOptions {
  loadingComponent?: Component
  errorComponent?: Component
  /** After this many ms the error component is shown, although the import goes on. */
  timeout?: number
}

/** A component that is loaded, with retries, when it is first shown. Use it in place of `defineAsyncComponent`. */
export function getAsyncComponent<Loaded extends Component>(
  loader: () => Promise<{ default: Loaded }>,
  options?: AsyncComponentOptions,
): Loaded
export function getAsyncComponent(loader: Loader<Component>, options?: AsyncComponentOptions): Component
/* @__NO_SIDE_EFFECTS__ */
export function getAsyncComponent(loader: Loader<Component>, options: AsyncComponentOptions = {}): Component {
  const { loadingComponent, errorComponent, timeout, ...importOptions } = options
  const component = defineAsyncComponent({
    loader: () => importComponent(loader, importOptions),
    loadingComponent,
    errorComponent,
    timeout,
  })
  return options.componentName ? Object.assign(component, { name: options.componentName }) : component
}
