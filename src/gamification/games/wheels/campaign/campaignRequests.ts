/*
 * Sends the wheel's three requests, for campaigns, rounds and the calculation of a round, and
 * passes their answers through shape checks before callers see them. The client is obtained inside
 * each function, so importing the module does not need one.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiBatchedSubRequestError, GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { doCalculateRound, getRounds } from '@/api/operations/gamification/rounds'
import { getActiveOrAvailableCampaigns } from '@/api/operations/promotions/lists'
import { isBoolean, isNumberFinite, isString } from '@/kernel/guards/guards'
import { listOf, optional, readNullableList, readRecord, recordOf } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'

/**
 * Shared by both shapes below: the field may be missing, but if present it must be a finite
 * number.
 */
const number = optional(isNumberFinite)

const DETAILS = {
  rewardType: isString,
  freespinCount: number,
  bonusAmount: number,
  bonusPointMultiplier: number,
  customerCurrency: optional(isString),
  game: optional({ name: optional(isString) }),
}

/**
 * calculatedResult and its details may both be absent, so a round without a result still fits.
 */
const ROUND = {
  active: isBoolean,
  dayNumber: number,
  roundsCount: number,
  actualRoundStartDate: number,
  rewards: optional(listOf({ rewardId: isNumberFinite, imageData: optional({ src: optional(isString) }) })),
  calculatedResult: optional({ details: optional(DETAILS) }),
}

/** Only what the server has refused is worth a line in the log. */
export function logFailure(request: string, error: unknown): undefined {
  // An expired session is a kind of refused sub-request, so it has to be excluded by name. Other
  // errors, such as a lost connection, pass without a log line.
  if (error instanceof GqlApiBatchedSubRequestError && !(error instanceof GqlApiSessionExpiredError)) {
    logger.error(`Something goes wrong with ${request}`, error)
  }
}

export async function requestCampaigns() {
  const options = { silent: true, priority: RequestOptionsPriority.LOW }
  const answer = await getActiveOrAvailableCampaigns(useGraphqlClient(), {}, options)
  return readNullableList(answer?.campaigns, { campaignId: isNumberFinite })
}

export async function requestRounds(campaignId: number) {
  const answer = await getRounds(useGraphqlClient(), { options: { campaignId } }, { silent: true })
  return readRecord(answer, { key: isString, round: recordOf(ROUND) })
}

export async function requestCalculation(campaignId: number, key: string) {
  const answer = await doCalculateRound(useGraphqlClient(), { options: { campaignId, key } })
  // A rewardId of 0 does not fit the shape, and the details are required here, unlike in a round.
  return readRecord(answer, { rewardId: (id) => isNumberFinite(id) && id !== 0, details: recordOf(DETAILS) })
}
