/*
 * Builds two pages, one of running matches and one of league tables, on a shared frame. leaguePage
 * joins common styles, a heading and a browser script; each page adds its own style, its text for
 * an empty feed and the text of a function that draws one league. In the browser the script
 * fetches the feed named by the url parameter and fills main with a heading and the leagues of
 * each sport. The code inside the script strings runs in the page, so it can't use the imports or
 * constants of this module.
 */
import type { WidgetPage } from '@backend/widgets/widgetPage'

/**
 * These rules stand before the page's own style in the body, so the page wins where selectors
 * weigh the same: the td padding of 0 gives way to 10px 0 in the live scores.
 */
const STYLE = `
  <style>
    html { background: var(--Layer0) }
    body { padding: var(--Space2) 0 var(--Space3) }
    h1 { margin: 0 var(--Space2) }
    h2 { margin: var(--Space4) var(--Space2) var(--Space2) }
    .empty { padding: var(--Space6) var(--Space4); color: var(--TextSecondary); text-align: center }
    .league { margin-bottom: var(--Space2); border-radius: var(--RadiusCard); background: var(--Layer1); overflow: hidden }
    table { width: 100%; border-collapse: collapse; font-variant-numeric: tabular-nums }
    th { color: var(--TextSecondary); font: var(--FontCaption); text-align: right }
    td { padding: 0; border-top: 1px solid var(--Line) }
  </style>`

interface LeaguePage {
  title: string
  style: string
  /**
   * Set between single quotes in the script, so it must not hold an apostrophe.
   */
  emptyText: string
  /** The text of a function that draws one league of the feed. */
  drawLeague: string
  /**
   * Left out, the page draws once, and no timer is written into its script.
   */
  refreshSeconds?: number
}

function leaguePage({ title, style, emptyText, drawLeague, refreshSeconds }: LeaguePage): WidgetPage {
  // The catch stands before the then, so the height and on-load are sent even if the first draw
  // fails. Later draws swallow their errors: replaceChildren runs only once the JSON has been
  // read, so the last good rows stay. In create, [content].flat() accepts a single text or element
  // as well as a list, and append adds texts as plain text, not as HTML.
  return {
    body: `${STYLE}<style>${style}</style><h1>${title}</h1><main></main>`,
    script: `
      const address = query.get('url') ?? ''
      showTheme(address.includes('mobilelight'))

      function create(tag, content = [], className = '') {
        const element = Object.assign(document.createElement(tag), { className })
        element.append(...[content].flat())
        return element
      }
      const drawLeague = ${drawLeague}
      const drawSport = ({ sport, leagues }) => [create('h2', sport), ...leagues.map(drawLeague)]

      async function draw() {
        const sports = await (await fetch(address)).json()
        document.querySelector('main').replaceChildren(
          ...(sports.length ? sports.flatMap(drawSport) : [create('p', '${emptyText}', 'empty')]))
      }

      draw()
        .catch(() => document.querySelector('main').append(create('p', 'No data at the moment', 'empty')))
        .then(() => {
          const reportHeight = () => emit('height-changed', { height: document.body.offsetHeight })
          reportHeight()
          new ResizeObserver(reportHeight).observe(document.body)
          emit('on-load')
        })
      ${refreshSeconds ? `setInterval(() => draw().catch(() => {}), ${refreshSeconds * 1000})` : ''}`,
  }
}

/**
 * The sets go in small print below the score, but only if the feed gives a non-empty text for
 * them; otherwise the cell holds the score alone.
 */
export const liveScores = leaguePage({
  title: 'Live scores',
  refreshSeconds: 10,
  style: `caption { padding: 10px var(--Space3); color: var(--TextSecondary); font: var(--FontCaption); text-align: left }
   td { padding: 10px 0 }
   .moment { width: 76px; padding-left: var(--Space3); color: var(--Danger); font: var(--FontCaptionStrong) }
   .score { padding: 0 var(--Space3); font: var(--FontHeading); text-align: right; white-space: nowrap }
   .score small { display: block }`,
  emptyText: 'No match is running at the moment.',
  drawLeague: `({ name, region, matches }) => {
    const rows = matches.map(({ home, away, score, moment, sets }) =>
      create('tr', [
        create('td', moment, 'moment'),
        create('td', [create('div', home), create('div', away)]),
        create('td', sets ? [score, create('small', sets)] : score, 'score'),
      ]))
    return create('div', create('table', [create('caption', region + ' · ' + name), ...rows]), 'league')
  }`,
})

/**
 * The place is the row's index plus one, so the feed must send its rows in table order; with the
 * four cells of a row it makes the five columns of the head. There is no refresh: each draw builds
 * new, closed details elements, so a redraw would shut the leagues a reader has opened.
 */
export const leagueTables = leaguePage({
  title: 'Statistics',
  style: `summary { display: flex; gap: var(--Space2); align-items: center; min-height: 48px; padding: 0 var(--Space3);
     font: var(--FontLabel); cursor: pointer; list-style: none }
   summary small { margin-left: auto }
   summary::after { width: 7px; height: 7px; margin: 0 2px 4px; border: solid var(--TextSecondary); border-width: 0 1.5px 1.5px 0;
     transform: rotate(45deg); content: '' }
   [open] > summary::after { margin-bottom: -4px; transform: rotate(225deg) }
   th, td { padding: 8px 6px; text-align: right }
   :is(th, td):first-child { width: 34px; color: var(--TextSecondary) }
   :is(th, td):nth-child(2) { text-align: left }
   :is(th, td):last-child { padding-right: var(--Space3) }
   td:last-child { font-weight: 600 }`,
  emptyText: 'There are no tables yet.',
  drawLeague: `({ name, region, rows }) => {
    const drawRow = (tag) => (cells) => create('tr', cells.map((cell) => create(tag, String(cell))))
    const head = drawRow('th')(['', 'Team', 'Played', 'Score', 'Pts'])
    const table = create('table', [head, ...rows.map((row, place) => drawRow('td')([place + 1, ...row]))])
    return create('details', [create('summary', [name, create('small', region)]), table], 'league')
  }`,
})
