import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type {
  FlexibleExclusionInput,
  LimitAmounts,
  LimitsResult,
  SavedLimitsResult,
  SelfExclusionResult,
} from '@/api/types/customer/limits'

/** The deposit limits, what is left of them and when they can be changed. */
export const getDepositLimits = defineQuery<EmptyInput, LimitsResult>({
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
export const setDepositLimits = defineMutation<LimitAmounts, SavedLimitsResult>({
  name: 'setDepositLimits',
  path: 'limits.setDepositLimits',
  input: 'SetCustomerLimitsRequest!',
  sendOnce: true,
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
export const getBetLimits = defineQuery<EmptyInput, LimitsResult>({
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
export const setBetLimits = defineMutation<LimitAmounts, SavedLimitsResult>({
  name: 'setBetLimits',
  path: 'limits.setBetLimits',
  input: 'SetCustomerLimitsRequest!',
  sendOnce: true,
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
export const getSelfExclusion = defineQuery<EmptyInput, SelfExclusionResult>({
  name: 'getSelfExclusion',
  path: 'limits.getDepositLimits',
  input: 'CustomerLimitsRequest',
  select: 'selfExclusion { from until isSelfExcluded }',
})

/** Excludes the customer for a number of months. */
export const doSelfExclusion = defineMutation<{ months: number }, SelfExclusionResult>({
  name: 'doSelfExclusion',
  path: 'limits.doSelfExclusion',
  input: 'DoSelfExclusionRequest!',
  sendOnce: true,
  select: 'result selfExclusion { until from isSelfExcluded }',
})

/** Excludes the customer for a period in the given unit. */
export const doSelfExclusionFlex = defineMutation<FlexibleExclusionInput, SelfExclusionResult>({
  name: 'doSelfExclusionFlex',
  path: 'limits.doSelfExclusionFlex',
  input: 'SetSelfExclusionRequest!',
  sendOnce: true,
  select: 'result selfExclusion { until from isSelfExcluded }',
})
