/*
 * Turns a customer's standing and the entries of the catalogue into the records that the site
 * receives. Nothing here changes the standing: each function reads it and builds a fresh object.
 * The operations in subject.ts call these builders for the list of achievements, the choice of
 * looks and the avatar shown on a profile. The state of each reward comes from stateOfPrize, so
 * the rules for claiming stay in one place.
 */
import { AvatarStatus } from '@/api/enums/achievements'
import type { AchievementDetails, AvatarChoice } from '@/api/types/gamification/achievements'
import type { AvatarFields } from '@/api/types/common'
import type { World } from '@backend/core/world'
import { cutOutOf } from '@backend/promotions/pictures'
import { badgeOf } from './badges'
import { AVATARS, BACKGROUNDS, type Goal, GOALS, type Look } from './catalogue'
import { archiveTimeOf, CLAIMABLE, type Standing, stateOfPrize } from './standing'

export function toAchievement(world: World, standing: Standing, goal: Goal): AchievementDetails {
  const { id, name, category, description, target, transitionRoute, referenceLink } = goal
  const unlock = standing.unlocks.get(id)
  // The spread adds the status and, for a claimable prize with a deadline, its expirationDate. A
  // goal without prizes gives an empty list, and so hasAvailableRewards is false.
  const rewards = (goal.prizes ?? []).map((prize) => ({
    id: prize.id,
    type: prize.type,
    descriptionTitle: prize.title,
    description: prize.reward.kind === 'free-bets' ? 'For any sports bet' : 'For the slot of the week',
    ...stateOfPrize(world, standing, goal, prize),
  }))
  // Progress is rounded down and then capped: with a target of 10, a count of 9.7 shows as 9 and a
  // count of 12 as 10.
  return {
    id,
    name,
    category,
    description,
    descriptionTitle: name,
    image: badgeOf(world, goal),
    progress: {
      expected: target,
      actual: Math.min(target, Math.floor(goal.count(standing.tally, standing.unlocks.size))),
      unitKey: goal.unit,
    },
    satisfied: !!unlock,
    satisfiedAt: unlock?.at,
    viewed: !!unlock?.isViewed,
    hasAvailableRewards: rewards.some(({ status }) => status === CLAIMABLE),
    archivedAt: archiveTimeOf(standing, goal),
    rewards,
    transitionRoute,
    transitionParams: [],
    referenceLink,
  }
}

/**
 * A look without a goalId is free for everybody.
 */
export const isLocked = ({ unlocks }: Standing, { goalId }: Look) => !!goalId && !unlocks.has(goalId)

export function toChoice(world: World, standing: Standing, look: Look, activeId: number): AvatarChoice {
  const goal = GOALS.find(({ id }) => id === look.goalId)
  // This matters only for a look that is not in use, because the active one is reported as ACTIVE
  // below even if it is locked.
  const unused = isLocked(standing, look) ? AvatarStatus.LOCKED : 'AVAILABLE'
  return {
    id: look.id,
    name: look.name,
    image: look.drawing && cutOutOf(world, look.drawing, look.id),
    background: look.colour,
    achievementId: goal?.id,
    conditionTitle: goal?.name,
    condition: goal && `Unlock “${goal.name}”. ${goal.description}`,
    status: look.id === activeId ? AvatarStatus.ACTIVE : unused,
  }
}

export function toAvatar(world: World, { avatarId, backgroundId }: Standing): AvatarFields {
  // An id that is not in the catalogue gives no avatar, which counts as the default one, just like
  // an avatar without a drawing.
  const avatar = AVATARS.find(({ id }) => id === avatarId)
  return {
    name: avatar?.name,
    image: avatar?.drawing && cutOutOf(world, avatar.drawing, avatar.id),
    background: BACKGROUNDS.find(({ id }) => id === backgroundId)?.colour,
    isDefault: !avatar?.drawing,
  }
}
