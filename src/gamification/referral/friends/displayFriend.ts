/*
 * Turns an invited friend from the API into the flat shape that the referral views show: a name
 * with initials, dates as text, a formatted reward and a count of steps. The caller passes in the
 * translator and the formatters. A missing date becomes an empty string, and missing requirements
 * count as none.
 */
import type { InvitedFriend } from '@/api/types/gamification/referral'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import type { TranslationFunction } from '@/stores/i18n/translator'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'

export type DisplayFriend = InvitedFriend & {
  /** Absent for a friend whose name is hidden. */
  initials?: string
  name: string
  date: string
  longDate: string
  /** What the inviter gets for this friend. */
  amount: number
  formattedAmount: string
  currentStep: number
  totalSteps: number
}

/**
 * Array.from splits by code points, so a character made of two UTF-16 units is not cut in half.
 * Null and blank text give an empty string.
 */
export const getFirstLetter = (text?: string | null) => Array.from(text?.trim() ?? '')[0]?.toUpperCase() ?? ''

export const isIncognito = (friend: InvitedFriend) => !friend.firstName?.trim()

/** Avatars take ten colours in turn. */
export const getColorId = (index: number) => (index % 10) + 1

export function toDisplayFriend(
  friend: InvitedFriend,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
  toLongDate: (time: number) => string,
): DisplayFriend {
  const { firstName, registrationDate, playerReward, playerRewardOptions } = friend
  const requirements = friend.requirements ?? []
  const lastLetter = getFirstLetter(friend.lastName)
  // A reward already given goes before the first one on offer; with neither the amount is 0.
  const amount = playerReward?.amount ?? playerRewardOptions?.[0]?.amount ?? 0
  // 'Anna' and 'lee' give 'Anna L.' with the initials 'AL'. A blank first name hides the last name
  // as well.
  const names = isIncognito(friend)
    ? { name: translate('TOVU_REFERRAL_PROGRAM_INCOGNITO') }
    : {
        name: lastLetter ? `${firstName} ${lastLetter}.` : String(firstName),
        initials: getFirstLetter(firstName) + lastLetter,
      }

  return {
    ...friend,
    ...names,
    date: registrationDate ? DateTime.formatTimeStamp(registrationDate, TimeFormats.dayMonthShortYear) : '',
    longDate: registrationDate ? toLongDate(registrationDate) : '',
    amount,
    formattedAmount: formatMoney(amount),
    currentStep: requirements.filter(({ satisfied }) => satisfied).length,
    totalSteps: requirements.length,
  }
}
