/*
 * Draws a playable game as one HTML page with its style, pictures and script inline.
 * `renderGamePage` puts what the browser needs to know of a seat into a `seat` constant, and the
 * script after it shows the purse, posts each stake to the seat's address and turns the reels to
 * the answer. The server decides every round; the script only displays it and takes over the purse
 * that comes back. Rounds name symbols by id, and those ids must match the drawings defined in the
 * page.
 */
import { PAIR_PAYS, REEL_SYMBOLS, STAKES, TRIPLE_PAYS } from './reels'
import type { World } from '@backend/core/world'
import { type Seat, seatUrlOf } from './seats'
import { paletteOf } from '@backend/casino/pictures/palettes'
import { motifGradients, MOTIFS } from '@backend/casino/pictures/motifs'
import { purseOf } from './rounds'
import { IN_APP_BROWSER_CHANNEL } from '@/platform/plugins/linkPlugins'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { drawPage } from '@backend/pages/drawPage'

/**
 * The three colours `--light`, `--deep` and `--ink` are not set here; `renderGamePage` puts them
 * in front for each game. The script switches the classes `turning` and `won`, so their names must
 * agree with it. On a low landscape screen the reels take the left column across three rows, the
 * title, message and panel fill the right one, and the pays run below both.
 */
const STYLE = `
  html { background: var(--ink) }
  body { display: flex; flex-direction: column; min-height: 100vh; padding: 0;
    background: radial-gradient(circle at 50% 38%, var(--light), var(--deep) 52%, var(--ink)) }
  main { display: grid; flex: 1; gap: 14px; align-content: center; width: 100%; max-width: 440px; margin: auto;
    padding: 48px 16px 12px; text-align: center }
  h1 { margin: 0; font: 800 28px/32px Georgia, serif; text-shadow: 0 2px 0 var(--ink) }
  .reels { display: grid; grid-template-columns: repeat(3, 1fr); gap: 6px; padding: 8px; border: 3px solid #ffc457;
    border-radius: 20px; background: var(--ink); box-shadow: 0 12px 32px #0007 }
  .reel { display: grid; place-items: center; overflow: hidden; aspect-ratio: 3 / 4; border-radius: 12px;
    color: #1b1e28; background: linear-gradient(#aab4cc, #fff 28% 72%, #aab4cc) }
  .reel svg { width: 78%; overflow: visible }
  .reel.turning svg { filter: blur(3px); animation: turn 0.16s linear infinite }
  .reels.won { box-shadow: 0 0 36px #ffc457 }
  @keyframes turn { from { transform: translateY(-110%) } to { transform: translateY(110%) } }
  #message { min-height: 44px; padding: 10px 12px; border-radius: 12px; background: #0008; font-weight: 600; line-height: 24px }
  .panel { display: grid; grid-template-columns: 1fr 1fr; gap: 8px }
  .field { display: grid; padding: 8px 12px; border-radius: 12px; background: #0008; font: var(--FontCaption); text-align: left }
  output, select { height: 28px; min-height: 0; padding: 0; background: none; font: 700 18px/28px var(--FontFamily);
    font-variant-numeric: tabular-nums }
  select { margin-left: -4px }
  option { background: var(--ink) }
  #spin { grid-column: 1 / -1; height: 56px; background: linear-gradient(#ffd84d, #ffa212); font: 600 20px/24px var(--FontFamily) }
  #spin:disabled { opacity: 0.6 }
  .pays { display: flex; flex-wrap: wrap; gap: 4px 12px; justify-content: center; font: var(--FontCaption) }
  .pays svg { width: 18px; margin-right: 2px; vertical-align: -5px }
  nav { display: flex; gap: 6px; justify-content: center; padding: 8px; background: #0006 }
  nav button { padding: 0 10px; color: inherit; background: #ffffff1f; white-space: nowrap }
  @media (max-height: 520px) {
    main { gap: 8px; padding-top: 8px }
    .reel { aspect-ratio: 1 }
  }
  @media (max-height: 520px) and (orientation: landscape) {
    main { grid-template-columns: 1fr 1fr; column-gap: 20px; align-items: center; max-width: 720px }
    .reels { grid-area: 1 / 1 / span 3 }
    .pays { grid-column: 1 / -1 }
  }
  @media (prefers-reduced-motion: reduce) { .reel.turning svg { animation: none } }`

