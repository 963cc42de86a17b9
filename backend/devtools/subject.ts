import { getConnInfo } from '@hono/node-server/conninfo'
import { defineSubject } from '@backend/core/defineSubject'

/** Stands for an outside page that shows the caller's address. */
const IP_CHECK_PATH = '/outside/ip'

/** What only the developer tools ask for. They open to a visitor with `isNT` in the root settings. */
export const devtools = defineSubject({
  name: 'devtools',

  routes(app) {
    app.get('/api-2/version', (c) => c.json({ 'git.build.version': 'local-proxy-1' }))
    app.get('/api-2/backend-version', (c) => c.text('local-backend-1'))
    app.get(IP_CHECK_PATH, (c) => c.text(`Your address is ${getConnInfo(c).remote.address}`))
  },

  startupSettings: ({ origin }) => ({ MIRK_IP_CHECK_URL: origin + IP_CHECK_PATH }),

  siteConfig: {
    settings: { debugData: 'region=CA; segment=local' },
  },
})
