/*
 * Plays a randomised betting session through the slip's stores and a test backend, checking that
 * nothing on offer costs more than the customer last saw or typed. Each call of `play` makes one
 * move and waits for the slip to come to rest. After a move of the customer it takes what stands
 * there into `known`; after a move of the world it compares the present offer with `known` and
 * leaves that as it was. A press also compares the request sent with the offer just before it.
 * `story` collects the moves and the states after them, so a failing seed can be retraced.
 */
import { isEqual } from 'lodash-es'
import { expect } from 'vitest'
import { nextTick } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { CustomerConfig } from '@/api/enums/customer'
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { sumAmounts } from '@/kernel/values/decimals'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { BetSlipResultState, LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { BetSlipMainButtonMode } from '@/slip/core/root/BetSlipMainButtonMode'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSlipUserSettings } from '@/slip/core/user-settings/useSlipUserSettings'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useSportBonusWallet } from '@/slip/core/wallet/useSportBonusWallet'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { customerNamed } from '@backend/accounts/customers'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { useSportBonuses } from '@backend/bets/bonuses'
import { SELECTIONS } from '@backend/line/fixtures'
import { createRandom } from '@backend/line/random'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpSlip } from './setUpSlip'

const { liveHome, liveDraw, liveOver, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
const OFFERED = [liveHome, liveDraw, liveOver, secondLiveHome, prematchHome, featuredHome]
/**
 * The `limits` move sets minimums of 1, 15 or 75 and maximums of 80 or 2000, so these amounts fall
 * on both sides of them. With 15 and 80, '6' is too low, '20' fits and '300' is too high.
 */
const AMOUNTS = ['2', '5', '6', '20', '50', '300']

interface ShownBet {
  /**
   * One id for a single, several for a combination, in the order of the slip.
   */
  ids: string[]
  stake: number
}

/** What the slip would bet, and from which pocket, as a customer reads it from the screen. A paused single costs nothing. */
interface Shown {
  /**
   * While this is empty, `findFault` does not count a login as a change of customer, and `play`
   * fills in the name once there is one.
   */
  login: string
  currency: string
  /**
   * Holds the id of the free bet or bonus too, so a switch from one free bet to another counts as
   * another pocket.
   */
  payer: string
  bets: ShownBet[]
}

const BALANCE = 'balance'

/** The highest that the customers' settings offer for a bet. */
const USUAL_STAKE = 90

const totalOf = (bets: readonly ShownBet[]) => sumAmounts(bets.map(({ stake }) => stake))

/** A customer who plays with the slip while the world around it changes. All that varies comes from the seed. */
export async function setUpStakePlay(seed: number) {
  // All choices are drawn from this one sequence, so adding, removing or moving a draw changes
  // what the same seed plays from there on.
  const random = createRandom(seed)
  const forgottenCouponEnabled = random.chance(0.5)
  const bed = await setUpSlip({
    isGuest: random.chance(0.3),
    prepare(backend) {
      backend.patchSiteConfig({ slip: { forgottenCouponEnabled } })
      customerNamed(backend.world, SECOND_CUSTOMER.login).wallet.currency = 'JPY'
    },
  })
  const { backend } = bed
  // The `lapse` move empties these records directly.
  const bonuses = useSportBonuses(customerNamed(backend.world))
  const idOf = getSlipEntryId

  // The name of a move goes in before it runs and the state after its checks. When a check fails,
  // the last name is therefore the move that failed.
  const story: string[] = []
  /** What the customer has last read, or typed. */
  let known: Shown | undefined
  // Matters for combinations only: `findFault` lets an untyped stake change when a selection
  // joins. Typing in the common input or a fast bet sets it; a placed bet or an empty slip resets
  // it.
  let isStakeTyped = false
  /** Of an accumulator that was taken apart. It returns at that, unless the customer goes on with its singles. */
  let combinedStake = 0

  // Reads the stores afresh at each call and returns undefined for an empty slip. A free bet takes
  // precedence over a bonus, and a bonus over the balance. With a stake of 5 on two selections, a
  // combination gives one bet with two ids, 5 in total, while singles sharing that stake give two
  // bets, 10 in total.
  function look(): Shown | undefined {
    const slip = useSlipInfoStore()
    const freebets = useFreebetStore()
    const multiSingles = useMultiSinglesStore()
    if (slip.slipEventsCount === 0) return undefined
    const bonus = slip.currentBonusId === null ? BALANCE : `bonus ${slip.currentBonusId}`
    const purse = { login: useCustomerDataStore().login, currency: useCurrencyStore().currency }
    const payer = freebets.freeBetSwitchChecked ? `free bet ${freebets.selectedFreeBetId}` : bonus
    const ids = slip.allFlatEvents.map(({ id }) => id)
    if (!slip.isMultiSinglesMode) return { ...purse, payer, bets: [{ ids, stake: slip.selectedStakeValue }] }
    // While the singles share a stake, it replaces the own stake of each; undefined makes the
    // mapping below fall back to those.
    const common = multiSingles.sameStakeForSingles ? useStakeInputStore().stakeInputValue : undefined
    // Used only for lookup. The bets are filtered from `allFlatEvents` and keep its order, which
    // `press` relies on when it compares them with the request position by position.
    const counted = new Set(slip.multiSinglesAvailableForBet.map(({ id }) => id))
    const bets = slip.allFlatEvents
      .filter(({ id }) => counted.has(id))
      .map(({ id, stakeValue }) => ({ ids: [id], stake: getSafeStakeValue(common ?? stakeValue) }))
    return { ...purse, payer, bets }
  }

  /** What a press, and a login before it, would place; nothing when the press would only ask. */
  function offer(): Shown | undefined {
    // An undefined result makes `expectNoRise` pass, so a slip that is empty, incomplete or asking
    // a question is not judged here.
    const root = useSlipRootStore()
    const isOffering =
      root.mainButtonMode === BetSlipMainButtonMode.READY_TO_PLACE_BET ||
      root.mainButtonMode === BetSlipMainButtonMode.NOT_LOGGED_IN
    // After a login, too, the bet waits until its market opens again.
    return isOffering && !useSlipInfoStore().isBetIncomplete ? look() : undefined
  }

  // Returns the first broken rule as text, or undefined. The order counts: a change of customer or
  // currency is judged by its own rule, and the exemptions come before the comparison of totals.
  function findFault(offered: Shown, added: readonly string[]): string | undefined {
    if (!known) return undefined
    const isNew = (id: string) => added.includes(id)
    // Drops a single that was just added, but keeps a combination in which only some selections
    // are new. With a known single at 5 and a new one at 90, only the 5 is compared.
    const bets = offered.bets.filter(({ ids }) => !ids.every(isNew))
    // Of what stands in another currency, or was another customer's, this one has typed nothing.
    if (offered.currency !== known.currency || (known.login && offered.login !== known.login)) {
      // The old total says nothing here, so only the balance may pay and each stake is measured
      // alone: 90 passes, 91 does not.
      if (offered.payer !== BALANCE) return 'another pocket pays'
      return offered.bets.some(({ stake }) => stake > USUAL_STAKE) ? 'a stake was never typed' : undefined
    }
    if (offered.payer !== known.payer) return 'another pocket pays'
    const isCombination = offered.bets.length === 1 && (offered.bets[0]?.ids.length ?? 0) > 1
    if (isCombination && added.length > 0 && !isStakeTyped) return undefined
    // A raised minimum may lift a stake that nobody chose. If 1 was known and the minimum becomes
    // 15, a lone bet at 15 passes here, though its total has risen.
    const isOfferAtMinimum = !useStakeInputStore().isStakeChosen && bets[0]?.stake === useSlipInfoStore().minStake
    if (bets.length === 1 && isOfferAtMinimum) return undefined
    // For an accumulator of 20 that was split into two singles of 5, the known total is 10. Its
    // return at 20 is still no rise, because the larger of the two figures is the limit.
    const knownTotal = Math.max(totalOf(known.bets), isCombination ? combinedStake : 0)
    if (totalOf(bets) > knownTotal) return 'the total has risen'
    for (const { ids, stake } of bets) {
      // The total alone would miss a shift between bets: singles of 5 and 10 that become 10 and 5
      // still cost 15, but the first has risen.
      const before = known.bets.find((bet) => isEqual(bet.ids, ids))
      if (before && stake > before.stake) return 'a stake has risen'
      // Catches a combination that lost a selection at an unchanged stake, such as three known
      // selections offered as two. Several known bets that became one combination are exempt.
      if (!before && isCombination && added.length === 0 && known.bets.length === 1) return 'a selection is missing'
    }
    return undefined
  }

  function expectNoRise(added: readonly string[] = []) {
    const offered = offer()
    const fault = offered && findFault(offered, added)
    if (fault) expect.fail(`${fault}: ${JSON.stringify({ known, offered }, null, 1)}`)
  }

  // Must run before the stores are judged. Otherwise a check could read a slip whose changes are
  // still pending; the final tick lets Vue run the watchers that the last change queued.
  async function calmDown() {
    await bed.settle()
    const slip = useSlipInfoStore()
    await eventually(() => expect(slip.isPendingChanges).toBe(false))
    await nextTick()
  }

  // Follows the order of `OFFERED`, not of the slip, and leaves out a selected id that belongs to
  // none of them.
  const selected = () => OFFERED.filter((selection) => bed.selected().includes(idOf(selection)))

  // A selection that is added brings its own stake along. Nothing else may cost more.
  const selectionMoves = {
    async add() {
      const free = OFFERED.filter((selection) => !selected().includes(selection))
      if (free.length === 0) return
      const selection = random.pick(free)
      await bed.tap(selection)
      await calmDown()
      // `known` still describes the slip before the tap, because `play` renews it only after the
      // move returns.
      expectNoRise([idOf(selection)])
    },
    async remove() {
      if (selected().length === 0) return
      const selection = random.pick(selected())
      if (random.chance(0.5)) await bed.tap(selection)
      else await useSlipInfoStore().removeBetClick(idOf(selection))
      // The known combination loses the same selection before the check. Known as three selections
      // at 20, it becomes two at 20; otherwise `findFault` would report a missing selection.
      await calmDown()
      // A combination without it is what the customer wanted.
      if (known?.bets.length === 1)
        known = {
          ...known,
          bets: known.bets.map(({ ids, stake }) => ({ stake, ids: ids.filter((id) => id !== idOf(selection)) })),
        }
      expectNoRise()
    },
  }

  function typeCommonStake() {
    const stake = useStakeInputStore()
    stake.stakeInputFocus()
    // One time in ten the input is only focused and left again, which must work without typing
    // too. Otherwise the old digits go first, so that '20' does not end up behind an earlier '5'.
    if (random.chance(0.9)) {
      while (stake.stakeInputValue) stake.backspace()
      for (const digit of random.pick(AMOUNTS)) stake.numberInput(digit)
    }
    stake.stakeInputBlur()
    isStakeTyped = true
  }

  // Needs a selection in the slip, which `type` ensures. `isStakeTyped` stays as it is, since it
  // concerns combinations only.
  function typeOwnStake() {
    const multiSingles = useMultiSinglesStore()
    const id = random.pick(bed.selected())
    multiSingles.onMultiSinglesInputFocus(id)
    if (random.chance(0.9)) multiSingles.updateStakeValueInMultiSingles({ id, value: random.pick(AMOUNTS) })
    multiSingles.onMultiSinglesInputBlur(id)
  }

  /** What the customer does to the bet itself, and sees at once. */
  const betMoves = {
    async type() {
      const slip = useSlipInfoStore()
      if (slip.slipEventsCount === 0 || useFreebetStore().freeBetSwitchChecked) return
      if (slip.isMultiSinglesMode && !useMultiSinglesStore().sameStakeForSingles) typeOwnStake()
      else typeCommonStake()
    },
    async fastBet() {
      const slip = useSlipInfoStore()
      if (slip.slipEventsCount === 0) return
      // Drawn before the next check, so it uses up a draw even when the move then does nothing.
      const amount = random.pick([5, 10, 25])
      // Each single has chips of its own.
      if (slip.isMultiSinglesMode && !useMultiSinglesStore().sameStakeForSingles) return
      useStakeInputStore().selectFastBet(amount)
      isStakeTyped = true
    },
    async mode() {
      const slip = useSlipInfoStore()
      const modes = [
        slip.singleModeAvailable && SlipTypeId.SINGLE,
        slip.expressModeAvailable && SlipTypeId.EXPRESS,
        slip.systemModeAvailable && SlipTypeId.SYSTEM,
      ].filter((mode) => mode !== false)
      if (modes.length > 0 && slip.slipEventsCount > 1) await slip.selectBetMode(random.pick(modes))
    },
    // Makes no check of its own: a new total that results from the customer's own switch becomes
    // the known one through `noteKnown`.
    async sameStake() {
      if (!useSlipInfoStore().isMultiSinglesMode) return
      const isSame = !useMultiSinglesStore().sameStakeForSingles
      useMultiSinglesStore().setLocalSameStakeForSingles(isSame)
      await useSlipUserSettings().saveBetSlipConfiguration({ sameStakeForSingleByDefault: isSame })
    },
    /** The yes to the new price of one single, which names what all of them cost then. */
    async accept() {
      const slip = useSlipInfoStore()
      const changed = slip.allFlatEvents.filter(({ needToAcceptChanges }) => needToAcceptChanges)
      if (changed.length === 0) return
      // The total is read before the yes, as the question named it. If it named 15, singles of 5
      // and 10 pass afterwards, and 5 and 11 fail.
      const { id, acceptedTotal } = random.pick(changed)
      await slip.acceptSinglePriceChanges(id)
      await calmDown()
      const offered = offer()
      if (offered && acceptedTotal !== undefined) expect(totalOf(offered.bets)).toBeLessThanOrEqual(acceptedTotal)
    },
    async freeBet() {
      const freebets = useFreebetStore()
      if (!freebets.showFreeBet || freebets.disabledFreeBetSwitch) return
      freebets.onChangeFreeBetSwitch(!freebets.freeBetSwitchChecked)
      useSlipWalletStore().setIsBonusWalletSelected(false)
      useSlipPayerStore().choosePayer()
    },
    async bonus() {
      const wallet = useSlipWalletStore()
      const { onBonusWalletSwitch } = useSportBonusWallet(useSlipInfoStore())
      if (wallet.isBonusWalletAvailable) onBonusWalletSwitch(!wallet.isBonusWalletSelected)
    },
  }

  // Prefers what is in the slip, so that changes of the line mostly touch the bet under test.
  const anySelection = () => random.pick(selected().length > 0 ? selected() : OFFERED)

  /** What nobody did on this screen. */
  const worldMoves = {
    close: async () => backend.closeMarket(anySelection(), random.chance(0.6)),
    suspend: async () => backend.suspendMarket(anySelection(), random.chance(0.6)),
    // Repeated values weigh the draw: a minimum of 1 comes up half the time, a maximum of 2000 two
    // times in three. Even the narrowest pair, 75 and 80, leaves stakes that fit.
    limits: async () =>
      backend.setBettingRules({ minStake: random.pick([1, 1, 15, 75]), maxStake: random.pick([2000, 2000, 80]) }),
    price: async () => backend.setPrice(anySelection(), Number(random.between(1.5, 4).toFixed(2))),
    refuse: async () => backend.rejectSelection(anySelection()),
    grant: async () =>
      random.chance(0.5) ? backend.grantFreeBet({ amount: 5 }) : backend.grantWager({ availableBalance: 100 }),
    lapse: async () => void ((bonuses.freeBets = []), delete bonuses.wager),
    drop: () => bed.endLongWaits(),
    moveLine: async () => backend.replaceTotal(liveOver, random.pick([2.5, 4.5])),
    /** A bet over a stream has a slip of its own. */
    async quickBet() {
      // What is added during the stream must not raise the ordinary slip, which `play` checks
      // after this move. The tick lets the mode take effect before the add.
      const stream = useSlipStreamModeStore()
      stream.requestEnterStreamMode()
      await nextTick()
      if (random.chance(0.5)) await bed.add(prematchHome)
      stream.requestLeaveStreamMode()
    },
    async otherDevice() {
      // The standard amount set here is why `findFault` accepts stakes up to `USUAL_STAKE` after a
      // change of customer.
      backend.patchCustomerData({
        sameStakeForSingleByDefault: random.chance(0.5),
        useStandardBet: random.chance(0.5),
        standardBetAmount: USUAL_STAKE,
      })
      if (useIsLoggedIn().isLoggedIn.value) await useUserStore().loadCustomerData()
    },
    async session() {
      if (useIsLoggedIn().isLoggedIn.value) await logOut()
      else await logIn(random.chance(0.3) ? SECOND_CUSTOMER : undefined)
    },
    country: async () => useRootStore().setDefaultUICurrency(random.pick(['USD', 'JPY'])),
    oddsFormat: async () =>
      useOddsStore().setCustomerOdd(
        random.pick([CustomerConfig.IS_ODDS_TYPE_CLASSIC, CustomerConfig.IS_ODDS_TYPE_AMERICAN]),
      ),
    async restart() {
      const isGuest = !useIsLoggedIn().isLoggedIn.value
      // A guest may have logged in on another party's page.
      await bed.reload(isGuest && random.chance(0.5))
    },
  }

  /** Presses the main button once. Whatever goes out must be what was on offer, and nothing more. */
  async function press() {
    const root = useSlipRootStore()
    const placing = usePlaceBetStore()
    // It would lead to the deposits.
    const isShortOfMoney = root.mainButtonMode === BetSlipMainButtonMode.NOT_ENOUGH_BALANCE
    if (!useIsLoggedIn().isLoggedIn.value || !known || isShortOfMoney) return
    const offered = offer()
    // For this mode `offer` returns undefined, so a request sent by the same press would fail the
    // comparison below: the yes may not place the bet as well.
    const asked = root.mainButtonMode === BetSlipMainButtonMode.MUST_ACCEPT_CHANGES ? look() : undefined
    // The count so far is the index of the next request. After two requests it is 2, and reading
    // that index later gives undefined if the press sent nothing.
    const sent = backend.inputsOf('makeBatchSlip').length
    await root.handleMainButtonClick()
    await eventually(() => expect(root.isBusy).toBe(false))
    const request = backend.inputsOf('makeBatchSlip')[sent]
    if (request) {
      const { entries } = request as BatchMakeBetRequest
      const bets = entries.map(({ stake, slipEntries }) => ({ ids: slipEntries.map(idOf), stake }))
      expect(bets).toEqual(offered?.bets)
      story.push(`bet ${JSON.stringify(bets)}`)
    }
    // A yes takes what stood there, and no more.
    if (asked) expect(totalOf(look()?.bets ?? [])).toBeLessThanOrEqual(totalOf(asked.bets))
    if (placing.resultState === BetSlipResultState.SUCCESS) {
      // Keeping only the unaccepted singles is a choice just when some are left unsettled;
      // otherwise the slip is cleared or kept whole.
      const isPartial = useSlipInfoStore().isMultiSinglesMode && !!placing.slipUnsettledSingles?.length
      const { CLEAR_ALL, SAVE_ALL, SAVE_UNACCEPTED } = LeaveSlipResultChoice
      placing.setLeaveBetResultChoice(random.pick([CLEAR_ALL, isPartial ? SAVE_UNACCEPTED : SAVE_ALL]))
      placing.resetSlipResultState()
      await bed.resync()
      expectNoRise()
      // If a combination was kept, its stake now counts as untyped, and a selection that joins may
      // change it.
      isStakeTyped = false
    } else if (placing.resultState === BetSlipResultState.ERROR) {
      placing.resetResultErrorState()
      await bed.resync()
      await calmDown()
      expectNoRise()
    }
  }

  function noteKnown() {
    // With too few events for a system, `known` stays at the earlier bet, unless the slip now
    // shows a higher total; the customer has then seen that.
    const isSystemTooSmall = useSlipRootStore().mainButtonMode === BetSlipMainButtonMode.NOT_ENOUGH_EVENTS
    // It is no bet, and the slip goes back to the one before.
    if (known && isSystemTooSmall && totalOf(look()?.bets ?? []) <= totalOf(known.bets)) return
    // Taken before `known` is overwritten, as it is the last sight of the accumulator. On later
    // rounds `known` holds singles, so `combinedStake` keeps its value until the question
    // disappears.
    const [bet] = known?.bets ?? []
    if (!useSlipInfoStore().questionText.includes('cannot be combined')) combinedStake = 0
    else if (bet && bet.ids.length > 1) combinedStake = bet.stake
    known = look()
  }

  async function play() {
    // Repetition sets the weights: of eight draws on average, three go to the world, two each to
    // selections and the bet, and one to the button.
    const kind = random.pick(['selection', 'selection', 'bet', 'bet', 'world', 'world', 'world', 'press'] as const)
    const moves = { selection: selectionMoves, bet: betMoves, world: worldMoves, press: { press } }[kind]
    const [name, move] = random.pick(Object.entries<() => Promise<unknown>>({ ...moves }))
    story.push(name)
    await move()
    if (kind === 'world') await bed.resync()
    await calmDown()
    // `known` is not renewed after a move of the world. Small rises therefore cannot add up
    // unnoticed: 5 that becomes 6 and then 7 is still measured against 5.
    if (kind === 'world') expectNoRise()
    else noteKnown()
    // What a guest knows is theirs who logs in.
    if (known) known.login ||= useCustomerDataStore().login
    if (!look()) {
      known = undefined
      isStakeTyped = false
    }
    story.push(`  ${JSON.stringify(look())} ${useSlipRootStore().mainButtonMode}`)
  }

  return { play, story }
}
