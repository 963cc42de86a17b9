/*
 * Turns the customer's record into computed betting settings and "already seen" flags. Everything
 * follows the ref that is passed in, so replacing the record updates the results without another
 * call. Plain fields are read directly, while configuration entries go through one reader that
 * unwraps their value.
 */
import { computed } from 'vue'
import { PriceChangePolicy } from '@/api/enums/bets'
import type { CustomerConfigFlagName } from '@/api/types/customer/customerData'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { customerFields, type CustomerRecord } from './customerFields'

/** A customer who has not chosen accepts no change. */
export function normalizePriceChangePolicy(policy?: PriceChangePolicy | null): PriceChangePolicy {
  // Null, undefined and UNDEFINED end up as DENY_CHANGES; ALLOW_INCREASE, for example, passes
  // through unchanged.
  return !policy || policy === PriceChangePolicy.UNDEFINED ? PriceChangePolicy.DENY_CHANGES : policy
}

/** How the customer likes to bet, and which introductions they have seen. */
export function deriveCustomerPreferences(record: CustomerRecord) {
  const { isLoggedIn } = useIsLoggedIn()
  const { flag } = customerFields(record)
  // Spreading makes a new array, so reordering the result leaves the record's own list alone. The
  // entries themselves are still shared.
  const historyFilterOptions = computed(() => [...(record.value?.historyFilterOptions ?? [])])

  // A null value becomes undefined here, so "no record", "no entry" and "no value" look the same
  // to both readers below.
  const readEntry = (name: CustomerConfigFlagName) => record.value?.customerConfig?.[name]?.value ?? undefined
  const configFlag = (name: CustomerConfigFlagName) => computed(() => readEntry(name) ?? false)
  /** Stays `undefined` until the record tells, so that nothing is shown on a guess. */
  const configEntry = (name: CustomerConfigFlagName) => computed(() => readEntry(name))

  // The operators differ on purpose in effect: `||` makes a standardBetAmount of 0 read as null,
  // while `??` lets a fastBets of false stay false. showSlipOnFirstAdded is true for a visitor and
  // until the record arrives; after that a missing field counts as false.
  return {
    customerBetType: computed(() => record.value?.customerBetType),
    priceChangePolicy: computed(() => normalizePriceChangePolicy(record.value?.priceChangePolicy)),
    totalHandicapPriceChangePolicy: computed(() =>
      normalizePriceChangePolicy(record.value?.totalHandicapPriceChangePolicy),
    ),
    useStandardBet: flag('useStandardBet'),
    standardBetAmount: computed(() => record.value?.standardBetAmount || null),
    sameStakeForSingleByDefault: flag('sameStakeForSingleByDefault'),
    fastBets: computed(() => record.value?.fastBets ?? null),
    showSlipOnFirstAdded: computed(
      () => !isLoggedIn.value || !record.value || Boolean(record.value.showSlipOnFirstAdded),
    ),
    isEarlyPayoutAvailable: computed(() => record.value?.isEarlyPayoutAvailable),
    historyFilterOptions,
    defaultHistoryFilterOption: computed(() => historyFilterOptions.value.find(({ isDefault }) => isDefault) ?? null),

    isReferralProgramNotificationClicked: configFlag('isReferralProgramNotificationClicked'),
    isResponsibleGamblingOnboardingShown: configFlag('isResponsibleGamblingOnboardingShown'),
    isPostRegistrationPromoModalShown: configFlag('isPostRegistrationPromoModalShown'),
    isStartGameModalShown: configFlag('isStartGameModalShown'),
    isAchievementsMainOnboardingShown: configEntry('isAchievementsMainOnboardingShown'),
    isPrivateProfile: configEntry('isPrivateProfile'),
    isHiddenNickname: configEntry('isHiddenNickname'),
    isLoyaltyProgramShown: configEntry('isLoyaltyProgramShown'),
    isPathToVipOnboardingShown: configEntry('isPathToVipOnboardingShown'),
    isBetBuilderOnboardingShown: configEntry('isBetBuilderOnboardingShown'),
  }
}
