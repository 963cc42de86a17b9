/*
 * Sends the wheel's two requests and checks the shape of each answer before the store uses it. An
 * answer that does not fit becomes a failure of the request, so the store handles it in the same
 * callbacks and watchers as a failed call.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doSpin, getRound } from '@/api/operations/gamification/fortuneWheel'
import { isBoolean, isNumberFinite, isString } from '@/kernel/guards/guards'
import { listOf, optional, readRecord, recordOf } from '@/kernel/guards/readAnswer'

const number = optional(isNumberFinite)
const text = optional(isString)

const isReward = recordOf({
  rewardId: isNumberFinite,
  text,
  details: optional({ bonusAmount: number, bonusAmountPercent: number, freespinCount: number, currency: text }),
})

// One bad reward spoils the round: without it, the others would lie on the wrong wedges.
const ROUND = {
  campaignId: isNumberFinite,
  terms: text,
  spinCount: number,
  spinDeadline: number,
  nextRoundStartAt: number,
  rewards: optional(listOf(isReward)),
}

/**
 * Only the load is sent as silent; the store records its failure, and the page decides whether the
 * customer is told.
 */
export async function requestRound() {
  const answer = await getRound(useGraphqlClient(), {}, { silent: true })
  return readRecord(answer, { available: isBoolean, round: optional(ROUND) })
}

/** Gives the id of the won reward. */
export async function requestSpin(campaignId: number): Promise<number> {
  const answer = await doSpin(useGraphqlClient(), { options: { campaignId } })
  return readRecord(answer, { reward: recordOf({ rewardId: (id) => isNumberFinite(id) && id !== 0 }) }).reward.rewardId
}
