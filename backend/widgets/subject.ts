import { defineSubject } from '@backend/core/defineSubject'
import { addWidgetPage, WIDGETS_PATH } from './widgetPage'

/** The application whose pages the client shows in frames. Each feature adds its own with `addWidgetPage`. */
export const widgets = defineSubject({
  name: 'widgets',

  siteConfig: ({ origin }) => ({ widgets: { widgetIframeUrl: `${origin}${WIDGETS_PATH}` } }),

  routes(app) {
    addWidgetPage(app, 'test-widget', {
      body: '<button type="button">Add a line</button><p>This page tells the app how high it is.</p>',
      script: `document.querySelector('button').onclick = () =>
        document.body.append(document.querySelector('p').cloneNode(true))`,
    })
  },
})
