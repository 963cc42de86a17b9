import { useGraphqlClient } from '@/api/connection/apiClients'
import { doOpenLootbox } from '@/api/operations/bonus-game/lootboxes'
import { getCustomerOrder } from '@/api/operations/bonuses/zeraDuro'
import { isId, isNumberFinite, isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'

const number = optional(isNumberFinite)
const text = optional(isString)

export async function requestOrder(orderId: number) {
  const answer = await getCustomerOrder(useGraphqlClient(), { options: { orderId } })
  return readRecord(answer, {
    order: optional({ status: text, lootboxDetails: optional({ customerLootboxId: optional(isId) }) }),
  }).order
}

export async function requestPrize(lootboxId: number) {
  return readRecord(await doOpenLootbox(useGraphqlClient(), { options: { lootboxId } }), {
    lootboxType: text,
    rewardType: isString,
    rewardDetails: optional({
      pointsNumber: number,
      currency: text,
      bonusAmount: number,
      bonusAmountPercent: number,
      freespinValue: number,
      freespinCount: number,
    }),
  })
}
