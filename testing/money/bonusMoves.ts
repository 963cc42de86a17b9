/*
 * Prepares the moves of the bonus side for a test that plays them against a faulty server. Calling
 * one of the returned functions first brings server and stores to a state where the move is
 * possible, and only then gives the move itself: the operation it sends, the change that is due,
 * and a `carryOut` that presses and gives what the customer was shown, or nothing. Purchases and
 * box openings are linked by a shared list of order ids.
 */
import { expect } from 'vitest'
import { ref } from 'vue'
import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import { useBonusGrab } from '@/bonuses/balance/useBonusGrab'
import { useEncashBonus } from '@/bonuses/loyalty/exchange/useEncashBonus'
import { useLoyaltyShopStore } from '@/bonuses/loyalty/shop/useLoyaltyShopStore'
import { useBonusCollection } from '@/bonuses/my-bonuses/page/useBonusCollection'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { LootboxesRouteStep } from '@/gamification/lootboxes/store/LootboxesRouteStep'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { SHOP_OFFERS } from '@backend/bonuses/loyalty/shop'
import type { Random } from '@backend/line/random'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { type MoneyMove, MOST_PRESSES, plainTap } from './MoneyMove'

const OFFERS = [SHOP_OFFERS.freeSpins, SHOP_OFFERS.freeBet, SHOP_OFFERS.lootbox]
/**
 * `carryOut` of a box reports `due` as the shown change, so each pair has to match what the server
 * credits for that prize.
 */
const PRIZES = [
  { type: 'LOYALTY_POINTS', due: { points: 1500 } },
  { type: 'FREEBET', due: { bonuses: 1 } },
  { type: 'EMPTY', due: {} },
]

/** Bonuses that move to the balance, and what points buy. */
export function useBonusMoves(backend: Backend, random: Random) {
  const bonuses = useBonusStore()
  const profileBonuses = useProfileBonusesStore()
  const shop = useLoyaltyShopStore()
  const lootboxes = useLootboxesStore()
  // Written by the callback of `grab`, which is the only way the amount shown gets out of the
  // composable.
  let grabbed = 0
  const { grab } = mountKeptAlive(() => useBonusGrab((_text, amount) => (grabbed = amount))).result
  const collection = mountKeptAlive(() => useBonusCollection(ref(), () => {})).result
  const { encash } = mountKeptAlive(useEncashBonus).result
  // Orders paid for but not yet opened: `order` adds at the end, `openBox` takes from the front.
  const boughtBoxes: number[] = []

  /** A wagered bonus: the one that is still there after a failure, or a new one. */
  function prepareWageredBonus(isSport: boolean) {
    const side = isSport ? BonusCampaignType.SPORT : BonusCampaignType.EGS
    const name = `Wagered ${side}`
    // Asks the server again on each call, so the last call also finds a bonus that was granted
    // just above it.
    const find = () => backend.bonusesOf().find(({ campaignName }) => campaignName === name)
    if (!find()) {
      const amount = Math.round(random.between(5, 50))
      backend.grantBonus(name, { kind: isSport ? 'sport-money' : 'casino-money', amount })
      backend.patchBonus(name, { step: BonusStep.TRANSFER, progressPercent: 100 })
    }
    return find()
  }

  async function order(offer = random.pick(OFFERS)): Promise<MoneyMove> {
    // The app finds an order whose answer was lost by its price.
    await shop.fetchCustomerOffers()
    const change = { points: -offer.price, bonuses: 'reward' in offer ? 1 : 0 }
    return {
      operation: 'doRegisterCustomerOrder',
      due: () => change,
      async carryOut(tap) {
        // A double tap can give two answers, and failed presses give none, so the first usable
        // answer counts.
        const result = (await tap(() => shop.doCustomerOrder({ orderId: offer.id }))).find((answer) => answer)
        // An order that ended without an answer is not remembered here, even if the server carried
        // it out.
        if (result && offer === SHOP_OFFERS.lootbox) boughtBoxes.push(result.orderId)
        return result && change
      },
    }
  }

  return {
    order: () => order(),

    async collectBonus(): Promise<MoneyMove> {
      const isSport = random.chance(0.5)
      const bonus = prepareWageredBonus(isSport)
      const findListed = () =>
        [...profileBonuses.sportBonuses, ...profileBonuses.egsBonuses].find(({ bonusId }) => bonusId === bonus?.bonusId)
      // A refresh that is still on its way answers for a new one as well, and knows nothing of the bonus yet.
      await eventually(async () => {
        await Promise.all([bonuses.fetchBonusWagers(), profileBonuses.fetchBonuses()])
        expect(findListed()).toBeDefined()
      })
      // Fixed before any press, so that `due` still knows the amount once the bonus has left the
      // server's list.
      const amount = bonus?.transferAmount ?? 0
      const move = {
        operation: isSport ? 'doWithdrawSportBonus' : 'withdrawBonusCBC',
        due: () => ({ money: amount, bonuses: -1 }),
      }
      // The same collection can be reached in two ways: directly through `grab`, or through the
      // modal of the bonus page.
      if (random.chance(0.5)) {
        return {
          ...move,
          async carryOut(tap) {
            // Otherwise the amount of an earlier grab would pass for an answer to this one.
            grabbed = 0
            await tap(() => grab({ isSbc: isSport, amount }))
            return grabbed ? { money: grabbed, bonuses: -1 } : undefined
          },
        }
      }
      const shown = findListed()
      if (!shown) throw new Error('The page does not list the bonus')
      return {
        ...move,
        async carryOut(tap) {
          await tap(() => collection.showCollectModal({ bonus: shown, balance: amount }))
          const told = collection.withdrawnAmount.value
          collection.handleCloseSuccessModal()
          return told ? { money: told, bonuses: -1 } : undefined
        },
      }
    },

    async exchangePoints(): Promise<MoneyMove> {
      const points = Math.round(random.between(1000, 3000))
      // `oneCoin` has to be loaded before the change is worked out: at a rate of 0.01, 2000 points
      // would give 20 in money.
      await bonuses.fetchEncashBonusData()
      const change = { points: -points, money: points * bonuses.oneCoin }
      return {
        operation: 'doEncashBonus',
        due: () => change,
        carryOut: async (tap) =>
          (await tap(() => encash(points))).some((outcome) => outcome?.status === 'done') ? change : undefined,
      }
    },

    /** The server knows an opened box, so the customer presses on until the prize shows. */
    async openBox(): Promise<MoneyMove> {
      // With no box in stock one is bought during preparation, with a plain tap, so this purchase
      // stays out of the move's own change.
      if (boughtBoxes.length === 0) await (await order(SHOP_OFFERS.lootbox)).carryOut(plainTap)
      expect(boughtBoxes).not.toEqual([])
      const orderId = boughtBoxes.shift()
      const { type, due } = random.pick(PRIZES)
      backend.chooseLootboxPrizes([type])
      return {
        operation: 'doOpenLootbox',
        isRepeatable: true,
        due: () => due,
        async carryOut(tap) {
          // A press may fail without an answer, so the loop watches the step and not the result of
          // `tap`. The limit turns a prize that never shows into a failed test instead of an
          // endless loop.
          for (let presses = 0; lootboxes.step !== LootboxesRouteStep.PRIZE; presses += 1) {
            expect(presses).toBeLessThan(MOST_PRESSES)
            await tap(() => lootboxes.openLootbox(String(orderId)))
            await eventually(() => expect(lootboxes.isOpening).toBe(false))
          }
          // A step left at the prize would end the loop of the next box before its first press.
          lootboxes.leave()
          return due
        },
      }
    },
  }
}
