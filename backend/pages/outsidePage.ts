/*
 * Sets a heading, the caller's markup and a footnote in one narrow card, and hands the result to
 * drawPage with a style whose CSS variables are used here but not defined.
 */
import { html } from 'hono/html'
import { drawPage } from './drawPage'

type Markup = ReturnType<typeof html>

const STYLE = `
  html { background: var(--Layer0) }
  body { display: grid; place-items: center; min-height: 100dvh; padding: var(--Space4) }
  main { display: grid; gap: var(--Space4); width: 100%; max-width: 380px; padding: var(--Space5) var(--Space4);
    border-radius: var(--RadiusSheet); background: var(--Layer1); text-align: center; overflow-wrap: anywhere }
  p { color: var(--TextSecondary); text-wrap: balance }
  strong { font: var(--FontDisplay); font-variant-numeric: tabular-nums }
  form { display: grid; gap: var(--Space2) }
  label { display: grid; gap: var(--Space1); color: var(--TextSecondary); font: var(--FontCaption); text-align: left }
  input { color: var(--TextDefault); font: var(--FontHeading) }
  form button { min-height: 48px }
  button ~ button { color: var(--TextDefault); background: var(--Layer2) }
  label + button { margin-top: var(--Space2) }`

/** A small page of somebody else: a bank, a provider, a wallet. */
export function outsidePage(title: string, content: Markup, footnote = 'A test page. No real money moves.'): string {
  // The html tag escapes the title as text and keeps content as markup. An empty footnote prints
  // no small element at all.
  const main = html`<main>
    <h1>${title}</h1>
    ${content} ${footnote && html`<small>${footnote}</small>`}
  </main>`
  // html returns a promise when a value inside it is one, so content has to be finished markup for
  // String to work.
  return drawPage({ title, body: String(main), style: STYLE })
}
