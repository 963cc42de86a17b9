import { type Component, defineAsyncComponent } from 'vue'
import { importForAction } from './importForAction'

/** A dialog that a press opens, loaded then. When that fails, the connection notice answers the press. */
/* @__NO_SIDE_EFFECTS__ */
export function getAsyncDialog<Loaded extends Component>(loader: () => Promise<{ default: Loaded }>): Loaded {
  return defineAsyncComponent(() => importForAction<Loaded | { default: Loaded }>(loader))
}
