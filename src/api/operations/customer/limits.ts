import { defineMutation, defineQuery } from '@/api/documents/defineOperation'

/** The deposit limits, what is left of them and when they can be changed. */
export const getDepositLimits = defineQuery<unknown, unknown>({
  name: 'getDepositLimits',
  path: 'limits.getDepositLimits',
  input: 'CustomerLimitsRequest',
  select: `
    limits {
      dailyLimit weeklyLimit monthlyLimit dailyPercent dailyLeft dailyEndAt weeklyPercent weeklyLeft weeklyEndAt
      monthlyPercent monthlyLeft monthlyEndAt
    }
    limitsUpdatableAt { dailyUpdatableAt weeklyUpdatableAt monthlyUpdatableAt }
  `,
})

/** Saves the deposit limits. */
export const setDepositLimits = defineMutation<unknown, unknown>({
  name: 'setDepositLimits',
  path: 'limits.setDepositLimits',
  input: 'SetCustomerLimitsRequest!',
  select: `
    result
    limitsUpdatableAt { dailyUpdatableAt weeklyUpdatableAt monthlyUpdatableAt }
    limits {
      dailyLimit weeklyLimit monthlyLimit dailyPercent dailyLeft dailyEndAt weeklyPercent weeklyLeft weeklyEndAt
      monthlyPercent monthlyLeft monthlyEndAt
    }
  `,
})

/** The bet limits, what is left of them and when they can be changed. */
export const getBetLimits = defineQuery<unknown, unknown>({
  name: 'getBetLimits',
  path: 'limits.getBetLimits',
  input: 'CustomerLimitsRequest',
  select: `
    limits {
      dailyLimit weeklyLimit monthlyLimit dailyPercent dailyLeft dailyEndAt weeklyPercent weeklyLeft weeklyEndAt
      monthlyPercent monthlyLeft monthlyEndAt
    }
    limitsUpdatableAt { dailyUpdatableAt weeklyUpdatableAt monthlyUpdatableAt }
  `,
})

/** Saves the bet limits. */
export const setBetLimits = defineMutation<unknown, unknown>({
  name: 'setBetLimits',
  path: 'limits.setBetLimits',
  input: 'SetCustomerLimitsRequest!',
  select: `
    result
    limitsUpdatableAt { dailyUpdatableAt weeklyUpdatableAt monthlyUpdatableAt }
    limits {
      dailyLimit weeklyLimit monthlyLimit dailyPercent dailyLeft dailyEndAt weeklyPercent weeklyLeft weeklyEndAt
      monthlyPercent monthlyLeft monthlyEndAt
    }
  `,
})

/** The self-exclusion, which the server keeps with the deposit limits. */
export const getSelfExclusion = defineQuery<unknown, unknown>({
  name: 'getSelfExclusion',
  path: 'limits.getDepositLimits',
  input: 'CustomerLimitsRequest',
  select: 'selfExclusion { from until isSelfExcluded }',
})

/** Excludes the customer for a number of months. */
export const doSelfExclusion = defineMutation<unknown, unknown>({
  name: 'doSelfExclusion',
  path: 'limits.doSelfExclusion',
  input: 'DoSelfExclusionRequest!',
  select: 'result selfExclusion { until from isSelfExcluded }',
})

/** Excludes the customer for a period in the given unit. */
export const doSelfExclusionFlex = defineMutation<unknown, unknown>({
  name: 'doSelfExclusionFlex',
  path: 'limits.doSelfExclusionFlex',
  input: 'SetSelfExclusionRequest!',
  select: 'result selfExclusion { until from isSelfExcluded }',
})
