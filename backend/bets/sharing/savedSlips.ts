/*
 * Turns a slip or a placed bet into a booking code, a link and a ticket picture, and turns a code
 * back into a priced slip. The codes live in a per-world map, so anyone who sends a known code
 * gets the slip, signed in or not. The forgotten slip is separate: it is kept per customer,
 * written by getBatchSlipInfo and read or cleared here. Saved slips hold entries rather than
 * finished records, so reading one prices it again through describeSaved. Both save operations end
 * in share, which books the code before it draws the ticket that shows it.
 */
import { isEqual } from 'lodash-es'
import type { Acknowledgement } from '@/api/types/common'
import type { SharedSlip, SlipEntry, SlipEntryInput } from '@/api/types/bets/slip'
import type { BookedSlip, SaveBetSlipInput, SavedBetSlip, SavePlacedBetInput } from '@/api/types/bets/slipSharing'
import { currentCustomer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { findBet } from '@backend/bets/book/betBook'
import { prefersAmericanOdds } from '@backend/bets/book/betRecords'
import { describeEntry, priceEntries } from '@backend/bets/pricing/entries'
import { SINGLE } from '@backend/bets/pricing/layouts'
import { quoteBet } from '@backend/bets/pricing/quote'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { createRandom } from '@backend/line/random'
import { drawTicket } from './drawTicket'

export interface SavedSlip {
  entries: readonly SlipEntryInput[]
  slipType: string
  comboDaySettingId?: number | null
}

/**
 * The map is keyed by booking code. The generator is part of the same state, so successive codes
 * in one world come from one random sequence.
 */
const useBookings = defineState(() => ({ slips: new Map<string, SavedSlip>(), random: createRandom(12) }))

/** The slip that a customer filled and has not placed. */
export const useForgottenSlip = defineCustomerState((): { slip?: SavedSlip } => ({}))

/** Gives the booking code, six digits. The same slip always gets the same code. */
export function bookSlip(world: World, slip: SavedSlip): string {
  const { slips, random } = useBookings(world)
  // isEqual compares deeply, so the order of the entries and fields such as ts count too: the same
  // selections in another order get a code of their own.
  const known = [...slips].find(([, booked]) => isEqual(booked, slip))
  if (known) return known[0]
  const code = String(Math.floor(random.between(100_000, 1_000_000)))
  // A code that is already taken belongs to a different slip, since an equal one was returned
  // above. Overwriting it would make the older code open the wrong slip, so another number is
  // drawn.
  if (slips.has(code)) return bookSlip(world, slip)
  slips.set(code, slip)
  return code
}

/** The slip at today's prices. */
function describeSaved(call: Call, { entries, slipType }: SavedSlip): SharedSlip {
  const customer = currentCustomer(call)
  // The third argument is where priceItems passes totalHandicapReplaceEnabled. It is false here
  // and in doSaveBetSlip, whatever the site configuration says.
  const priced = priceEntries(call, entries, false)
  // Singles keep the entries as priced one by one. For another slip type the entries come from a
  // quote of the whole combination.
  const combined = slipType === SINGLE.code ? priced : quoteBet(call, priced, { slipType }).entries
  // Without a signed-in customer there is no preference to read, so the American format is off.
  const slipEntries = combined
    .map((entry) => describeEntry(call, entry, !!customer && prefersAmericanOdds(customer)))
    .map(({ isPrimaryMarket, ...entry }) => ({ ...entry, primaryMarket: isPrimaryMarket }))
  return { slipEntries, slipType, slipSize: entries.length }
}

type NamedSelection = Pick<SlipEntry, 'eventName' | 'marketName' | 'runnerName' | 'odds'>

function share(
  call: Call,
  slip: SavedSlip,
  named: readonly NamedSelection[],
  { isOpen = true, stake = 0 } = {},
): SavedBetSlip {
  // A bet that is no longer open gets no code, and therefore no link, but its ticket is still
  // drawn.
  const bookingCode = isOpen ? bookSlip(call, slip) : undefined
  // Missing names are dropped before joining, so a runner "Home" without a market name gives
  // "Home" and not ": Home".
  const selections = named.map(({ eventName, marketName, runnerName, odds }) => ({
    event: eventName ?? '',
    choice: [marketName, runnerName].filter(Boolean).join(': '),
    odds,
  }))
  return {
    bookingCode,
    // The operator's site does not know this back end's codes, so the link leads to the app that it serves.
    sharedLink: bookingCode && `${call.origin}/#/betslip/${bookingCode}`,
    imgSrc: drawTicket({ bookingCode, selections, stake }).toString('base64'),
  }
}

export const savedSlipOperations = {
  doSaveBetSlip({ slipEntries: entries, slipType, comboDaySettingId }: SaveBetSlipInput, call: Call): SavedBetSlip {
    requireCustomer(call)
    if (entries.length === 0) throw new OperationError('EMPTY_SLIP', 'The bet slip is empty')
    const named = priceEntries(call, entries, false).map((entry) => describeEntry(call, entry, false))
    return share(call, { entries, slipType, comboDaySettingId }, named)
  },

  doSaveBetSlipByBetId({ betId, showAmount }: SavePlacedBetInput, call: Call): SavedBetSlip {
    const bet = findBet(requireCustomer(call), betId)
    if (!bet) throw new OperationError('BET_NOT_FOUND', 'We could not find this bet')
    // The entries all carry the acceptance time as ts instead of the current time. Sharing an open
    // bet twice with unchanged legs thus builds equal slips, and bookSlip returns the same code.
    const entries = bet.legs.map(({ event, market, runner, odds, isBanker: banker }) => {
      return { event, market, runner, odds, banker, ts: bet.acceptedAt }
    })
    // The stake reaches the ticket only on request; otherwise it is 0, the same as for a slip that
    // was never placed.
    const options = { isOpen: !bet.settlement, stake: showAmount ? bet.stake : 0 }
    return share(call, { entries, slipType: bet.layout.code }, bet.legs, options)
  },

  getBetSlip({ bookingCode }: { bookingCode: string }, call: Call): BookedSlip {
    const slip = useBookings(call).slips.get(bookingCode.trim())
    if (!slip) throw new OperationError('BOOKING_CODE_NOT_FOUND', 'There is no bet slip with this code')
    // describeSaved leaves comboDaySettingId out, so it is added back here.
    return { ...describeSaved(call, slip), comboDaySettingId: slip.comboDaySettingId }
  },

  getForgottenBetSlip(_input: unknown, call: Call): SharedSlip | null {
    const { slip } = useForgottenSlip(requireCustomer(call))
    return slip ? describeSaved(call, slip) : null
  },

  deleteForgottenBetSlip(_input: unknown, call: Call): Acknowledgement {
    useForgottenSlip(requireCustomer(call)).slip = undefined
    return { result: 'OK' }
  },
}
