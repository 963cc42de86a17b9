import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { escape } from 'lodash-es'

export const FONT_PATH = '/outside/inter.woff2'

export type PageTheme = 'light' | 'dark'

interface Page {
  title: string
  /** Markup: whatever comes from outside must be escaped in it. */
  body: string
  /** Rules on top of the common ones. */
  style?: string
  /** The app's own when absent. */
  theme?: PageTheme
}

const TOKENS = readFileSync(join(import.meta.dirname, '../../src/assets/styles/tokens.css'), 'utf8')

const STYLE = `
  ${TOKENS}
  @font-face { font-family: 'Inter Variable'; font-weight: 100 900; src: url(${FONT_PATH}) }
  * { box-sizing: border-box }
  html { color: var(--TextDefault); background: var(--Layer1); font: var(--FontBody); text-size-adjust: 100% }
  body { display: flow-root; margin: 0; padding: var(--Space3); overflow-wrap: break-word }
  h1 { margin: 0; font: var(--FontTitle) }
  h2 { margin: 0; font: var(--FontHeading) }
  p { margin: 0 }
  a { color: var(--BrandText) }
  small { font: var(--FontCaption); color: var(--TextSecondary) }
  button, input, select { min-height: var(--TapSize); padding: 0 var(--Space4); border: 0;
    border-radius: var(--RadiusControl); font: var(--FontLabel) }
  button { color: var(--OnBrand); background: var(--BrandDefault); cursor: pointer }
  button.quiet { color: var(--TextDefault); background: var(--Layer2) }
  input, select { padding: 0 var(--Space3); color: inherit; background: var(--Layer2) }
  :focus-visible { outline: 2px solid var(--BrandText); outline-offset: 2px }`

/** Only a page of the app's own origin can read what the customer chose; the others stay dark, as the app is at first. */
const FOLLOW_THEME = `<script>
  try { document.documentElement.className = 'app__theme--' + (localStorage.getItem('theme') || 'dark').toLowerCase() } catch {}
</script>`

/** A page of somebody else, such as a bank or a game's provider, in the app's colours and type. */
export function drawPage({ title, body, style = '', theme }: Page): string {
  return `<!doctype html>
    <html lang="en" class="app__theme--${theme ?? 'dark'}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="icon" href="data:," />
        <title>${escape(title)}</title>
        ${theme ? '' : FOLLOW_THEME}
        <style>${STYLE}${style}</style>
      </head>
      <body>${body}</body>
    </html>`
}
