/*
 * Renders a complete HTML document for a page that is not the site's own, with a heading, the
 * caller's content and a fixed note. It brings its whole style along and loads nothing else.
 */
import { html, raw } from 'hono/html'

type Markup = ReturnType<typeof html>

/**
 * The card leaves 16px free on both sides of a narrow screen: 360px gives 328px, and from 412px on
 * it stays at 380px. The first button of a form is filled, later ones are outlined.
 */
const STYLE = `
  body { display: grid; place-items: center; min-height: 100dvh; margin: 0; color: #1c2230; background: #eef1f6;
    font: 16px/22px system-ui, sans-serif }
  main { box-sizing: border-box; width: min(100% - 32px, 380px); padding: 24px; border-radius: 16px; background: #fff;
    text-align: center; overflow-wrap: anywhere }
  h1 { margin: 0 0 8px; font-size: 20px }
  p, small { margin: 8px 0; color: #566078 }
  strong { display: block; margin: 16px 0; font-size: 32px; line-height: 40px }
  form, label { display: grid; gap: 8px }
  form { margin: 16px 0 }
  button, input { min-height: 48px; padding: 0 12px; border: 1px solid #c5ccda; border-radius: 10px; color: inherit;
    background: none; font: inherit }
  button { font-weight: 600; cursor: pointer }
  button:first-of-type { border: 0; color: #fff; background: #2c5bc7 }`

/** A page of somebody else: a bank, a provider, a wallet. */
export function outsidePage(title: string, content: Markup): Markup {
  // raw keeps the CSS from being escaped as text. The empty data icon spares a request for a
  // favicon.
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="icon" href="data:," />
        <title>${title}</title>
        <style>
          ${raw(STYLE)}
        </style>
      </head>
      <body>
        <main>
          <h1>${title}</h1>
          ${content}
          <small>A test page. No real money moves.</small>
        </main>
      </body>
    </html>`
}
