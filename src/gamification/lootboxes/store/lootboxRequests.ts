import { useGraphqlClient } from '@/api/connection/apiClients'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { doOpenLootbox } from '@/api/operations/gamification/lootboxes'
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

/** Only the order of a box can be asked for, and of any other the server says that there is none. */
export async function findBox(orderId: number) {
  try {
    return (await requestOrder(orderId))?.lootboxDetails
  } catch (error) {
    if (error instanceof GqlApiBatchedSubRequestError) return undefined
    throw error
  }
}

async function openBox(lootboxId: number) {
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

/** A box that is open already gives the same prize again, so what a lost answer held is asked for once more. */
export async function requestPrize(lootboxId: number) {
  try {
    return await openBox(lootboxId)
  } catch (error) {
    if (!isAnswerLost(error)) throw error
    return openBox(lootboxId)
  }
}
