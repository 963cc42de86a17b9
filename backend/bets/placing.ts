/*
 * Decides on a batch of slip items for one customer and remembers the answers. A request passes
 * from makeBatchSlip to answerPlacement, which first looks for a stored answer under the client's
 * stamp, then takes a delay from the desk, and goes on to placeBets if neither ends the matter.
 * Items are then judged in sequence, and one that passes is opened before the next is looked at.
 * The latest answer is kept per customer, so getLastBetResult can still give it when makeBatchSlip
 * has thrown instead of returning it.
 */
import { ANOTHER_BET_RESULT_CODE, SlipStatus } from '@/api/enums/bets'
import type { BatchMakeBetRequest, BetResult, BetTransferItem, PlaceBetAnswer } from '@/api/types/bets/placeBet'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { findObjection } from '@backend/core/checks'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { findChange, findRefusal } from './acceptance'
import { useSportBonuses } from './bonuses'
import type { BetLeg } from './book/betBook'
import { openBet, stakeOf } from './book/betLedger'
import { cashOutAmountOf } from './book/cashOut'
import { createBet } from './book/createBet'
import { takeDelay, useDesk } from './desk'
import type { PricedEntry } from './pricing/entries'
import { quoteBet } from './pricing/quote'
import { useForgottenSlip } from './sharing/savedSlips'
import { describeQuote, priceItems } from './slipInfo'

const usePlacements = defineCustomerState((): { accepted: Map<number, BetResult[]>; latest: PlaceBetAnswer } => ({
  /** By the client's stamp: the results of each placement in which a bet was accepted. */
  accepted: new Map(),
  latest: { duration: 0, results: [] },
}))

function transferItemOf(leg: BetLeg): BetTransferItem {
  return { ...leg, eventId: leg.event, marketId: leg.market }
}

/**
 * The checks run from the quote to the customer's stake, and the first that fails decides the
 * answer. Nothing is opened until all of them have passed.
 */
function placeItem(
  world: World,
  customer: Customer,
  request: BatchMakeBetRequest,
  { index, entries }: { index: number; entries: PricedEntry[] },
): BetResult {
  const item = itemAt(request.entries, index)
  const offered = quoteBet(world, entries, { slipType: request.slipType, comboDaySettingId: item.comboDaySettingId })
  // A bet that a bonus pays for earns no boost.
  const quote = (item.freeBetId ?? item.bonusId) ? { ...offered, boost: undefined } : offered
  const isAlone = request.entries.length === 1
  // A function, so the description is built just for the branch that is taken. The customer is
  // passed along for a lone item but not for one of several.
  const describe = () => describeQuote(world, quote, request.oddsType === 'AMERICA', isAlone ? customer : undefined)

  if (quote.status !== SlipStatus.OK) return { accepted: false, slipInfo: describe() }
  const message = findChange(quote, request)
  // The quote itself was OK here, so the status in its description has to be overwritten, or the
  // client would see a refusal beside a valid slip.
  if (message) return { accepted: false, slipInfo: { ...describe(), status: SlipStatus.MARKETS_CHANGED, message } }
  const refusal = findRefusal(world, customer, quote, item)
  if (refusal) return { accepted: false, ...refusal, slipInfo: describe() }

  const freeBet = useSportBonuses(customer).freeBets.find(({ freeBetId }) => freeBetId === item.freeBetId)
  const bet = createBet(world, quote, item, { placement: { timestamp: request.timestamp, index }, freeBet })
  const slipInfo = describe()
  // An objection returns ahead of openBet, so the bet just created is dropped and the next item is
  // judged without it.
  const objection = findObjection(world, 'bet', stakeOf(customer, bet))
  if (objection) return { accepted: false, errorCode: objection.errorCode, errorMessage: objection.message, slipInfo }

  openBet(world, customer, bet)
  return {
    accepted: true,
    betId: bet.id,
    readyForCashout: cashOutAmountOf(world, bet) > 0,
    slipInfo,
    betTransfer: { items: bet.legs.map(transferItemOf) },
  }
}

/** Judges each item on its own, in order: an earlier single may use up the money for a later one. */
export function placeBets(world: World, customer: Customer, request: BatchMakeBetRequest): BetResult[] {
  // Prices the entries of the whole batch in one go. The results keep the order of the items,
  // which placeItem relies on to find its item by index.
  const priced = priceItems(
    world,
    request.entries.map(({ slipEntries }) => slipEntries),
  )
  return priced.map((entries, index) => placeItem(world, customer, request, { index, entries }))
}

function answerPlacement(request: BatchMakeBetRequest, call: Call, customer: Customer): PlaceBetAnswer {
  const { accepted } = usePlacements(customer)
  const stored = accepted.get(request.timestamp)
  // A repeated stamp gets its first results back, without a second bet and without using up a
  // delay.
  if (stored) return { duration: 0, results: stored }
  const duration = takeDelay(useDesk(call).acceptanceDelay)
  // With a delay of duration 5 and times 2, two requests are told to wait 5 and place nothing; the
  // third takes 0 and goes on.
  if (duration) return { duration, results: [] }

  const results = placeBets(call, customer, request)
  // A batch in which all items were refused is not stored, so the same stamp can be tried again.
  // One accepted item is enough to fix the results of the whole batch.
  if (results.some((result) => result.accepted)) {
    accepted.set(request.timestamp, results)
    // A quick bet over a stream is not the slip that the customer left.
    if (!request.liveStreamBet) useForgottenSlip(customer).slip = undefined
  }
  return { duration: 0, results }
}

export function makeBatchSlip(request: BatchMakeBetRequest, call: Call): PlaceBetAnswer {
  const customer = requireCustomer(call)
  // A stamp of 0 is refused too. The check comes before the reset below, so such a request leaves
  // the latest answer as it was.
  if (!request.timestamp) throw new OperationError('INVALID_REQUEST', 'A placement needs its time stamp')
  const placements = usePlacements(customer)
  // Should this placement fail outright, the result of an earlier one must not pass for its own.
  placements.latest = { duration: 0, results: [] }
  placements.latest = answerPlacement(request, call, customer)

  const desk = useDesk(call)
  // An answer that merely says to wait does not use up the flag. Otherwise one answer is replaced
  // by the error, although its bets stay open and its results stay stored.
  if (!desk.isWithholdingResult || placements.latest.duration) return placements.latest
  desk.isWithholdingResult = false
  throw new OperationError(ANOTHER_BET_RESULT_CODE, 'We could not confirm your bet. Please check your open bets')
}

export function getLastBetResult(_input: unknown, call: Call): PlaceBetAnswer {
  return usePlacements(requireCustomer(call)).latest
}
