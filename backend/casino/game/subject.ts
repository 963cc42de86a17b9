/*
 * Connects the casino's games to the backend: the operation that starts one, the routes that serve
 * and play it, and the controls by which tests steer it. A start takes a seat, and its answer
 * leads to the game's page, whose spins come back to the route under the same token. Tests queue
 * coming starts and wins per world, and each start or spin uses up one entry.
 */
import { html } from 'hono/html'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { defineState } from '@backend/core/world'
import type { Handler } from '@backend/core/operationHandlers'
import { OperationError } from '@backend/core/OperationError'
import { findSeat, GAMES_PATH, seatUrlOf, takeSeat } from './seats'
import { StartCodeType, VpnProvider } from '@/api/enums/casino'
import { renderGamePage } from './gamePage'
import { noticesFor, useAcknowledgedRakes } from './notices'
import { defineSubject, type Routes } from '@backend/core/defineSubject'
import { playRound } from './rounds'
import { requireCustomer } from '@backend/accounts/customers'
import { useReels } from './reels'
import { outsidePage } from '@backend/pages/outsidePage'

const CLOSE_WINDOW_PATH = '/outside/closeWindow'
// The app closes the window when it sees this address. Where it cannot see it, the page does so itself.
const CLOSE_WINDOW_PAGE = outsidePage(
  'The game is over',
  html`<p>You can close this window.</p>
    <script>
      setTimeout(close, 1000)
    </script>`,
  'Your balance is up to date in Mirk.',
)

/**
 * These games are handed over as finished markup in `gameUrl`, where the others get an address to
 * open.
 */
const MARKUP_GAME_IDS = [GAMES.injected.id, GAMES.betgames.id]

/** How a test wants the next start to go: refused, or with these fields over its own. */
type NextStart = { errorCode: string; message?: string } | EgsStartGameData

const useNextStarts = defineState((): NextStart[] => [])

const startEgsGame: Handler<'startEgsGame'> = (input, call) => {
  // The queued entry is taken before the seat, so a start that a test wants refused takes no seat
  // and leaves no trace among the played games.
  const wanted = useNextStarts(call).shift() ?? {}
  if ('errorCode' in wanted)
    throw new OperationError(wanted.errorCode, wanted.message ?? 'The game could not be started.')

  const seat = takeSeat(call, input)
  const isMarkup = MARKUP_GAME_IDS.includes(seat.game.id)
  // Later fields override earlier ones: a test's `wanted` has the last word, even over `gameUrl`.
  // Notices are added only for a seat with a customer, so a demo carries none.
  return {
    startCode: isMarkup ? StartCodeType.HTML_INJECTION : StartCodeType.REDIRECT,
    gameUrl: isMarkup ? renderGamePage(call, seat) : seatUrlOf(call, seat),
    ...(seat.customer && noticesFor(seat.customer, seat.game)),
    ...wanted,
  }
}

const noGamePage = (reason: string) => outsidePage('The game is not open', html`<p>${reason}</p>`)

function addGameRoutes(app: Routes): void {
  app.get(`${GAMES_PATH}/:token`, (c) => {
    const seat = findSeat(c.var.call, c.req.param('token'))
    // The page is drawn anew from the seat on each request, so a reload shows the current purse
    // and not the one from the start.
    return seat
      ? c.html(renderGamePage(c.var.call, seat))
      : c.html(noGamePage('This game has ended. Start it again.'), 404)
  })

  // A refused spin is a part of the game, not a failed request.
  app.post(`${GAMES_PATH}/:token/spin`, async (c) => {
    const seat = findSeat(c.var.call, c.req.param('token'))
    // Sent with the usual 200 status and no `reels`, which the page's script takes as a failed
    // round, showing the message.
    if (!seat) return c.json({ message: 'This game has ended. Start it again.' })
    try {
      return c.json(playRound(c.var.call, seat, (await c.req.json()).stake))
    } catch (error) {
      // Only refusals the backend raised on purpose become an answer to the player. Anything else,
      // such as a body that is not JSON, is thrown on.
      if (!(error instanceof OperationError)) throw error
      return c.json({ errorCode: error.errorCode, message: error.message })
    }
  })

  // Starts a game by plain navigation. It takes a seat by the same rules as `startEgsGame`, but
  // leaves the queued starts alone and sends no notices, since a redirect has no room for them.
  app.get('/api-2/externalgames/start/:id', (c) => {
    const { isDemo, exitUrl, bankingUrl } = c.req.query()
    try {
      // Query values are text, so only the exact word 'true' asks for a demo; a missing value or
      // '1' starts for money and needs a login.
      const seat = takeSeat(c.var.call, { id: c.req.param('id'), isDemo: isDemo === 'true', exitUrl, bankingUrl })
      return c.redirect(seatUrlOf(c.var.call, seat))
    } catch (error) {
      if (!(error instanceof OperationError)) throw error
      // Every refusal from `takeSeat` is shown as a page with status 403, an unknown game
      // included, because a browser and not the API client reads it.
      return c.html(noGamePage(error.message), 403)
    }
  })

  app.get(CLOSE_WINDOW_PATH, (c) => c.html(CLOSE_WINDOW_PAGE))
}

/** Starts the casino's games, and plays them as their providers would. */
export const casinoGame = defineSubject({
  name: 'casino-game',

  operations: {
    startEgsGame,
    getVpnConfig: () => ({
      vpnConfigs: [
        {
          provider: VpnProvider.OPENVPN,
          configuration: 'client\nremote vpn.example.com 1194',
          login: '',
          password: '',
        },
      ],
    }),
    markWinRakeModalAsShownForGame({ gameId }, call) {
      // `noticesFor` looks into this same set, so the next start of the game reports `winRake` as
      // null. Adding an id twice changes nothing.
      useAcknowledgedRakes(requireCustomer(call)).add(gameId)
      return { result: 'OK' }
    },
  },

  routes: addGameRoutes,

  controls: {
    /** One for each of the coming starts in a frame. */
    setNextStarts: (world, ...starts: NextStart[]) => void useNextStarts(world).push(...starts),
    /** What the coming spins win, as multiples of their stakes; 0 loses. */
    setNextWins: (world, ...multiples: number[]) => void useReels(world).fixedWins.push(...multiples),
  },

  // Built from the same constant as the route above, so the address the app watches for and the
  // page that answers there cannot drift apart.
  startupSettings: ({ origin }) => ({ MIRK_NEW_WINDOW_EXIT_URL: origin + CLOSE_WINDOW_PATH }),

  siteConfig: {
    casino: {
      externalGames: {
        gameLoadTimeout: 30_000,
        lowBalanceModalShowDelay: 1000,
        lowBalanceSingleBonusModalShowDelay: 1000,
      },
      vpnLoader: { isClickEnabled: true, iconsCount: 24, minIconSize: 24, maxIconSize: 56 },
      isEgsTournamentsPromoModalEnabled: true,
    },
    webSockets: { isFlexibleFreeSpinBetLimitNotificationEnabled: true },
  },
})
