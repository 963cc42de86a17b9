/*
 * Describes the path to VIP for the client: the casino's loyalty levels, the groups that bundle
 * them, and how far a customer has come in each. describeLadder builds the whole answer from the
 * current level, while benefitsOf, groupOf and backgroundsOf also serve the notification of a new
 * level. Levels and groups refer to each other by id, and GROUPS alone decides which level belongs
 * where.
 */
import { BenefitType } from '@/api/enums/loyalty'
import type { CustomerLevelV2Result, VipBackgrounds, VipBenefit, VipLevel } from '@/api/types/gamification/pathToVip'
import { CASHBACK } from '@backend/bonuses/cashback'
import { LOYALTY_LEVELS, type LoyaltyLevel, rewardsOf } from '@backend/casino/loyaltyLevels'
import type { World } from '@backend/core/world'
import { itemAt } from '@backend/line/itemAt'
import { medalsOf } from './medals'

// One subscription tells of both programmes, so they share their levels and points. The path to VIP adds groups and benefits.
const GROUPS = [
  { id: 1, levelIds: [1, 2], dark: ['#8a4a1c', '#5a2f57'], light: ['#ffdcb8', '#f6d5ee'] },
  { id: 2, levelIds: [3, 4], dark: ['#14606b', '#27448f'], light: ['#c2f0ee', '#cfdfff'] },
  { id: 3, levelIds: [5], dark: ['#7a2568', '#3b2c8f'], light: ['#fbd0ec', '#dcd6ff'] },
  { id: 4, levelIds: [6], dark: ['#80600f', '#55309e'], light: ['#ffeaa8', '#e4d4ff'] },
]

type Group = (typeof GROUPS)[number]

/**
 * The result follows the order of LOYALTY_LEVELS, not of levelIds, and describeLadder takes its
 * first and last entries as the group's lowest and highest level.
 */
const levelsOf = ({ levelIds }: Group) => LOYALTY_LEVELS.filter(({ id }) => levelIds.includes(id))
/**
 * Expects the level's id in one group's levelIds, so a new level needs a place in GROUPS as well.
 */
export const groupOf = ({ id }: LoyaltyLevel) =>
  itemAt(
    GROUPS,
    GROUPS.findIndex(({ levelIds }) => levelIds.includes(id)),
  )

/**
 * Values go out as strings, so a switch reads 'true' or 'false': level 4 has priority withdrawals
 * 'true' and a personal manager 'false'. Only a numeric 0 sets displayAsNotAvailable, since false
 * === 0 does not hold.
 */
export function benefitsOf(level: LoyaltyLevel) {
  const { id } = level
  const { AMOUNT, BOOLEAN, PERCENTAGE } = BenefitType
  const rows: [name: string, type: BenefitType, value: number | boolean][] = [
    ['Weekly cashback', PERCENTAGE, CASHBACK.percent],
    ['Level-up bonus', AMOUNT, rewardsOf(level).bonus],
    ['Exclusive promotions', BOOLEAN, id >= 2],
    ['Priority withdrawals', BOOLEAN, id >= 4],
    ['Personal manager', BOOLEAN, id >= 6],
  ]
  return rows.map(
    ([name, valueType, value], order) =>
      ({
        name,
        order,
        valueType,
        value: String(value),
        currency: null,
        displayAsNotAvailable: value === 0,
      }) satisfies VipBenefit,
  )
}

/**
 * The dark colours of group 1 become linear-gradient(120deg, #8a4a1c, #5a2f57).
 */
export function backgroundsOf({ dark, light }: Group): VipBackgrounds {
  const gradient = (colours: string[]) => `linear-gradient(120deg, ${colours.join(', ')})`
  return { darkBackground: gradient(dark), lightBackground: gradient(light) }
}

function describeLevel(world: World, level: LoyaltyLevel): VipLevel {
  return {
    id: String(level.id),
    groupId: String(groupOf(level).id),
    order: level.id,
    requiredPoints: level.requiredPoints,
    benefits: benefitsOf(level),
    viewSettings: { name: level.name, ...medalsOf(world, level) },
  }
}

/** A guest stands on no level. */
export function describeLadder(world: World, current?: LoyaltyLevel): CustomerLevelV2Result {
  // Level ids start at 1, so 0 puts a guest below every level: no group counts a rank or is
  // completed.
  const reachedId = current?.id ?? 0
  return {
    currentLevelId: current && String(current.id),
    currentLevelGroupId: current && String(groupOf(current).id),
    nextLevelId: current && String(current.id + 1),
    levelSettings: LOYALTY_LEVELS.map((level) => describeLevel(world, level)),
    levelGroups: GROUPS.map((group) => {
      const levels = levelsOf(group)
      const last = itemAt(levels, -1)
      // At level 3, group 1 is completed with rank 2 of 2, group 2 has rank 1 of 2 and asks for
      // the points of level 4, and group 3 has rank 0 of 1 and asks for those of level 5.
      // LOYALTY_LEVELS[reachedId] is the following level because ids count from 1 and indexes from
      // 0, which needs the list in id order. A group is completed only when a level beyond it is
      // reached, save for the very last level, which has none beyond.
      return {
        id: String(group.id),
        order: group.id,
        // What the group's card counts towards: the customer's next level in their own group, else the way in.
        requiredPoints: (group.levelIds.includes(reachedId) ? (LOYALTY_LEVELS[reachedId] ?? last) : itemAt(levels, 0))
          .requiredPoints,
        currentRankPosition: levels.filter(({ id }) => id <= reachedId).length,
        maxRankPosition: levels.length,
        completed: reachedId > last.id || (reachedId === last.id && last === LOYALTY_LEVELS.at(-1)),
        benefits: benefitsOf(last),
        // The levels name their group, so that the customer learns one set of names.
        viewSettings: {
          name: levels.map(({ name }) => name).join(' and '),
          ...medalsOf(world, last),
          ...backgroundsOf(group),
        },
      }
    }),
  }
}