/**
 * Runs in the browser after a `seat` constant. Being a template literal, it must hold no
 * backticks, and a dollar sign before a brace would be filled in by the server. A round without
 * `reels` counts as failed: its message is shown and passed on, and the purse stays. The reels
 * turn for at least 300 ms, then stop 100 ms apart. Stakes are filled in before the first
 * `showPurse`, which reads the chosen one. Removing `nav` comes last, as the handlers above need
 * its buttons. With a bonus limit of 5, a stake of 10 is announced as the customer's own money.
 */
const SCRIPT = `
  const $ = (selector) => document.querySelector(selector)
  const reels = [...document.querySelectorAll('.reel')]
  const pause = (ms) => new Promise((resolve) => setTimeout(resolve, ms))
  const say = (text) => ($('#message').textContent = text)
  const money = (amount, currency = seat.purse.currency) =>
    amount
      .toLocaleString('en-US', currency ? { style: 'currency', currency } : { minimumFractionDigits: 2 })
      .replace(/^[^0-9]+/, '$& ')
      .replace('.00', '')
  const isInWindow = top === window
  const tell = (message) => window[seat.listener].postMessage(message, '*')
  const visit = (address) => address && location.replace(address)

  let purse = seat.purse
  const isPaidByBonus = () => Number($('#stake').value) <= purse.bonus?.limit
  // Whoever holds a bonus may believe that it pays.
  const isOwnMoneyNews = () => purse.bonus && !isPaidByBonus()

  function showPurse() {
    const { name, amount, bonus, freeSpins } = purse
    $('#purse-name').textContent = isPaidByBonus() ? 'Bonus balance' : name
    $('#purse').textContent = money(isPaidByBonus() ? bonus.amount : amount)
    $('#stake').disabled = !!freeSpins
    if (freeSpins) $('#stake').value = freeSpins.stake
    const playLabel = seat.playLabel + (isOwnMoneyNews() ? ' (your own money)' : '')
    $('#spin').textContent = freeSpins ? 'Free spin (' + freeSpins.left + ' left)' : playLabel
  }

  async function askForRound() {
    const request = { method: 'POST', credentials: 'omit', body: JSON.stringify({ stake: Number($('#stake').value) || 1 }) }
    const answer = await fetch(seat.url + '/spin', request).then((response) => response.json(), () => undefined)
    return answer ?? { message: 'No answer came. Reload the game to see your balance.' }
  }

  async function spin() {
    $('#spin').disabled = true
    $('.reels').classList.remove('won')
    for (const reel of reels) reel.classList.add('turning')
    say(isOwnMoneyNews() ? 'Good luck! Your own money pays.' : 'Good luck!')
    const [round] = await Promise.all([askForRound(), pause(300)])
    for (const [index, reel] of reels.entries()) {
      if (round.reels) reel.querySelector('use').setAttribute('href', '#' + round.reels[index])
      reel.classList.remove('turning')
      await pause(100)
    }
    $('#spin').disabled = false
    if (!round.reels) {
      say(round.message)
      if (isInWindow) window[seat.channel]?.postMessage(JSON.stringify({ action: 'game:error', message: round.message }))
      else tell({ type: 'game:error', message: round.message })
      return
    }
    $('.reels').classList.toggle('won', round.win > 0)
    say(round.win ? 'You won ' + money(round.win) : 'No win this time')
    purse = round.purse
    showPurse()
  }

  $('#stake').append(...seat.stakes.map((stake) => new Option(money(stake), stake, false, stake === 1)))
  showPurse()
  $('#stake').onchange = showPurse
  $('#spin').onclick = spin
  $('#exit').onclick = () => visit(seat.exitUrl)
  $('#cashier').onclick = () => visit(seat.bankingUrl)
  $('#lobby').onclick = () => (isInWindow ? visit(seat.exitUrl) : tell({ type: 'backToLobby' }))
  $('#reload').onclick = () => (isInWindow ? location.reload() : tell({ messageType: 'reloadGame' }))
  $('#login').onclick = () => tell({ command: 'login' })
  $('#login').hidden = isInWindow || !seat.offersLogin
  // Poker is started without addresses to lead to, and its page listens to nothing.
  if (!seat.exitUrl && !seat.bankingUrl) $('nav').remove()`

/**
 * Only refers to a drawing by its id, so one definition serves both the reels and the list of
 * pays, and the script can change a reel by giving its `use` another `href`.
 */
