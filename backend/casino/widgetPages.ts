/*
 * Registers two widget pages that put a game's markup into a full-size frame and report back
 * through events. Both share the body and the start of the script, which listens for the markup
 * before it announces that its state has changed. The scripts are strings run in the browser, so
 * the type checker does not see inside them.
 */
import type { Routes } from '@backend/core/defineSubject'
import { addWidgetPage } from '@backend/widgets/widgetPage'

const BODY = `
  <style>html, body { height: 100% } body { padding: 0 } iframe { display: block; width: 100%; height: 100%; border: 0 }</style>
  <iframe title="Game" allow="autoplay; fullscreen"></iframe>`

/** The same markup may come twice, and must not start the game twice. */
const showGame = (prefix: string) => `
  const frame = document.querySelector('iframe')
  on('${prefix}-init', ({ gameHtml }) => frame.srcdoc === gameHtml || (frame.srcdoc = gameHtml))
  emit('${prefix}-state-changed')`

/** The pages that show a game which comes as markup. */
export function addGameWidgetPages(app: Routes): void {
  // Passes on messages from the game's own frame only; those from other windows are dropped.
  addWidgetPage(app, 'egsGame', {
    body: BODY,
    script: `${showGame('egs-widget')}
      addEventListener('message', ({ source, data }) => {
        if (source === frame.contentWindow) emit('egs-widget-provider-message', { data })
      })`,
  })

  // The handler runs at each load of the frame and skips one without markup. It reports the height
  // at once, then on each change of size.
  addWidgetPage(app, 'betgames', {
    body: BODY,
    script: `${showGame('betgames-widget')}
      frame.onload = () => {
        const page = frame.contentDocument
        if (!frame.srcdoc || !page) return
        const reportHeight = () => emit('betgames-widget-change-height', { height: page.documentElement.offsetHeight })
        reportHeight()
        new ResizeObserver(reportHeight).observe(page.documentElement)
        page.addEventListener('scroll', () => emit('betgames-widget-scroll-top', { scrollTop: frame.contentWindow.scrollY }))
      }`,
  })
}
