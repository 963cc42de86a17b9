/*
 * Holds the markup and browser scripts of pages shown inside frames, looked up by frame name. The
 * venue pages share one body and one script that fetches the match, draws its venue and refreshes
 * the caption every 5 seconds; each then adds the messages its own host expects. The scripts are
 * plain text run in the browser, where query, emit and on must already exist. Polling starts only
 * after the first answer, and a later failed request leaves the last caption in place.
 */
import type { WidgetPage } from '@backend/widgets/widgetPage'
import { leagueTables, liveScores } from './leaguePages'
import { PITCH, VENUES } from './venues'

/**
 * The script finds the empty picture by its aria-hidden attribute and swaps it for the venue, so
 * that attribute must stay.
 */
const VENUE_BODY = `
  <style>
    body { position: relative; padding: 0 }
    svg { display: block; width: 100% }
    h1 { position: absolute; top: 8px; left: 8px; margin: 0; padding: 2px 8px; max-width: 70%; border-radius: 6px;
      font: 600 clamp(9px, 3vw, 15px) var(--FontFamily); color: #fff; background: #08090eb3 }
  </style>
  <h1>Connecting…</h1><svg viewBox="0 0 320 180" aria-hidden="true"></svg>`

/** `follow(address)` draws the venue and keeps the caption up to date, and rejects when the first answer does not come. */
const FOLLOW_MATCH = `
  async function follow(address) {
    async function draw() {
      const { home, away, score, family } = await (await fetch(address)).json()
      const blank = document.querySelector('svg[aria-hidden]')
      if (blank) blank.outerHTML = ${JSON.stringify(VENUES)}[family] ?? ${JSON.stringify(PITCH)}
      document.querySelector('h1').textContent = home + ' ' + score + ' ' + away
    }
    await draw()
    setInterval(() => draw().catch(() => {}), 5000)
  }
  const showNoSignal = () => (document.querySelector('h1').textContent = 'No signal')
  function reportHeight(eventName) {
    const report = () => emit(eventName, { height: document.body.offsetHeight })
    report()
    new ResizeObserver(report).observe(document.body)
  }`

/**
 * With efs set to true the button only asks the host to change the size; otherwise the page uses
 * the browser's own fullscreen. The label follows the resulting event or message, not the click.
 * Safe-area sizes become style properties, so a top of 20 sets --top to 20px and moves both
 * caption and button.
 */
const liveStream: WidgetPage = {
  body: `${VENUE_BODY}
    <style>
      html { background: #000; overflow: hidden }
      svg { height: 100vh }
      h1 { margin: var(--top, 0) 0 0 var(--left, 0) }
      button { position: absolute; top: calc(8px + var(--top, 0px)); right: calc(8px + var(--right, 0px)) }
    </style>
    <button type="button" hidden>Expand</button>`,
  script: `${FOLLOW_MATCH}
    follow(query.get('url')).catch(showNoSignal)

    const button = document.querySelector('button')
    const showState = (isFullscreen) => (button.textContent = isFullscreen ? 'Shrink' : 'Expand')
    button.hidden = query.get('efs') !== 'true' && query.get('afs') !== 'true'
    button.onclick = () => {
      if (query.get('efs') === 'true') emit('stream-player-fullscreen')
      else if (document.fullscreenElement) document.exitFullscreen()
      else document.documentElement.requestFullscreen()
    }
    document.onfullscreenchange = () => showState(document.fullscreenElement)
    on('stream-player-fullscreen', ({ isFullscreen }) => showState(isFullscreen))
    on('stream-player-safe-area-changed', (insets) => {
      for (const [edge, size] of Object.entries(insets)) document.body.style.setProperty('--' + edge, size + 'px')
    })`,
}

/**
 * Reports its height at once, without waiting for the match, and again whenever the body changes
 * size.
 */
const betgenius: WidgetPage = {
  body: VENUE_BODY,
  script: `${FOLLOW_MATCH}
    follow(query.get('url')).catch(showNoSignal)
    reportHeight('bg-widget-resized')`,
}

const lsports: WidgetPage = {
  body: VENUE_BODY,
  script: `${FOLLOW_MATCH}
    follow(query.get('url')).catch(showNoSignal)`,
}

/**
 * Loading waits for the host's init message, which brings the match id. The mounted message is
 * sent last, once the handler is in place to hear the reply. After 15 seconds a timeout is
 * reported, but loading goes on and may still succeed. The picture is positioned absolutely and
 * adds no height, so the body's 16 / 9 ratio decides what is reported: 180 for a width of 320.
 */
const sportradarLiveMatchTracker: WidgetPage = {
  // The client makes the frame a little higher than the page says it is, and the picture fills that too.
  body: `${VENUE_BODY}
    <style>
      html { overflow: hidden }
      html { background: #10131a }
      body { aspect-ratio: 16 / 9 }
      svg { position: absolute; height: 100vh }
      h1 { z-index: 1 }
    </style>`,
  script: `${FOLLOW_MATCH}
    on('sir-widget-init', async ({ id }) => {
      const timer = setTimeout(() => emit('sir-widget-load-timeout'), 15000)
      try {
        await follow(query.get('url') + '?id=' + id)
        document.querySelector('svg').setAttribute('preserveAspectRatio', 'xMidYMid slice')
        emit('sir-widget-loaded')
        reportHeight('sir-widget-resized')
      } catch {
        emit('sir-widget-load-error')
      }
      clearTimeout(timer)
    })
    emit('sir-widget-mounted')`,
}

/** By frame name. */
export const framedPages: Record<string, WidgetPage> = {
  liveStream,
  betgenius,
  lsports,
  sportradarLiveMatchTracker,
  sportradarLiveScore: liveScores,
  sportradarStatistics: leagueTables,
}
