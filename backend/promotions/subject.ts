/*
 * Handles the queries and button presses around promotions and returns records built by
 * toPromotion. Joining has two paths, both guarded by mayJoin: the button marks the participation
 * as processing and joins after a delay, while doPromotionParticipation joins at once. Both end in
 * join, which leaves the actual work to the promotion's rules. Ratings, closed notices and patches
 * are kept in state that later queries read.
 */
import { PromotionActionButtonType } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import {
  currentCustomer,
  type Customer,
  customerNamed,
  defineCustomerState,
  requireCustomer,
} from '@backend/accounts/customers'
import { confirmOffer } from '@backend/bonuses/bonusOperations'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { assertAllowed } from '@backend/core/checks'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import { defineSessionState } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { CATALOGUE, PROMOS } from './catalogue'
import { findPromos, getPromotionMenus } from './categories'
import { pictureRoutes } from './pictures'
import type { Promo } from './promo'
import { isRunning, needsIdentification, standingOf, toPromotion, usePromotions, useVisits } from './records'
import { boardOperations, prizePoolOf, scoreStake, TOURNAMENTS, useScores } from './tournaments'

const OK = { result: 'OK' }

/** The games whose notice of a tournament has been closed: for this visit, and for good. */
const useShownGames = defineSessionState(() => new Set<string>())
const useHiddenGames = defineCustomerState(() => new Set<string>())

/**
 * Unknown and unavailable promotions get different error codes, so the caller can tell them apart.
 */
function requirePromo(actionUrl: string): Promo {
  const promo = CATALOGUE.find((candidate) => candidate.actionUrl === actionUrl)
  if (!promo) throw new OperationError('PROMOTION_NOT_FOUND', 'There is no such promotion.')
  if (promo.isUnavailable) throw new OperationError('PROMOTION_IS_UNAVAILABLE', 'This promotion is not available.')
  return promo
}

/**
 * The mark is cleared first, whether or not the rules then join. The standing is checked again
 * because the customer may have got in while the delay ran, for example through
 * doPromotionParticipation, and must not join twice.
 */
function join(world: World, promo: Promo, customer: Customer): void {
  useVisits(customer).processing.delete(promo.id)
  if (standingOf(world, promo, customer) === 'out') promo.rules?.join?.(world, customer)
}

/** False for a customer who has joined before: a repeat is no error, and grants nothing. */
function mayJoin(world: World, promo: Promo, customer: Customer): boolean {
  // This comes before the checks that throw, so a customer who is already in, or whose promotion
  // is finished, gets a quiet false and not an error.
  if (standingOf(world, promo, customer) !== 'out') return false
  assertAllowed(world, 'offer', { customer })
  if (needsIdentification(customer)) throw new OperationError('IDENTIFICATION_NEEDED', 'Please verify your identity.')
  // The promotion must be running and its rules must offer a join; one that is still coming is
  // refused like one that has ended.
  if (promo.rules?.join && isRunning(world, promo)) return true
  throw new OperationError('PARTICIPATION_NOT_AVAILABLE', 'You cannot take part in this offer.')
}

/**
 * Only one game is linked to a promotion, and only while the casino tournament runs; other games
 * get an empty list.
 */
const promosOfGame = (world: World, gameId: string) =>
  gameId === GAMES.tournament.id && isRunning(world, PROMOS.casinoTournament) ? [PROMOS.casinoTournament] : []