const picture = (symbol: string) => `<svg viewBox="-52 -52 104 104" aria-hidden="true"><use href="#${symbol}"/></svg>`

/** A card game deals these in place of the symbols. */
const CARDS: Record<(typeof REEL_SYMBOLS)[number], [rank: string, suit: string]> = {
  cherries: ['9', '♣'],
  bell: ['10', '♦'],
  clover: ['J', '♠'],
  gem: ['Q', '♥'],
  star: ['K', '♣'],
  seven: ['A', '♠'],
}

/**
 * The group sets `stroke` to none because the one around it, in `renderGamePage`, outlines the
 * symbols in ink, which would thicken the letters.
 */
function drawCard([rank, suit]: [rank: string, suit: string]): string {
  // Clubs and spades take the text colour of the place where they are used: dark on a reel, and
  // that of the surrounding text in the list of pays.
  const fill = '♦♥'.includes(suit) ? '#e0364c' : 'currentColor'
  // The variation selector keeps a phone from drawing the suit as an emoji.
  const texts = `<text y="-6" font-size="60">${rank}</text><text y="48" font-size="52">${suit}\uFE0E</text>`
  return `<g fill="${fill}" stroke="none" font-family="Georgia, serif" font-weight="700" text-anchor="middle">${texts}</g>`
}

/** The one page that plays every game of the catalogue, in the game's own colours. */
export function renderGamePage(world: World, seat: Seat): string {
  const { game, exitUrl, bankingUrl, session } = seat
  const palette = paletteOf(game.look)
  const isCardGame = game.motif === 'cards'
  // Card games keep the ids of the ordinary symbols and change only the drawing, so `turnReels`
  // need not know which kind of game it serves. Three times 'seven' appears as three aces of
  // spades and still pays 52x.
  const symbols = REEL_SYMBOLS.map((name) => {
    const drawing = isCardGame ? drawCard(CARDS[name]) : MOTIFS[name]
    return `<g id="${name}" stroke="${palette.ink}" stroke-width="2.5">${drawing}</g>`
  })
  const pays = REEL_SYMBOLS.map((name) => `<span>${picture(name)}${TRIPLE_PAYS[name]}x</span>`)
  // Everything the script learns about the visitor goes through this object, and all of it can be
  // read in the page's source. `purse` is the state at the time of drawing; each round that
  // succeeds replaces it in the browser. A demo purse has no currency, and the script then writes
  // plain numbers, such as 1,040 for 1040.
  const known = {
    url: seatUrlOf(world, seat),
    purse: purseOf(seat),
    stakes: STAKES,
    playLabel: isCardGame ? 'Deal' : 'Spin',
    exitUrl,
    bankingUrl,
    offersLogin: !session.customerLogin,
    channel: IN_APP_BROWSER_CHANNEL,
    // The widget around this game passes no message on.
    listener: game.id === GAMES.betgames.id ? 'top' : 'parent',
  }

  const script = `const seat = ${JSON.stringify(known).replaceAll('<', '\\u003c')};${SCRIPT}`
  // These properties are the only part of the style that differs between games. The same ink also
  // outlines the symbols above.
  const colours = `:root { --light: ${palette.light}; --deep: ${palette.deep}; --ink: ${palette.ink} }`

  return drawPage({
    title: game.name,
    theme: 'dark',
    style: colours + STYLE,
    body: `
      <svg width="0" height="0" aria-hidden="true" stroke-linejoin="round"><defs>${motifGradients(palette)}${symbols.join('')}</defs></svg>
      <main>
        <h1>${game.name}</h1>
        <div class="reels">${['star', 'seven', 'gem'].map((name) => `<div class="reel">${picture(name)}</div>`).join('')}</div>
        <p id="message" role="status">Get three of a kind to win</p>
        <div class="panel">
          <label class="field"><span id="purse-name"></span><output id="purse"></output></label>
          <label class="field">Stake<select id="stake"></select></label>
          <button id="spin"></button>
        </div>
        <p class="pays">${pays.join('')}<span>Any pair ${PAIR_PAYS}x</span></p>
      </main>
      <nav aria-label="Game menu">
        <button id="lobby">Lobby</button><button id="cashier">Cashier</button><button id="reload">Reload</button>
        <button id="login">Log in</button><button id="exit">Exit</button>
      </nav>
      <script type="module">${script}</script>`,
  })
}
