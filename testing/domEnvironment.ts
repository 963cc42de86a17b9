import { builtinEnvironments, type Environment } from 'vitest/runtime'

/** happy-dom's versions of these hide cookies and imitate CORS, so the local back end could not run beside them. */
const NETWORK_GLOBALS = ['fetch', 'Request', 'Response', 'Headers', 'AbortController', 'AbortSignal']

/** happy-dom, with Node's own network. */
export default {
  name: 'dom',
  viteEnvironment: 'client',
  async setup(global, options) {
    const network = Object.fromEntries(NETWORK_GLOBALS.map((name) => [name, global[name]]))
    const environment = await builtinEnvironments['happy-dom'].setup(global, options)
    Object.assign(global, network)
    return environment
  },
} satisfies Environment