/** The catalogue of promotions, joining and rating them, and the tournaments' boards. */
export const promotions = defineSubject({
  name: 'promotions',

  operations: {
    ...boardOperations,

    getPromotions: ({ categoryType, categoryId }, call) => ({
      ...OK,
      promotions: findPromos(call, categoryType, categoryId).map((promo) =>
        toPromotion(call, promo, currentCustomer(call)),
      ),
    }),

    getPromotionDetails({ actionUrl }, call) {
      const promotion = toPromotion(call, requirePromo(actionUrl), currentCustomer(call))
      return { ...OK, promotion, isCustomerParticipating: promotion.isCustomerParticipating }
    },

    doButtonMutation({ actionUrl, buttonType }, call) {
      const customer = requireCustomer(call)
      const promo = requirePromo(actionUrl)
      if (buttonType !== PromotionActionButtonType.PARTICIPATE) promo.rules?.press?.(call, customer)
      else if (mayJoin(call, promo, customer)) {
        // The mark has to be set before the record is built below, so that the answer already
        // shows the processing button. The delay is read at the press, so a later setSettlingTime
        // does not affect a join that is already waiting.
        useVisits(customer).processing.add(promo.id)
        call.after(usePromotions(call).settlingTime, () => join(call, promo, customer))
      }
      return { actionButton: toPromotion(call, promo, customer).actionButton }
    },

    /** Joins at once. An offer without a promotion is the bonuses' own. */
    doPromotionParticipation({ actionId }, call) {
      const customer = requireCustomer(call)
      const promo = CATALOGUE.find(({ id }) => String(id) === actionId)
      // An id outside the catalogue is passed on as a bonus offer. The answer is confirmed even
      // when mayJoin returns false, as a repeat is no error.
      if (!promo) confirmOffer(call, Number(actionId))
      else if (mayJoin(call, promo, customer)) join(call, promo, customer)
      return { confirmed: true }
    },

    doPromotionRate({ id, rating }, call) {
      const { ratings } = useVisits(requireCustomer(call))
      // The login is required first, so a visitor gets an error even when ratings are closed.
      if (usePromotions(call).areRatingsClosed) return { result: 'RATINGS_CLOSED' }
      // A call without a rating takes back the earlier one.
      if (rating) ratings.set(Number(id), rating)
      else ratings.delete(Number(id))
      return OK
    },

    getPromotionsByEgsGame: ({ gameId }, call) => ({
      ...OK,
      promotions: promosOfGame(call, gameId).map((promo) => toPromotion(call, promo, undefined)),
    }),

    getLinkedPromotionsByEgsGame({ gameId }, call) {
      const customer = currentCustomer(call)
      // The notice is closed if it was closed during this visit or, for a logged-in customer, for
      // good. A visitor has only the first of these.
      const isClosed = useShownGames(call).has(gameId) || (customer && useHiddenGames(customer).has(gameId))
      const { value, freespinCount } = prizePoolOf(TOURNAMENTS.casino)
      const prizePool = { amount: { value, currency: customer?.wallet.currency ?? 'USD' }, freespinCount }
      const linked = isClosed ? [] : promosOfGame(call, gameId)
      return {
        ...OK,
        promotions: linked.map((promo) => ({
          ...toPromotion(call, promo, customer),
          isAutoParticipating: false,
          prizePool,
        })),
      }
    },

    // The session mark is set in any case; the lasting one needs both a login and hideGameForever.
    doMarkAsShownMutation({ gameId, hideGameForever }, call) {
      const customer = currentCustomer(call)
      useShownGames(call).add(gameId)
      if (customer && hideGameForever) useHiddenGames(customer).add(gameId)
      return OK
    },
  },

  on: { stakeTaken: scoreStake },
  routes: pictureRoutes,
  navigation: getPromotionMenus,

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** Lays fields over the promotion's record, for every visitor. */
    patchPromotion(world, actionUrl: string, fields: Promotion) {
      // New fields are merged over an earlier patch, so patching the name and later the dates
      // keeps both.
      const { patches } = usePromotions(world)
      patches.set(actionUrl, { ...patches.get(actionUrl), ...fields })
    },
    /** In milliseconds. */
    setSettlingTime: (world, time: number) => void (usePromotions(world).settlingTime = time),
    /** From now on a rating is answered, but not taken. */
    closeRatings: (world) => void (usePromotions(world).areRatingsClosed = true),
    // Skips the checks of mayJoin and the delay, but join still does nothing for a customer who is
    // not out.
    joinPromotion: (world, actionUrl: string, username?: string) =>
      join(world, requirePromo(actionUrl), customerNamed(world, username)),
    /** Also joins the tournament. */
    setTournamentScore: (world, actionUrl: string, score: number, username?: string) =>
      void useScores(customerNamed(world, username)).set(actionUrl, score),
    promotionOf: (world, actionUrl: string, username?: string) =>
      toPromotion(world, requirePromo(actionUrl), customerNamed(world, username)),
  },

  siteConfig: {
    promotions: {
      leaderboardPageSize: 10,
      isLeaderboardV2Enabled: true,
      leaderboardV2ItemsNumber: 6,
      isPromotionsLeaderboardArchiveEnabled: true,
      isCashbackLoyaltyModalEnabled: true,
      isPromotionsLikeEnabled: true,
      promotionsLikeFeedbackCountdown: 5,
      isPromotionsRequestNicknameEnabled: true,
      isPromotionsTournamentGamesEnabled: true,
    },
  },
})
