/*
 * Runs the wheel of the fourteen-day promotion. getRounds tells the client whether a round is open
 * and hands out a key, and doCalculateRound checks the client's answer to that key, picks a sector
 * and books the prize. A prize is paid at once if the player has a deposit, or else withheld until
 * depositPaid releases it. The state of each player and the start of the campaign are shared by
 * the operations, the deposit event and the controls, and everything about days is derived from
 * that start.
 */
import { randomInt } from 'node:crypto'
import CRC32 from 'crc-32'
import { BonusGameRewardType, CampaignState } from '@/api/enums/bonusGames'
import type { BonusGameRewardDetails } from '@/api/types/gamification/fortuneWheels'
import { DAY_MS } from '@/kernel/time/durations'
import { type Customer, customerNamed, requireCustomer } from '@backend/accounts/customers'
import { grantBonus } from '@backend/bonuses/lifeCycle'
import { changePoints } from '@backend/bonuses/loyalty/points'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { assertAllowed } from '@backend/core/checks'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import { defineState, type World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { dayAt } from '@backend/promotions/calendar'
import { BASE_POINTS, type Prize, PRIZES, usePlayer, WHEEL_PROMO } from './campaign'
import { sectorPictureOf, sectorPictureRoutes } from './pictures'

/**
 * Client and server both append this to the round's key before hashing; the client receives it
 * through startupSettings.
 */
const KEY_SUFFIX = 'local'
const FIRST_REWARD_ID = 71
/**
 * From -2 to 12 makes 14 days, with the end day itself left out.
 */
const DAYS = WHEEL_PROMO.days[1] - WHEEL_PROMO.days[0]

/**
 * Kept as state, not as a constant, so that endCampaignWheelDay can shift the whole campaign. To
 * let day 3 end in a second, it sets the start to now plus one second minus three days.
 */
const useCampaign = defineState((world) => ({ start: dayAt(world, WHEEL_PROMO.days[0]) }))
/**
 * Days count from 1: day 1 begins at the start itself, and startOfDay of DAYS + 1 is the moment at
 * which the campaign ends.
 */
const startOfDay = (world: World, day: number) => useCampaign(world).start + (day - 1) * DAY_MS
/**
 * Two and a half days after the start, floor(2.5) + 1 gives day 3. Before the start the result is
 * 0 or less, which isRunning rejects.
 */
const todayOf = (world: World) => Math.floor((world.now() - useCampaign(world).start) / DAY_MS) + 1
const isRunning = (world: World) => todayOf(world) >= 1 && todayOf(world) <= DAYS

/** Each play has a key of its own, so a repeated request wins nothing. */
const keyOf = (world: World, customer: Customer) => `${todayOf(world)}-${usePlayer(customer).playCount}`

/**
 * The daily round is open as long as the last play was not today, and one left over from yesterday
 * is lost. Additional rounds carry over to later days until the campaign ends.
 */
function canPlay(world: World, customer: Customer): boolean {
  const { played, additionalRounds } = usePlayer(customer)
  return isRunning(world) && (played?.day !== todayOf(world) || additionalRounds > 0)
}

function requirePlayer(call: Call, campaignId: number): Customer {
  const customer = requireCustomer(call)
  if (campaignId !== WHEEL_PROMO.id) throw new OperationError('CAMPAIGN_NOT_FOUND', 'There is no such campaign.')
  return customer
}

/**
 * Each type of prize fills its own field. Free spins are tied to one slot game, while bonuses and
 * free bets share the last return, with the amount in the customer's currency.
 */
function detailsOf(customer: Customer, sector: number): BonusGameRewardDetails {
  const { type: rewardType, quantity } = itemAt(PRIZES, sector)
  if (rewardType === BonusGameRewardType.MULTIPLIER) return { rewardType, bonusPointMultiplier: quantity }
  if (rewardType === BonusGameRewardType.FREESPIN) {
    return { rewardType, freespinCount: quantity, game: { id: GAMES.slot.id, name: GAMES.slot.name } }
  }
  return { rewardType, bonusAmount: quantity, customerCurrency: customer.wallet.currency }
}

function pay(world: World, customer: Customer, { reward, quantity }: Prize): void {
  // A multiplier has no reward and becomes points instead: a quantity of 5 pays 5 * 100 = 500.
  if (reward) grantBonus(world, customer, { name: WHEEL_PROMO.name, reward })
  else changePoints(world, customer, quantity * BASE_POINTS)
}

function grantRound(world: World, customer: Customer): void {
  const player = usePlayer(customer)
  player.additionalRounds += 1
  // The round's end is that of the campaign, since an additional round does not lapse at midnight.
  // The count has been raised by now, so after 2 plays the first additional round gets the id '3'.
  publish(world, customer, 'onBonusGameRoundEvent', {
    id: String(player.playCount + player.additionalRounds),
    startDate: world.now(),
    endDate: startOfDay(world, DAYS + 1),
    additional: true,
  })
}

/** The wheel of a promotion: one round a day, and another for each deposit. */
export const campaignWheel = defineSubject({
  name: 'campaignWheel',

  operations: {
    getActiveOrAvailableCampaigns(_input, call) {
      const { id: campaignId, actionUrl, categoryId, type } = WHEEL_PROMO
      const state = usePlayer(requireCustomer(call)).playCount > 0 ? CampaignState.ACTIVE : CampaignState.AVAILABLE
      const campaign = { campaignId, actionUrl, categoryId, type, state, showNotification: false }
      // Outside the fourteen days the list is empty, whatever the player has done.
      return { campaigns: isRunning(call) ? [campaign] : [] }
    },

    getRounds({ campaignId }, call) {
      const customer = requirePlayer(call, campaignId)
      const { played, hasDeposit, playCount } = usePlayer(customer)
      const today = todayOf(call)
      const isOpen = canPlay(call, customer)
      // Once today's rounds are used up, the next one is tomorrow's. On day 14 that makes 15,
      // which lies beyond DAYS, so the start date below becomes null. The last result is shown
      // only while no round is open.
      const nextDay = isOpen ? today : today + 1
      return {
        key: keyOf(call, customer),
        round: {
          roundId: playCount + 1,
          active: isRunning(call),
          campaignStartDate: startOfDay(call, 1),
          campaignEndDate: startOfDay(call, DAYS + 1),
          actualRoundStartDate: nextDay <= DAYS ? startOfDay(call, nextDay) : null,
          actualRoundNumber: nextDay,
          dayNumber: today,
          roundsCount: DAYS,
          deposit: hasDeposit,
          canPurchaseAdditionalRound: isRunning(call),
          rewards: PRIZES.map(({ type }, order) => ({
            rewardId: FIRST_REWARD_ID + order,
            order,
            type,
            imageData: sectorPictureOf(call, order),
          })),
          calculatedResult: played && !isOpen ? { details: detailsOf(customer, played.sector) } : null,
        },
      }
    },

    doCalculateRound({ campaignId, key }, call) {
      const customer = requirePlayer(call, campaignId)
      const player = usePlayer(customer)
      // Everything that can refuse the spin comes before the first change to the player, so a
      // refused request costs no round.
      if (!canPlay(call, customer)) throw new OperationError('ROUND_NOT_FOUND', 'You have no spin left today.')
      assertAllowed(call, 'offer', { customer })
      // CRC32.str returns a signed number, and >>> 0 makes it unsigned so that the hex text has no
      // minus sign. On day 3 after 2 plays the key is '3-2'; the next play or the next day changes
      // it, and an answer to the old key is refused.
      if (key !== (CRC32.str(keyOf(call, customer) + KEY_SUFFIX) >>> 0).toString(16)) {
        throw new OperationError('INVALID_ROUND_KEY', 'This round has passed. Please spin again.')
      }

      // The daily round goes first, and only a second play on the same day uses up an additional
      // one. This must run before played is set to today, or the daily round would cost an
      // additional round too. canPlay has made sure that one is left.
      if (player.played?.day === todayOf(call)) player.additionalRounds -= 1
      // Sectors set by the control are used up in order before chance decides among 0 to 7. The ??
      // operator keeps a chosen sector 0, which || would discard.
      const sector = player.chosen.shift() ?? randomInt(PRIZES.length)
      player.played = { day: todayOf(call), sector }
      player.playCount += 1
      if (player.hasDeposit) pay(call, customer, itemAt(PRIZES, sector))
      else player.withheld.push(itemAt(PRIZES, sector))
      // The rewardId matches the list in getRounds: sector 3 is 71 + 3 = 74 in both.
      return {
        roundId: player.playCount,
        calculatedAt: call.now(),
        rewardId: FIRST_REWARD_ID + sector,
        details: detailsOf(customer, sector),
      }
    },
  },

  on: {
    depositPaid(world, { customer }) {
      const player = usePlayer(customer)
      player.hasDeposit = true
      // splice(0) empties the list as it hands the prizes over, so the next deposit does not pay
      // them again. They are paid even after the campaign has ended, whereas a new round needs it
      // to be running.
      for (const prize of player.withheld.splice(0)) pay(world, customer, prize)
      if (isRunning(world)) grantRound(world, customer)
    },
  },

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** The sectors, from 0, on which the next spins end. */
    chooseCampaignWheelRewards: (world, sectors: number[], username?: string) =>
      void (usePlayer(customerNamed(world, username)).chosen = [...sectors]),
    grantCampaignWheelRound: (world, username?: string) => grantRound(world, customerNamed(world, username)),
    // Only switches the flag: prizes already withheld stay so until a depositPaid event arrives.
    setCampaignWheelDeposit: (world, hasDeposit: boolean, username?: string) =>
      void (usePlayer(customerNamed(world, username)).hasDeposit = hasDeposit),
    /** Moves the campaign so that a day, of 14, ends in so many milliseconds. Today is day 3. */
    endCampaignWheelDay: (world, day: number, delay: number = 0) =>
      void (useCampaign(world).start = world.now() + delay - day * DAY_MS),
  },

  routes: sectorPictureRoutes,
  startupSettings: () => ({ MIRK_WHEEL_KEY_SUFFIX: KEY_SUFFIX }),
  siteConfig: { webSockets: { isWheelNotificationEnabled: true } },
})
