import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { defineSubject } from '@backend/core/defineSubject'
import { FONT_PATH } from '@backend/pages/drawPage'
import { addWidgetPage, WIDGETS_PATH } from './widgetPage'

/** The app's own font, which a frame cannot borrow from the page around it. */
const FONT_FILE = createRequire(import.meta.url).resolve(
  '@fontsource-variable/inter/files/inter-latin-wght-normal.woff2',
)

/** The application whose pages the client shows in frames. Each feature adds its own with `addWidgetPage`. */
export const widgets = defineSubject({
  name: 'widgets',

  siteConfig: ({ origin }) => ({ widgets: { widgetIframeUrl: `${origin}${WIDGETS_PATH}` } }),

  routes(app) {
    app.get(FONT_PATH, async (c) => {
      return c.body(new Uint8Array(await readFile(FONT_FILE)), 200, { 'Content-Type': 'font/woff2' })
    })
    addWidgetPage(app, 'test-widget', {
      body: '<button type="button">Add a line</button><p>This page tells the app how high it is.</p>',
      script: `document.querySelector('button').onclick = () =>
        document.body.append(document.querySelector('p').cloneNode(true))`,
    })
  },
})
