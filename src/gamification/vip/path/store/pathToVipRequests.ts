/*
 * Asks the API for the customer's level, for access to the loyalty programme and for its
 * campaigns. The level and campaign answers pass through field readers, so the caller gets them in
 * a checked shape; the access answer is reduced to its one flag. The client is looked up anew at
 * each call.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getCustomerLevelV2 } from '@/api/operations/gamification/levels'
import { getLoyaltyProgramAccess, getLoyaltyProgramCampaigns } from '@/api/operations/promotions/lists'
import type { CustomerLevelV2Result } from '@/api/types/gamification/pathToVip'
import { isId, isNumberFinite, isString } from '@/kernel/guards/guards'
import { optional, readNullableList, readRecord, recordOf } from '@/kernel/guards/readAnswer'

const number = optional(isNumberFinite)
const text = optional(isString)

/**
 * Shared by levels and level groups, whose lists add fields of their own. `id` is the one field
 * here that is not optional.
 */
const RUNG = {
  id: isId,
  requiredPoints: number,
  viewSettings: optional({ name: text, darkBackground: text, lightBackground: text }),
}

/** With an `id` of its own, it gets no answer that was asked for earlier. */
export async function getCustomerLevelV2Request(silent = false, id?: string): Promise<CustomerLevelV2Result> {
  const answer = readRecord(await getCustomerLevelV2(useGraphqlClient(), {}, { silent, id }), {
    currentLevelId: optional(isId),
    currentLevelGroupId: optional(isId),
    nextLevelId: optional(isId),
    currentPoints: number,
    pointsUntilNextLevel: number,
  })
  // The lists come after the spread, so the checked ones replace those in `answer`.
  return {
    ...answer,
    levelGroups: readNullableList(answer.levelGroups, {
      ...RUNG,
      currentRankPosition: number,
      maxRankPosition: number,
    }),
    levelSettings: readNullableList(answer.levelSettings, { ...RUNG, groupId: optional(isId) }),
  }
}

export async function getLoyaltyProgramAccessRequest() {
  // A null flag and a missing answer both come out as undefined.
  return (await getLoyaltyProgramAccess(useGraphqlClient()))?.programEnabled ?? undefined
}

export async function getLoyaltyProgramCampaignsRequest() {
  const answer = await getLoyaltyProgramCampaigns(useGraphqlClient(), { options: {} }, { silent: true })
  const promotion = recordOf({ name: text, shortDescription: text, categoryId: text, actionUrl: text })
  return readNullableList(answer?.campaigns, { promotion, levelName: text })
}
