/*
 * Prepares random bets and cash-outs as money moves, carries them out through the real slip and
 * cash-out stores, and checks the outcome against the back end's books. Each move is set up when
 * it is created and pressed later in `carryOut`, with troubles possibly striking in between, so
 * its loop restores whatever state was lost before pressing again. Both kinds draw on the same
 * random source, so the order of calls decides which stakes, prices and selections come out.
 */
import { expect } from 'vitest'
import { shallowRef, watch } from 'vue'
import { PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { BetCashoutMode, CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { BetSlipMainButtonMode } from '@/slip/core/root/BetSlipMainButtonMode'
import { SELECTIONS } from '@backend/line/fixtures'
import type { Random } from '@backend/line/random'
import { eventually } from '@testing/eventually'
import type { setUpSlip } from '@testing/slip/setUpSlip'
import { type MoneyMove, MOST_PRESSES } from './MoneyMove'

const { liveHome, secondLiveHome, prematchHome, featuredHome } = SELECTIONS

type Bed = Awaited<ReturnType<typeof setUpSlip>>

/** Bets and cash-outs, of a customer who keeps pressing until each has gone through. */
export function useBetMoves(bed: Bed, random: Random, policy: PriceChangePolicy) {
  const { backend, root, slip, placing } = bed
  const cashout = useCashoutStore()
  // Rounded to two decimals, so stakes, prices and offers are whole cents.
  const amountBetween = (low: number, high: number) => Number(random.between(low, high).toFixed(2))

  /** What the slip tells of the accepted bets. A logout can take that away as soon as the customer has read it. */
  function followResult() {
    const told = shallowRef<{ totalBetsAccepted: number; lastBetId: number | null; unsettled: number }>()
    // The watcher runs synchronously, at the very change to SUCCESS. A batched one could miss a
    // success that is cleared again within the same tick.
    const stop = watch(
      () => placing.resultState,
      (state) => {
        if (state !== BetSlipResultState.SUCCESS) return
        const { totalBetsAccepted, lastBetId, slipUnsettledSingles } = placing
        // Copied as plain values, so a later reset of the store does not change what was told.
        told.value = { totalBetsAccepted, lastBetId, unsettled: slipUnsettledSingles?.length ?? 0 }
        stop()
      },
      { flush: 'sync' },
    )
    return told
  }

  async function bet(): Promise<MoneyMove> {
    const selections = random
      .shuffle([liveHome, secondLiveHome, prematchHome, featuredHome])
      .slice(0, random.pick([1, 1, 2, 3]))
    // One selection is never played as singles. With several, the choice is made once and
    // `fillSlip` applies it again on every round.
    const areSingles = selections.length > 1 && random.chance(0.4)
    const stake = amountBetween(1, 50)
    // Counted before any press, so that `carryOut` can tell its own bets from older ones.
    const earlierBets = backend.betsOf().length

    /** Also after a logout, which takes the stake away. */
    async function fillSlip() {
      for (const selection of selections) {
        // Taps just the selections that are missing, which lets this run before every press
        // without disturbing a slip that is still filled.
        if (!bed.selected().includes(getSlipEntryId(selection))) await bed.tap(selection)
      }
      await eventually(() => expect(slip.isSyncInProgress).toBe(false))
      if (areSingles && !slip.isMultiSinglesMode) await slip.selectBetMode(SlipTypeId.SINGLE)
      bed.stake.handleStakeInput(String(stake))
    }

    // Starting prices lie between 2 and 4 and the price change between 1.2 and 1.9, so that
    // trouble always lowers the price.
    for (const selection of selections) backend.setPrice(selection, amountBetween(2, 4))
    await fillSlip()
    return {
      operation: 'makeBatchSlip',
      isRepeatable: true,
      troubles: {
        'delayed acceptance': () => backend.delayAcceptance(5, 2),
        'price change': () => backend.setPrice(random.pick(selections), amountBetween(1.2, 1.9)),
      },
      due: () => ({}),

      /** Does what the slip asks for, until it shows the bet. */
      async carryOut(tap) {
        let agreedOdds: number[] = []
        // Has to start before the first press, or a success could pass unnoticed.
        const told = followResult()
        // Goes on until a success was seen, not until a press returns, because a press may only
        // accept a change or may fail. The limit turns an endless loop into a failed test.
        for (let presses = 0; !told.value; presses += 1) {
          expect(presses).toBeLessThan(MOST_PRESSES)
          if (placing.resultState === BetSlipResultState.ERROR) placing.resetResultErrorState()
          await fillSlip()
          for (const { id, matchedPriceChangePolicy } of slip.isMultiSinglesMode ? slip.combinedEntriesInfo : []) {
            if (!matchedPriceChangePolicy) await slip.acceptSinglePriceChanges(id)
          }
          // Odds are noted just before a press that can place the bet, so the last round's values
          // are those the customer agreed to.
          if (root.mainButtonMode === BetSlipMainButtonMode.READY_TO_PLACE_BET)
            agreedOdds = slip.slipEntries.map(({ odds }) => odds)
          await tap(root.handleMainButtonClick)
          await eventually(() => expect(root.isBusy).toBe(false))
        }

        // Relies on `betsOf` listing the newest first: with 3 earlier bets and 2 new ones, the
        // reversed list without its first 3 leaves the new ones, oldest first.
        const made = backend.betsOf().reverse().slice(earlierBets)
        const legs = made.flatMap(({ legs }) => legs)
        const { totalBetsAccepted, lastBetId, unsettled } = told.value
        expect(made).toHaveLength(totalBetsAccepted)
        // Three singles of which one is unsettled must give 2 legs; a combined bet must contain
        // every selection.
        expect(legs).toHaveLength(selections.length - (areSingles ? unsettled : 0))
        if (made.length === 1) expect(lastBetId).toBe(made[0]?.id)
        // Under ALLOW_CHANGES the odds may differ from those agreed, so no leg is compared.
        // Otherwise a leg finds its odds by the position of its selection, which needs the slip's
        // entries in the order of `selections`.
        for (const { runner, odds } of policy === PriceChangePolicy.ALLOW_CHANGES ? [] : legs) {
          expect(odds).toBe(agreedOdds[selections.findIndex((selection) => selection.runner === runner)])
        }
        root.handleDisplayAnimationEnd(false)
        // The stake applies to each bet: three singles at 10 cost 30, one combined bet at 10 costs
        // 10.
        return { money: -stake * made.length }
      },
    }
  }

  const openBets = () => backend.betsOf().filter(({ settlement }) => !settlement)

  async function cashOut(): Promise<MoneyMove> {
    if (openBets().length === 0) backend.placeBet({ selections: [liveHome] })
    const { id: betId, stake: stakeAmount } = random.pick(openBets())
    // Shared by `carryOut` and `due`: it holds the price shown at the latest press, and stays 0
    // until there was one.
    let confirmed = 0
    // The first offer is at least 20 and the worse one at most 19, so the trouble always lowers
    // it.
    backend.setCashOutOffer(betId, amountBetween(20, 40))
    const open = () => cashout.initCashout({ betId, stakeAmount, gtmEventSource: CashoutGtmEventSource.SLIP })
    await open()
    return {
      operation: 'doCashOut',
      isRepeatable: true,
      troubles: {
        'delayed cash-out': () => backend.delayCashOut(5, 2),
        'worse offer': () => backend.setCashOutOffer(betId, amountBetween(1, 19)),
      },
      due: () => ({ money: confirmed }),

      async carryOut(tap) {
        for (let presses = 0; cashout.mode !== BetCashoutMode.SUCCESS; presses += 1) {
          expect(presses).toBeLessThan(MOST_PRESSES)
          // A logout closes the panel, and a sold bet is no longer listed.
          if (!cashout.currentBetId) {
            // The bet was sold but the panel closed before showing it. Returning nothing says that
            // no success was told, and `due` then gives the price last confirmed.
            if (!openBets().some(({ id }) => id === betId)) return undefined
            await open()
          }
          // Read before the press, because the offer can change while the request is on its way.
          confirmed = cashout.coreComponentProps.price
          await tap(cashout.doCashout)
        }
        expect(cashout.coreComponentProps.price).toBe(confirmed)
        cashout.resetState()
        return { money: confirmed }
      },
    }
  }

  return { bet, cashOut }
}
