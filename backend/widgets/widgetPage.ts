import type { Routes } from '@backend/core/defineSubject'

export const WIDGETS_PATH = '/iframe-widgets'
export const FONT_PATH = `${WIDGETS_PATH}/inter.woff2`

export interface WidgetPage {
  /** The markup of the body. It is not escaped: let the script read the address, through `query`. */
  body: string
  /** Runs before the page says that it is ready. It has `query`, `emit(name, payload)` and `on(name, callback)`. */
  script?: string
}

const STYLE = `
  @font-face { font-family: Inter; font-weight: 100 900; src: url(${FONT_PATH}) }
  html { color-scheme: dark; color: #f3f6f9; background: #232c3b; font: 14px/20px Inter, system-ui, sans-serif }
  html.light { color-scheme: light; color: #1c1e27; background: #f3f6f9 }
  body { display: flow-root; margin: 0; padding: 12px }
  button { min-height: 44px; padding: 0 16px; border: 0; border-radius: 10px; font: inherit; font-weight: 600;
    color: #231703; background: #ffb224 }`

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
  const render = (isLight: boolean) => `<!doctype html>
    <html lang="en" class="${isLight ? 'light' : 'dark'}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${name}</title>
        <style>${STYLE}</style>
      </head>
      <body>${body}<script type="module">${getScript(name, script)}</script></body>
    </html>`

  app.get(`${WIDGETS_PATH}/${name}`, (c) => c.html(render(false)))
  app.get(`${WIDGETS_PATH}/:theme/${name}`, (c) => c.html(render(c.req.param('theme') === 'light')))
}
