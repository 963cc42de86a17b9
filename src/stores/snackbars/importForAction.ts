import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { noop } from '@/kernel/values/functions'
import { importComponent } from '@/routing/lazy/importComponent'
import { useSnackbarsStore } from './useSnackbarsStore'

/** Loads code that a press waits for. A failed load is a silent error, so the connection notice says what happened. */
export async function importForAction<Module>(loader: () => Promise<Module>): Promise<Module> {
  try {
    return await importComponent(loader)
  } catch (error) {
    // The browser remembers a failed import until the page is loaded anew.
    useSnackbarsStore()
      .showConnectionError()
      .then(({ mayReload }) => mayReload && reloadLocation(), noop)
    throw error
  }
}
