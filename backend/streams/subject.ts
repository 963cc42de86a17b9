/*
 * Tells the client where to find streams, match trackers and the outside score pages, with
 * addresses that lead to the match feed on the call's own origin. getMatchStreamUrl decides
 * whether a visitor may watch; the other operations return widget settings. State kept for the
 * world holds special answers by event id and a patch for the tracker settings: the controls write
 * them and the operations read them on the next call. The routes mount the feed and the framed
 * pages that go with these addresses.
 */
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type {
  BetgeniusWidgetConfig,
  LSportsWidgetConfig,
  SportradarPageConfig,
  SportradarTrackerConfig,
} from '@/api/types/bet-line/matchWidgets'
import type { GetMatchStreamUrlResult } from '@/api/types/bet-line/matchStream'
import { currentCustomer } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { EVENTS, SPORTS } from '@backend/line/fixtures'
import { isLive } from '@backend/line/lineEvent'
import { findEvent } from '@backend/line/selections'
import { addWidgetPage } from '@backend/widgets/widgetPage'
import { framedPages } from './framedPages'
import { addMatchFeed, FEED_PATH } from './matchFeed'

/** Fields that replace those of the usual answer, or the refusal of a stream that is blocked. */
type StreamAnswer = Partial<GetMatchStreamUrlResult> | 'disabled'

const PROVIDER_ID = 38
const FAMILIES = Object.values(SPORTS).map(({ family }) => family)

/**
 * The esports event starts with an answer of its own, so its stream asks for the custom player
 * without any control being used.
 */
const useStreams = defineState(() => ({
  answers: new Map<number, StreamAnswer>([[EVENTS.esports.id, { customPlayer: true }]]),
  trackerPatch: {},
}))

const matchUrlOf = ({ origin }: Call) => `${origin}${FEED_PATH}/match`

/**
 * The order of the checks matters. A stream that is disabled is refused before the login is looked
 * at, so a guest isn't asked to log in for something that would stay blocked.
 */
function getMatchStreamUrl({ eventId }: EventIdInput, call: Call): GetMatchStreamUrlResult {
  const event = findEvent(call, eventId)
  // An unknown event, one without a stream and one that isn't live get a normal result, not an
  // error.
  if (!event?.stream || !isLive(event)) return { result: 'NO_STREAM' }

  const answer = useStreams(call).answers.get(event.id)
  if (answer === 'disabled') {
    throw new OperationError('DISABLED', 'The stream is disabled', {
      keyTitle: 'This stream is not shown in your country',
      keySubTitle: 'You can still follow the score and place bets.',
    })
  }
  // Previews and free streams are open to guests; any other kind needs a customer.
  if (event.stream !== 'preview' && event.stream !== 'free' && !currentCustomer(call)) {
    throw new OperationError('STREAM_NOT_AVAILABLE', 'The stream needs a login', {
      keyTitle: 'This stream is for customers only',
      keySubTitle: 'Log in to watch it.',
    })
  }
  const src = `${matchUrlOf(call)}?id=${event.id}&quality=auto`
  // The special answer is spread last, so its fields win: customPlayer false becomes true for the
  // esports event. Without an answer the spread adds nothing.
  return { result: 'OK', src, providerId: PROVIDER_ID, customPlayer: false, ...answer }
}

/**
 * The feed name is fixed when the subject is defined, the origin when a call comes in. The address
 * ends in a slash because the feed's route expects skin and language after it.
 */
const pageConfig =
  (feed: string) =>
  (_input: unknown, { origin }: Call): SportradarPageConfig => ({ productionUrl: `${origin}${FEED_PATH}/${feed}/` })

/** Streams, match trackers, and the outside live-score and statistics pages. */
export const streams = defineSubject({
  name: 'streams',

  siteConfig: {
    sportLine: {
      betsInStreamEnabled: true,
      liveStreamWidgetFloatingEnabled: true,
      betgeniusWidgetEnabled: true,
      lsportsWidgetEnabled: true,
    },
    widgets: {
      sportradarLiveMatchTrackerEnabled: true,
      isSportradarLiveScoreEnabled: true,
      isSportradarStatisticsEnabled: true,
    },
  },

  operations: {
    getMatchStreamUrl,
    getSportradarLiveScoreConfiguration: pageConfig('live'),
    getSportradarStatisticsConfiguration: pageConfig('tables'),

    // The patch comes last and replaces whole fields: a patch with widgets drops the entire list
    // built here, as nothing is merged more deeply.
    getSportradarLiveMatchTrackerConfiguration: (_input: unknown, call): SportradarTrackerConfig => ({
      active: true,
      productionUrl: matchUrlOf(call),
      widgets: FAMILIES.map((sport) => ({ active: true, sport, name: 'pitch', order: 1, config: '{"compact":true}' })),
      ...useStreams(call).trackerPatch,
    }),

    // The escaped ${fixtureId} and ${locale} stay in the address as literal placeholders; only the
    // match address before them is filled in here.
    getBetgeniusWidgetConfiguration: (_input: unknown, call): BetgeniusWidgetConfig => ({
      active: true,
      productionUrl: `${matchUrlOf(call)}?id=\${fixtureId}&culture=\${locale}`,
      activeSports: FAMILIES,
      widgets: [],
    }),

    getLSportsWidgetConfiguration: (_input: unknown, call): LSportsWidgetConfig => ({
      active: true,
      productionUrl: `${matchUrlOf(call)}?id=\${eventId}`,
      activeSports: [SPORTS.football.family, SPORTS.iceHockey.family],
    }),
  },

  routes(app) {
    addMatchFeed(app)
    for (const [name, page] of Object.entries(framedPages)) addWidgetPage(app, name, page)
  },

  controls: {
    // A new answer replaces the earlier one for that event entirely. The void keeps the map from
    // being returned to the caller.
    setStreamAnswer: (world: World, id: number, answer: StreamAnswer) => void useStreams(world).answers.set(id, answer),
    // Patches add up: a later one overwrites the fields it names and leaves those of earlier
    // patches in force.
    patchTrackerConfig: (world: World, patch: SportradarTrackerConfig) =>
      void Object.assign(useStreams(world).trackerPatch, patch),
  },
})
