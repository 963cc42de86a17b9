/*
 * Turns the requirements of the referral programme into steps, each with a label and, while it is
 * open, a route. splitRequirements handles whole lists: it divides them by the satisfied flag,
 * then calls getRequirementsTitle for both groups and getRequirementsRoute for the open ones. Both
 * of these switch on the type, so a new type without its own case gets an empty label and the home
 * route.
 */
import { ProgramRequirementType } from '@/api/enums/referral'
import { HomePageType } from '@/api/enums/settings'
import type { FriendRequirement } from '@/api/types/gamification/referral'
import { ReferralProgramViewType } from '@/gamification/referral/referralViews'
import type { TranslationFunction } from '@/stores/i18n/translator'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface StepEntry {
  label: string
  /** The route on which the step is done. */
  to?: string
  type?: ProgramRequirementType | null
}

export function getRequirementsTitle(
  { type, requiredValue, nominalValue, currency }: FriendRequirement,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
  viewType?: ReferralProgramViewType,
): string {
  // A missing amount is shown as 0. The formatter is told a currency only if the requirement names
  // one.
  const money = (value?: number | null) => formatMoney(value ?? 0, currency ? { currency } : {})
  // Only the registration and deposit steps have a separate wording for an invitation.
  // splitRequirements passes no view type and so gets the ordinary one.
  const isInvitation = viewType === ReferralProgramViewType.REGISTRATION

  switch (type) {
    case ProgramRequirementType.REGISTRATION:
      return translate(isInvitation ? 'TOVU_REFERRAL_REGISTRATION_STEP_1' : 'TOVU_REFERRAL_REQUIREMENT_REGISTRATION')
    case ProgramRequirementType.DEPOSIT:
      return translate(isInvitation ? 'TOVU_REFERRAL_REGISTRATION_STEP_2' : 'TOVU_REFERRAL_REQUIREMENT_DEPOSIT', {
        count: money(requiredValue),
      })
    case ProgramRequirementType.BET:
    case ProgramRequirementType.IDENTIFICATION:
    case ProgramRequirementType.CONFIRMATION:
      // The type's value is part of the key, so changing an enum value also changes which
      // translation is looked up.
      return translate(`TOVU_REFERRAL_REQUIREMENT_${type}`)
    case ProgramRequirementType.SPORT_BET_AMOUNT:
    case ProgramRequirementType.EGS_BET_AMOUNT:
      return translate(`TOVU_REF_PROGRAM_TYPE_${type}`, { sum: money(requiredValue) })
    case ProgramRequirementType.SPORT_BET_COUNT:
    case ProgramRequirementType.EGS_BET_COUNT: {
      const count = String(requiredValue ?? 0)
      // Compared with null and not tested for truth, so a least stake of 0 still takes the full
      // text.
      if (nominalValue != null) return translate(`TOVU_REF_PROGRAM_TYPE_${type}`, { sum: money(nominalValue), count })
      // Of what the customer must do first, the server does not tell the least stake, and any would be wrong.
      const isSport = type === ProgramRequirementType.SPORT_BET_COUNT
      return `${translate(isSport ? 'TOVU_REF_BONUS_STEP_TYPE_SPORT' : 'TOVU_REF_BONUS_STEP_TYPE_EGS')} ${count}`
    }
    default:
      return ''
  }
}

export function getRequirementsRoute(type: FriendRequirement['type'], homePageType?: HomePageType | null): string {
  switch (type) {
    case ProgramRequirementType.REGISTRATION:
      return RouteName.REGISTRATION
    case ProgramRequirementType.DEPOSIT:
      return RouteName.DEPOSITS
    case ProgramRequirementType.BET:
      // A missing home page type leads to the sports events, as only slots and live games go to
      // the home page.
      return homePageType === HomePageType.SLOTS || homePageType === HomePageType.LIVE_GAMES
        ? RouteName.HOME
        : RouteName.SPORTLINE_TOP_EVENTS
    case ProgramRequirementType.IDENTIFICATION:
      return RouteName.CUSTOMER_VERIFICATION
    default:
      // The sport and EGS bet types end here too, as does a missing type.
      return RouteName.HOME
  }
}

/** The steps that are done, and the open ones with the way to each. */
export function splitRequirements(
  requirements: readonly FriendRequirement[] | null | undefined,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
  homePageType?: HomePageType | null,
): { completed: StepEntry[]; current: StepEntry[] } {
  const toStep = (requirement: FriendRequirement) => ({
    label: getRequirementsTitle(requirement, translate, formatMoney),
    type: requirement.type,
  })
  const all = requirements ?? []
  // Each requirement lands in exactly one list, in its original order. A missing flag counts as
  // open: flags true, false and missing give one completed step and two current ones.
  return {
    completed: all.filter(({ satisfied }) => satisfied).map(toStep),
    current: all
      .filter(({ satisfied }) => !satisfied)
      .map((requirement) => ({ ...toStep(requirement), to: getRequirementsRoute(requirement.type, homePageType) })),
  }
}
