/*
 * Describes what a query asks about an achievement and its rewards. A reward comes in two pieces
 * on one type, base and extra, so a query can leave the extra part out. Whatever a `select`
 * spreads is listed in `fragments`, since GraphQL rejects a spread without a definition.
 */
import type { Fragment } from '@/api/documents/buildDocument'
import { sportReferenceFields, tovuImageFields } from './common'
import { egsGameFields } from './games'

/**
 * The groups, limits and categories within EgsGameFields are not listed here, because that
 * fragment lists them itself.
 */
export const achievementBaseFields: Fragment = {
  name: 'AchievementBaseFields',
  on: 'Achievement',
  select: `
    anchorIgnore id
    progress { expected actual unitKey unitName }
    category transitionRoute
    transitionParams { key value }
    name description descriptionTitle
    image { ...TovuImageFields }
    satisfied viewed best satisfiedAt hasAvailableRewards archivedAt
    referenceLink { key game { ...EgsGameFields } sportReference { ...SportReferenceFields } }
  `,
  fragments: [tovuImageFields, egsGameFields, sportReferenceFields],
}

export const achievementRewardBaseFields: Fragment = {
  name: 'AchievementRewardBaseFields',
  on: 'AchievementReward',
  select: 'id type status background description descriptionTitle expirationDate image { ...TovuImageFields }',
  fragments: [tovuImageFields],
}

/**
 * Has no `id`, so a query that must tell rewards apart has to select one beside it.
 */
export const achievementRewardExtraFields: Fragment = {
  name: 'AchievementRewardExtraFields',
  on: 'AchievementReward',
  select: 'actionUrl categoryId',
}
