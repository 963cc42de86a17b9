import type { Routes } from '@backend/core/defineSubject'
import { drawPage, type PageTheme } from '@backend/pages/drawPage'

export const WIDGETS_PATH = '/iframe-widgets'

export interface WidgetPage {
  /** The markup of the body. It is not escaped: let the script read the address, through `query`. */
  body: string
  /**
   * Runs before the page says that it is ready. It has `query`, `emit(name, payload)`, `on(name, callback)` and
   * `showTheme(isLight)`.
   */
  script?: string
}

function getScript(name: string, script: string): string {
  return `
    const query = new URLSearchParams(location.search)
    const clientId = Math.random().toString(36).slice(2)
    const initiator = ${JSON.stringify(name)}
    const emit = (eventName, payload) =>
      parent.postMessage({ isSendWithPostMessageBus: true, eventName, initiator, clientId, payload }, '*')
    const on = (eventName, callback) =>
      addEventListener('message', ({ source, data }) => {
        if (source === parent && data?.eventName === eventName) callback(data.payload)
      })
    const showTheme = (isLight) =>
      (document.documentElement.className = 'app__theme--' + (isLight ? 'light' : 'dark'))

    ${script}

    emit('iframe-application-ready')
    if (query.get('auto-height') === '1') {
      const reportHeight = () => emit('iframe-document-resize', { height: document.body.offsetHeight })
      // A hidden frame is not drawn, so its observers stay quiet until it shows.
      reportHeight()
      new ResizeObserver(reportHeight).observe(document.body)
    }`
}

/** Serves a page of the framed-widget application, with and without a theme in its address. */
export function addWidgetPage(app: Routes, name: string, { body, script = '' }: WidgetPage): void {
  const render = (theme?: PageTheme) =>
    drawPage({ title: name, theme, body: `${body}<script type="module">${getScript(name, script)}</script>` })

  app.get(`${WIDGETS_PATH}/${name}`, (c) => c.html(render()))
  app.get(`${WIDGETS_PATH}/:theme/${name}`, (c) => c.html(render(c.req.param('theme') === 'light' ? 'light' : 'dark')))
}
