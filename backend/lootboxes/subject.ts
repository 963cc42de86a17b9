import { randomInt } from 'node:crypto'
import { type RewardType, ShopOrderStatus } from '@/api/enums/loyalty'
import { SECOND_MS } from '@/kernel/time/durations'
import { type Customer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { changePoints } from '@backend/bonuses/loyalty/points'
import { SHOP_OFFERS, useShop } from '@backend/bonuses/loyalty/shop'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import { defineState, type World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { lootboxPictureRoutes } from './pictures'
import { creditPrize, describePrize, PRIZE_TYPES } from './prizes'

interface Lootbox {
  orderId: number
  type: string
  /** Given when the order is carried out. */
  lootboxId?: number
  isCancelled?: boolean
  /** Given when the box is opened. */
  prize?: RewardType
}

const useLootboxIds = defineState(() => ({ last: 800_000 }))

const usePlayer = defineCustomerState(() => ({
  boxes: [] as Lootbox[],
  chosenPrizes: [] as RewardType[],
  /** How often the client asks in vain before an order is carried out. */
  waits: 1,
  isCancelling: false,
}))

function notFound(): never {
  throw new OperationError('LOOTBOX_NOT_FOUND', 'There is no such box.')
}

function findBox(customer: Customer, orderId: number): Lootbox {
  const { boxes } = usePlayer(customer)
  const known = boxes.find((box) => box.orderId === orderId)
  if (known) return known
  const order = useShop(customer).orders.find((each) => each.orderId === orderId)
  if (!order?.lootboxType) return notFound()
  const box = { orderId, type: order.lootboxType }
  boxes.push(box)
  return box
}

/** An order moves on each time that it is asked for. */
function carryOut(world: World, customer: Customer, box: Lootbox): void {
  const player = usePlayer(customer)
  if (box.lootboxId || box.isCancelled) return
  if (player.isCancelling) {
    box.isCancelled = true
    changePoints(world, customer, SHOP_OFFERS.lootbox.price)
  } else if (player.waits > 0) player.waits -= 1
  else {
    box.lootboxId = useLootboxIds(world).last += 1
    player.waits = 1
  }
}

/** The boxes that the loyalty shop sells. */
export const lootboxes = defineSubject({
  name: 'lootboxes',

  operations: {
    getCustomerOrder({ orderId }, call) {
      const customer = requireCustomer(call)
      const box = findBox(customer, orderId)
      carryOut(call, customer, box)
      // As text, as ids may come, although the box is asked for by its number.
      const lootboxDetails = { customerLootboxId: box.lootboxId?.toString(), type: box.type }
      return { orderId, order: { status: box.isCancelled ? ShopOrderStatus.CANCELLED : 'REGISTERED', lootboxDetails } }
    },

    doOpenLootbox({ lootboxId }, call) {
      const customer = requireCustomer(call)
      const { boxes, chosenPrizes } = usePlayer(customer)
      const box = boxes.find((each) => each.lootboxId === lootboxId) ?? notFound()
      if (!box.prize) {
        box.prize = chosenPrizes.shift() ?? itemAt(PRIZE_TYPES, randomInt(PRIZE_TYPES.length))
        creditPrize(call, customer, box.prize)
      }
      return {
        lootboxId,
        lootboxType: box.type,
        rewardType: box.prize,
        rewardDetails: describePrize(customer, box.prize),
      }
    },
  },

  routes: lootboxPictureRoutes,

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** The prizes of the next boxes, be it of a type that the client does not know. */
    chooseLootboxPrizes: (world, types: string[], username?: string) =>
      void (usePlayer(customerNamed(world, username)).chosenPrizes = types as RewardType[]),
    /** The next order is asked for so many times in vain: once, unless told otherwise. */
    delayLootbox: (world, waits: number, username?: string) =>
      void (usePlayer(customerNamed(world, username)).waits = waits),
    /** Orders that have no box yet are cancelled when they are next asked for, and the points come back. */
    cancelLootboxes: (world, isCancelling: boolean = true, username?: string) =>
      void (usePlayer(customerNamed(world, username)).isCancelling = isCancelling),
    /** A box that was bought earlier and is still closed. */
    addLootbox(world, orderId: number, username?: string) {
      const lootboxId = (useLootboxIds(world).last += 1)
      usePlayer(customerNamed(world, username)).boxes.push({ orderId, lootboxId, type: 'SILVER' })
    },
  },

  siteConfig: {
    bonusGames: {
      lootboxesEnabled: true,
      lootboxesOpeningAnimationDurationMs: 4 * SECOND_MS,
      openingAnimationSkipThresholdMs: SECOND_MS,
      retryDelay: SECOND_MS,
    },
  },
})
