/*
 * Sends four referral queries and hands each answer to readRecord together with a shape that names
 * the expected fields. The shapes are built from small shared pieces, so a change to one piece
 * reaches every answer that includes it. sortByRegistrationDate sends nothing: the store runs it
 * over the details, and it is there that the list of friends gets its shape.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { RequestHeader } from '@/api/enums/requestHeader'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getAvailability, getDetails, getReferral, getRewards } from '@/api/operations/gamification/referral'
import type { ReferralCodeRewards, ReferralProgramDetails, ReferralRecord } from '@/api/types/gamification/referral'
import { isNumber, isString } from '@/kernel/guards/guards'
import { listOf, optional, readList, readRecord } from '@/kernel/guards/readAnswer'

/**
 * For the two queries that the store sends at login. The details query is silent too but sets no
 * low priority, and the rewards query takes neither option.
 */
const IN_BACKGROUND = { silent: true, priority: RequestOptionsPriority.LOW }

const FIGURE = optional(isNumber)
const TEXT = optional(isString)
const REWARD = { count: FIGURE, nominalValue: FIGURE, amount: FIGURE }
const REWARDS = optional(listOf(REWARD))
const TIERS = optional(
  listOf({ depositAmount: FIGURE, rewardAmount: optional({ playerReward: REWARDS, referralReward: REWARDS }) }),
)
const REQUIREMENTS = optional(
  listOf({ type: TEXT, requiredValue: FIGURE, currentValue: FIGURE, nominalValue: FIGURE, currency: TEXT }),
)
/**
 * Spread into both the customer's own invitation and FRIEND, so a field added here is read for
 * both.
 */
const PARTICIPATION = {
  status: TEXT,
  requirements: REQUIREMENTS,
  referralReward: optional(REWARD),
  playerReward: optional(REWARD),
}
const FRIEND = {
  ...PARTICIPATION,
  firstName: TEXT,
  lastName: TEXT,
  registrationDate: FIGURE,
  playerRewardOptions: REWARDS,
}

/** A customer whom nobody invited has an empty record. */
export async function getReferralData(): Promise<ReferralRecord> {
  const answer = await getReferral(useGraphqlClient(), { options: {} }, IN_BACKGROUND)
  return readRecord(answer ?? {}, {
    rewards: TIERS,
    referralDetails: optional({ ...PARTICIPATION, triggerExpirationDate: FIGURE }),
  })
}

export async function getAvailabilityData() {
  return readRecord(await getAvailability(useGraphqlClient(), { options: {} }, IN_BACKGROUND), {
    referralCount: FIGURE,
  })
}

export async function getDetailsData(): Promise<ReferralProgramDetails> {
  const answer = await getDetails(useGraphqlClient(), { options: {} }, { silent: true })
  // The friends are not named in this shape; sortByRegistrationDate reads them with FRIEND.
  return readRecord(answer ?? {}, {
    playerRequirements: REQUIREMENTS,
    rewardOptions: optional({ freespinValue: FIGURE, freebetValue: FIGURE, rewards: TIERS }),
    totalRewardAmount: FIGURE,
    referralUrl: TEXT,
  })
}

/** The code also travels as a header, so it must be printable ASCII. */
export async function getRewardsData(referralCode: string): Promise<ReferralCodeRewards> {
  const headers = { [RequestHeader.X_REFTAG]: referralCode }
  const answer = await getRewards(useGraphqlClient(), { options: { referralCode } }, { headers })
  return readRecord(answer ?? {}, { currency: TEXT, rewards: TIERS, referralRequirements: REQUIREMENTS })
}

/** A copy with the newest friend first. */
export function sortByRegistrationDate(details: ReferralProgramDetails): ReferralProgramDetails {
  if (!details.referrals) return details
  // A friend without a date counts as 0 and goes behind the dated ones: dates 300, none and 500
  // come out as 500, 300, none.
  const referrals = readList(details.referrals, FRIEND).sort(
    (a, b) => (b.registrationDate ?? 0) - (a.registrationDate ?? 0),
  )
  return { ...details, referrals }
}
