/*
 * Turns rewards and deposit tiers into texts ready for the screen. The translator and the money
 * formatter are passed in by the caller. getPlayerReward flattens the tiers into rows and gets
 * both cells from the two title functions, while getRewardProps works alone and describes a reward
 * that can be chosen.
 */
import { ProgramRewardType } from '@/api/enums/referral'
import type { ReferralRewardAmount, ReferralRewardOption, ReferralRewardTier } from '@/api/types/gamification/referral'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import type { TranslationFunction } from '@/stores/i18n/translator'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'

/**
 * The plural helper picks a form by its place in the list, so the order one, two, many must stay.
 */
const REWARD_TITLES = {
  [ProgramRewardType.FREESPIN]: [
    'TOVU_BONUSES_COMPLEX_FREESPIN_ONE_TITLE',
    'TOVU_BONUSES_COMPLEX_FREESPIN_TWO_TITLE',
    'TOVU_BONUSES_COMPLEX_FREESPIN_MANY_TITLE',
  ],
  [ProgramRewardType.FREEBET]: [
    'TOVU_BONUSES_COMPLEX_FREEBET_ONE_TITLE',
    'TOVU_BONUSES_COMPLEX_FREEBET_TWO_TITLE',
    'TOVU_BONUSES_COMPLEX_FREEBET_MANY_TITLE',
  ],
} as const

export interface RewardRow {
  deposit: string
  reward: string
}

/** The texts of a reward that the inviter may choose. */
export interface RewardProps {
  type?: ProgramRewardType
  title?: string
  label?: string
  info?: string
}

/** A reward as its count and word, such as "25 free spins". */
export function getRewardTitle(
  translate: TranslationFunction,
  locale: string,
  reward?: ReferralRewardAmount | null,
): string {
  const type = reward?.rewardType
  // Checked before the count, so a reward of another kind has no title even if it has a count. It
  // also keeps the lookup in REWARD_TITLES to its two keys.
  if (type !== ProgramRewardType.FREESPIN && type !== ProgramRewardType.FREEBET) return ''
  const count = reward?.count
  // Zero, null and a missing count all give a bare 0 without a word.
  if (!count) return '0'
  return translate(LanguageMicroSettings.plural<string>(REWARD_TITLES[type], count, locale), { count: String(count) })
}

export function getTierTitle(
  tier: ReferralRewardTier,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
): string {
  return translate('TOVU_REFFERAL_PROGRAM_DEPOSIT_FROM', { count: formatMoney(tier.depositAmount ?? 0) })
}

/** What the invited friend gets for which deposit: one row a reward. */
export function getPlayerReward(
  tiers: readonly ReferralRewardTier[] | null | undefined,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
  locale: string,
): RewardRow[] {
  // A tier without rewards adds no row, and one with two adds two rows that repeat its deposit.
  return (tiers ?? []).flatMap((tier) =>
    (tier.rewardAmount?.referralReward ?? []).map((reward) => ({
      deposit: getTierTitle(tier, translate, formatMoney),
      reward: getRewardTitle(translate, locale, reward),
    })),
  )
}

export function getRewardProps(
  option: ReferralRewardOption,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
  isCountOnly: boolean,
): RewardProps {
  const amount = formatMoney(option.nominalValue ?? 0)
  const count = String(option.count ?? 0)
  const label = isCountOnly ? count : translate('TOVU_REFERRAL_COUNT', { count })
  // A missing multiplier is passed on as empty text, where a missing count or value reads as 0.
  const wagerMultiplier = String(option.wagerMultiplier ?? '')

  switch (option.rewardType) {
    case ProgramRewardType.FREESPIN:
      return {
        type: option.rewardType,
        title: translate('TOVU_REFERRAL_FREESPIN', { amount }),
        label,
        info: translate('TOVU_REFPROG_FREESPIN_REWARD_MESSAGE', {
          game: option.game?.name ?? '',
          freespinProvider: option.freespinProviderName ?? '',
          wagerMultiplier,
        }),
      }
    case ProgramRewardType.FREEBET:
      return {
        type: option.rewardType,
        title: translate('TOVU_REFERRAL_FREEBETS', { amount }),
        label,
        info: translate('TOVU_REFPROG_FREEBET_REWARD_MESSAGE', {
          freebetMinOdds: String(option.freebetMinOdds ?? ''),
          freebetMaxOdds: String(option.freebetMaxOdds ?? ''),
          wagerMultiplier,
        }),
      }
    default:
      // Other reward types get no texts at all, which is why every field of RewardProps is
      // optional.
      return {}
  }
}
