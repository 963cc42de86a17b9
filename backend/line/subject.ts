/*
 * Puts the line together as one subject of the backend: operations, routes, controls and site
 * settings come from their own modules, and those for favourites are merged in by name.
 */
import { defineSubject } from '@backend/core/defineSubject'
import { serveCrests } from './catalog/crests'
import { lineControls } from './controls'
import { getCustomerStreams } from './customerStreams'
import { favoriteControls, favoriteOperations } from './favorites'
import { lineSiteConfig } from './lineSiteConfig'
import { serveLine } from './routes'

export const line = defineSubject({
  name: 'line',
  operations: { ...favoriteOperations, getCustomerStreams },
  routes(app) {
    serveLine(app)
    serveCrests(app)
  },
  controls: { ...lineControls, ...favoriteControls },
  siteConfig: lineSiteConfig,
})
