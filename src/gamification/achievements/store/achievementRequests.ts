/*
 * Sends the achievement operations through the GraphQL client and reads most answers against the
 * shapes below before handing them on. A public id asks for that person's records, and its absence
 * for the customer's own. `null` is kept as an answer where it means that nothing was found.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import {
  doAchievementMarkAsViewed,
  doAchievementModifyAvatar,
  doAchievementReward,
  getAchievement,
  getAchievements,
  getAchievementsAvailability,
  getAchievementsAvatarsAndBackgrounds,
  getAchievementsProfile,
} from '@/api/operations/gamification/achievements'
import type {
  AchievementDetails,
  AchievementsProfile,
  AvatarsAndBackgrounds,
} from '@/api/types/gamification/achievements'
import { isBoolean, isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, optional, readList, readNullableList, readRecord } from '@/kernel/guards/readAnswer'

const IMAGE = optional({ src: isString })
const TEXT = optional(isString)
const NUMBER = optional(isNumber)

/**
 * Only `id` and `name` are required. Lists and single achievements share this shape, so a change
 * here affects both.
 */
const ACHIEVEMENT = {
  id: isNumber,
  name: isString,
  description: TEXT,
  image: IMAGE,
  progress: optional({ expected: NUMBER, actual: NUMBER }),
  satisfiedAt: NUMBER,
  archivedAt: NUMBER,
}
const REWARD = { description: TEXT, descriptionTitle: TEXT, background: TEXT, image: IMAGE, expirationDate: NUMBER }
const CHOICE = { name: TEXT, image: IMAGE, background: TEXT, condition: TEXT }
const PROFILE = {
  unlocked: NUMBER,
  totalAchievements: NUMBER,
  biggestWin: NUMBER,
  totalWinnings: NUMBER,
  currency: TEXT,
  nickname: TEXT,
  sharingUrl: TEXT,
  avatar: optional({ image: IMAGE, background: TEXT }),
}

/**
 * An empty string counts as no id, which is how the showcase asks for the customer's own profile.
 */
const ownerOf = (publicId?: string) => (publicId ? { publicId } : {})

/**
 * Rewards and transition params are lists inside the record, which `ACHIEVEMENT` does not cover,
 * so they are read on their own.
 */
function readAchievement(answer: AchievementDetails | null | undefined): AchievementDetails {
  const achievement = readRecord(answer, ACHIEVEMENT)
  return {
    ...achievement,
    rewards: readNullableList(achievement.rewards, REWARD),
    transitionParams: keepReadable(achievement.transitionParams, { key: isString, value: isString }),
  }
}

export async function getAchievementsAvailabilityRequest() {
  return readRecord(await getAchievementsAvailability(useGraphqlClient(), { options: {} }), {
    available: optional(isBoolean),
  })
}

/** `null` when nobody has that public id. */
export async function getAchievementsProfileRequest(publicId?: string): Promise<AchievementsProfile | null> {
  const answer = await getAchievementsProfile(useGraphqlClient(), { options: ownerOf(publicId) })
  // `null` means an unknown person only when a public id was asked for. For the customer's own
  // profile it goes on to `readRecord` like any other answer.
  return publicId && answer === null ? null : readRecord(answer, PROFILE)
}

export async function getAchievementsRequest(publicId?: string) {
  // The outer record is read without a shape, because its two lists are read one by one below.
  const answer = readRecord(await getAchievements(useGraphqlClient(), { options: ownerOf(publicId) }))
  return {
    items: readList(answer.items, ACHIEVEMENT),
    categories: readList(answer.categories, { key: isString, name: isString }),
  }
}

/** `null` when there is no such achievement. */
export async function getAchievementRequest(id: number, publicId?: string): Promise<AchievementDetails | null> {
  // The id may stem from the address: `abc` becomes `NaN`, and neither that nor 1.5 nor a number
  // past the safe integers is worth a request. The caller gets the same `null` as for an
  // achievement that does not exist.
  if (!Number.isSafeInteger(id)) return null
  const answer = await getAchievement(useGraphqlClient(), { options: { id, ...ownerOf(publicId) } })
  return answer === null ? null : readAchievement(answer)
}

export async function getAvatarsAndBackgroundsRequest(): Promise<AvatarsAndBackgrounds> {
  const { avatars, backgrounds } = readRecord(await getAchievementsAvatarsAndBackgrounds(useGraphqlClient()))
  return { avatars: readList(avatars, CHOICE), backgrounds: readList(backgrounds, CHOICE) }
}

/**
 * Takes the id of a reward but answers with the whole achievement, whose rewards then show the new
 * status.
 */
export async function doAchievementRewardRequest(rewardId: number): Promise<AchievementDetails> {
  return readAchievement(await doAchievementReward(useGraphqlClient(), { options: { id: rewardId } }))
}

export function doAchievementMarkAsViewedRequest(id: number) {
  // The answer is passed on unread, unlike those above.
  return doAchievementMarkAsViewed(useGraphqlClient(), { options: { id } }, { silent: true })
}

export async function setAvatarsAndBackgroundsRequest(
  avatarId: number,
  backgroundId: number,
  travel?: RequestOptions,
): Promise<void> {
  // The answer is dropped, so success shows only in the promise resolving; a failure still rejects
  // it.
  await doAchievementModifyAvatar(useGraphqlClient(), { options: { avatarId, backgroundId } }, travel)
}
