/*
 * Builds the texts of the referral bonus page from the server's record: one line for the promised
 * reward, and a title, description and button for each requirement. It only maps data to text.
 * Translating and formatting money are passed in as functions, and a button names a route without
 * opening it.
 */
import { ProgramRequirementType, ProgramRewardType } from '@/api/enums/referral'
import type { ReferralRecord, ReferralRequirement } from '@/api/types/gamification/referral'
import type { TranslationFunction } from '@/stores/i18n/translator'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** The fixed reward, such as "25 FS", or the range that the tiers promise. */
export function getBonusText({ referralDetails, rewards }: ReferralRecord): string {
  const fixed = referralDetails?.referralReward
  // A fixed reward wins over the tiers. Tiers without a reward drop out here, so they do not pull
  // the range down to 0.
  const promised = fixed ? [fixed] : (rewards ?? []).flatMap((tier) => tier.rewardAmount?.referralReward ?? [])
  if (!promised[0]) return ''
  const counts = promised.map(({ count }) => count ?? 0)
  // Tiers of 10, 50 and 25 give "10 - 50" whatever their order, while a single reward of 25 gives
  // just "25".
  const range = counts.length > 1 ? `${Math.min(...counts)} - ${Math.max(...counts)}` : counts[0]
  // The first reward names the unit for the whole range.
  return `${range} ${promised[0].rewardType === ProgramRewardType.FREESPIN ? 'FS' : 'FR'}`
}

export interface BonusStepTexts {
  title: string
  description?: string
  button?: { label: string; routeName: string }
}

export function describeBonusStep(
  { type, requiredValue, currentValue, nominalValue, currency }: ReferralRequirement,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
): BonusStepTexts {
  // A missing amount is formatted as 0. Without a currency the option is left out, and the choice
  // is the formatter's.
  const money = (value?: number | null) => formatMoney(value ?? 0, currency ? { currency } : {})
  // Progress shows only between start and goal: 20 of 50 gives "20 / 50", but 0, a missing value
  // or a full 50 gives the required value alone.
  const isInProgress = !!currentValue && !!requiredValue && currentValue < requiredValue
  const amounts = isInProgress ? `${money(currentValue)} / ${money(requiredValue)}` : money(requiredValue)
  // Plain numbers, for steps that count bets. A missing requirement leaves this empty, where the
  // money text would show 0.
  const counts = isInProgress ? `${currentValue} / ${requiredValue}` : (requiredValue ?? '')
  const toSport = { label: translate('TOVU_REF_BONUS_STEP_BUTTON_SPORT'), routeName: RouteName.HOME }
  const toCasino = { label: translate('TOVU_REF_BONUS_STEP_BUTTON_EGS'), routeName: CasinoRouteName.CASINO_LOBBY }

  switch (type) {
    case ProgramRequirementType.REGISTRATION:
      return { title: translate('TOVU_REF_BONUS_STEP_TYPE_REGISTRATION') }
    case ProgramRequirementType.DEPOSIT:
      return {
        title: translate('TOVU_REF_BONUS_STEP_TYPE_DEPOSIT'),
        button: { label: translate('TOVU_REF_BONUS_STEP_BUTTON_DEPOSIT'), routeName: RouteName.DEPOSITS },
      }
    case ProgramRequirementType.BET:
      return { title: translate('TOVU_REF_BONUS_STEP_TYPE_BET'), description: amounts }
    case ProgramRequirementType.SPORT_BET_AMOUNT:
      return { title: translate('TOVU_REF_BONUS_STEP_TYPE_SPORT_AMOUNT'), description: amounts, button: toSport }
    case ProgramRequirementType.EGS_BET_AMOUNT:
      return { title: translate('TOVU_REF_BONUS_STEP_TYPE_EGS_AMOUNT'), description: amounts, button: toCasino }
    case ProgramRequirementType.SPORT_BET_COUNT:
      // Money stands in the title here, and the description counts: "3 / 5" is three bets out of
      // five.
      return {
        title: `${translate('TOVU_REF_BONUS_STEP_TYPE_SPORT_COUNT')} ${money(nominalValue)}`,
        description: `${translate('TOVU_REF_BONUS_STEP_TYPE_SPORT')} ${counts}`,
        button: toSport,
      }
    case ProgramRequirementType.EGS_BET_COUNT:
      return {
        title: `${translate('TOVU_REF_BONUS_STEP_TYPE_EGS_COUNT')} ${money(nominalValue)}`,
        description: `${translate('TOVU_REF_BONUS_STEP_TYPE_EGS')} ${counts}`,
        button: toCasino,
      }
    // A type not listed above is shown by its raw value, so the step still has a title, but no
    // description or button.
    default:
      return { title: type ?? '' }
  }
}
