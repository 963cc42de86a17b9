import { createServer, type InlineConfig, mergeConfig, type Plugin, type ViteDevServer } from 'vite'
import { RESULT_PATHS } from '@backend/payments/providerOrders'
import { type Backend, LOOPBACK } from '@backend/startBackend'

/** Takes the start-up record from the local back end, and shows the test pages where the journeys find them. */
function localBackendPlugin(backend: Backend): Plugin {
  return {
    name: 'mirk:local-back-end',
    enforce: 'pre',
    configureServer({ middlewares }) {
      middlewares.use(({ url = '', headers }, response, next) => {
        const redirect = (location: string) => response.writeHead(307, { location }).end()
        if (url.endsWith('/scripts/config')) {
          // The host name must stay the page's own, or the browser would keep the session cookie to itself.
          const record = new URL('/scripts/config', `http://${headers.host}`)
          record.port = new URL(backend.origin).port
          redirect(record.href)
        } else if (url.startsWith('/__pages/')) redirect(url.replace('/__pages/', '/e2e/pages/'))
        else next()
      })
    },
  }
}

export async function startDevServer(backend: Backend, overrides: InlineConfig): Promise<ViteDevServer> {
  const config: InlineConfig = {
    plugins: [localBackendPlugin(backend)],
    // A payment's tab is watched only on the page's own origin, so that is where providers send it back to.
    server: {
      host: LOOPBACK,
      strictPort: true,
      proxy: Object.fromEntries(RESULT_PATHS.map((path) => [`^${path}$`, backend.origin])),
    },
    optimizeDeps: { entries: ['index.html', 'e2e/pages/*/index.html'] },
  }
  const server = await createServer(mergeConfig(config, overrides))
  return server.listen()
}
