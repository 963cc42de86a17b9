import { runInContext } from 'node:vm'
import { builtinEnvironments, type Environment } from 'vitest/runtime'

/** happy-dom's versions of these hide cookies and imitate CORS, so the local back end could not run beside them. */
const NETWORK_GLOBALS = ['fetch', 'Request', 'Response', 'Headers', 'AbortController', 'AbortSignal']

const setup: Environment['setup'] = async (global, options) => {
  const network = Object.fromEntries(NETWORK_GLOBALS.map((name) => [name, global[name]]))
  const environment = await builtinEnvironments['happy-dom'].setup(global, options)
  Object.assign(global, network)
  return environment
}

/** happy-dom, with Node's own network. */
export default {
  name: 'dom',
  viteEnvironment: 'client',
  setup,
  // happy-dom's own context lacks most of Node's globals, which the back end needs; so it moves into Node's.
  async setupVM(options) {
    const node = await builtinEnvironments.node.setupVM?.(options)
    if (!node) throw new Error('The test runner offers no context for Node')
    const global = runInContext('globalThis', node.getVmContext())
    const dom = await setup(global, options)
    return {
      getVmContext: node.getVmContext,
      async teardown() {
        await dom.teardown(global)
        await node.teardown()
      },
    }
  },
} satisfies Environment
