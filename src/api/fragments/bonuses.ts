/*
 * Selects customer bonuses in two shapes. CustomerBonus has two fragments, one for casino and one
 * for sport, while CustomerSportBonus is a separate type with its own field names. All three
 * spread the same requirement fields, so progress towards a condition reads alike wherever it
 * comes from.
 */
import type { Fragment } from '@/api/documents/buildDocument'

/**
 * A change here reaches each bonus shape, and in CustomerSportBonusFields it counts twice: for the
 * bonus's own requirements and for those of its wager.
 */
export const bonusRequirementFields: Fragment = {
  name: 'BonusRequirementFields',
  on: 'CustomerBonusRequirement',
  select: `
    type name requiredValue currentValue valueType satisfied waitingLastBetResult totalPlacedBets progressBarValue
    walletType
  `,
}

/** A casino bonus: unlike a sport bonus, it names the games of its free spins. */
export const egsCustomerBonusFragment: Fragment = {
  name: 'EgsCustomerBonus',
  on: 'CustomerBonus',
  select: `
    campaignId campaignType campaignName currency bonusId bonusState availableBonusType bonusAmount maxBonusAmount
    transferAmount refuseAvailable pendingRefuse step stepNumber stepCount availableBefore bonusNumber maxBonusCount
    actionUrl categoryId termsKey
    requirements { ...BonusRequirementFields }
    freebet { amount maxAmount totalAvailable totalActivated totalResulted }
    freespin { count usedCount nominal totalCount provider gameIds }
    wager { isLive provider gameId }
    bonusCount campaignSubtype progressPercent bonusStatus
  `,
  fragments: [bonusRequirementFields],
}

/**
 * Apart from `gameIds` in `freespin`, this repeats EgsCustomerBonus field by field. A field that
 * both kinds need has to be added in both places.
 */
export const sportCustomerBonusFragment: Fragment = {
  name: 'SportCustomerBonus',
  on: 'CustomerBonus',
  select: `
    campaignId campaignType campaignName currency bonusId bonusState availableBonusType bonusAmount maxBonusAmount
    transferAmount refuseAvailable pendingRefuse step stepNumber stepCount availableBefore bonusNumber maxBonusCount
    actionUrl categoryId termsKey
    requirements { ...BonusRequirementFields }
    freebet { amount maxAmount totalAvailable totalActivated totalResulted }
    freespin { count usedCount nominal totalCount provider }
    wager { isLive provider gameId }
    bonusCount campaignSubtype progressPercent bonusStatus
  `,
  fragments: [bonusRequirementFields],
}

/**
 * Not to be confused with SportCustomerBonus, which is on another type: here the state is `state`
 * and not `bonusState`, and the requirements are `bonusRequirements`. The wager's expiry is asked
 * for twice, as `wager.expiredAt` and as the flat `wagerExpiredAt`.
 */
export const customerSportBonusFields: Fragment = {
  name: 'CustomerSportBonusFields',
  on: 'CustomerSportBonus',
  select: `
    bonusId campaignId customerId customerLogin state bonusCreatedAt bonusAmount transferAmount withdrawalAmount
    currencyCode
    bonusRequirements { ...BonusRequirementFields }
    confirmation { confirmationRequired confirmed }
    bonusProgress wagerProgress
    wager { result expiredAt requirements { ...BonusRequirementFields } }
    freebet { state expiredAt }
    refuseAvailable wagerProgressPercent wagerActive wagerExpiredAt
  `,
  fragments: [bonusRequirementFields],
}
