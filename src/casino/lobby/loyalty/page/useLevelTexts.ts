/*
 * Builds the texts that the loyalty programme's page shows for a level: its balance, its
 * description and its rows of rewards. The level's status chooses the wording, and points are
 * formatted in the bonus currency. A missing amount counts as 0 inside a sentence, whereas a
 * reward that is missing or 0 gets no row.
 */
import type { CasinoLoyaltyLevel } from '@/api/types/casino/loyalty'
import {
  type CasinoLoyaltyLevelWithStatus,
  CasinoLoyaltyProgramLevelStatus,
  getCurrentPointsToString,
} from '@/casino/lobby/loyalty/loyaltyLevels'
import { cutToCents } from '@/casino/lobby/loyalty/useLoyaltyProgress'
import { useI18n } from '@/stores/i18n/useI18n'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { CasinoIconName } from '@/vocabulary/icons/CasinoIconName'
import { CoinIconName } from '@/vocabulary/icons/CoinIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { SystemIconName } from '@/vocabulary/icons/SystemIconName'

const { SUCCESS, PROCESS, LOCK } = CasinoLoyaltyProgramLevelStatus

export interface RewardRow {
  type: 'multiplier' | 'bonus' | 'freespins' | 'points'
  icon: IconName
  label: string
  value: string
  /** The label of a button that leads to the customer's bonuses. */
  button?: string
  /**
   * Set once the free spins are spent.
   */
  badge?: string
}

/** What the programme's page says of a level. An address may name a level that does not exist. */
export function useLevelTexts() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()

  /** Without the points' sign, for their coin stands beside it. */
  function getPointsText(points?: number, total?: number | null): string {
    // The total leaves the number of decimals to the formatter, while the points beside it are
    // fixed to two.
    const totalText = formatMoney(total ?? 0, { currency: bonusCurrency, hideCurrency: true })
    return `${getCurrentPointsToString(cutToCents(points ?? 0), formatMoney)} / ${totalText}`
  }

  // Without a level this is false, so `getBalanceText` then takes the wording of a finished one.
  const isAhead = (level?: CasinoLoyaltyLevelWithStatus) => level?.status === PROCESS || level?.status === LOCK

  function getBalanceText(level: CasinoLoyaltyLevelWithStatus | undefined, points: number): string {
    return isAhead(level) ? getPointsText(points, level?.requiredPoints) : $t('TOVU_LOYALTY_PROGRAM_LEVEL_FINISHED')
  }

  function getDescriptionText(level: CasinoLoyaltyLevelWithStatus | undefined, isLast: boolean, currentName: string) {
    const rewards = {
      bonusValue: formatMoney(level?.bonusAmount ?? 0),
      multiplier: `${level?.multiplier ?? 0}x`,
      freespinValue: String(level?.freespinCount ?? 0),
    }
    // A reached level needs no goal, so its texts are given the rewards alone. The last level has
    // a wording of its own.
    if (level?.status === SUCCESS) {
      return isLast
        ? $t('TOVU_LOYALTY_PROGRAM_COMPLETED_FINAL_LEVEL_DESCR_V2', rewards)
        : $t('TOVU_LOYALTY_PROGRAM_COMPLETED_LEVEL_DESCR_V2', rewards)
    }
    const points = { currency: bonusCurrency, hideCurrency: true, useGrouping: true }
    // A level that is not reached also tells the points it requires. If it has no name,
    // `currentName` stands in.
    const goal = {
      ...rewards,
      pointsValue: formatMoney(level?.requiredPoints ?? 0, points),
      levelEGS: level?.name ?? currentName,
    }
    // Whatever is neither reached nor under way reads as locked, an absent level included.
    return level?.status === PROCESS
      ? $t('TOVU_LOYALTY_PROGRAM_NOT_COMPLETED_LEVEL_DESCR_V2', goal)
      : $t('TOVU_LOYALTY_PROGRAM_LOCKED_LEVEL_DESCR_V2', goal)
  }

  // The order of the checks is the order of the rows: multiplier, bonus, free spins, points.
  function getRewardRows(level: Partial<CasinoLoyaltyLevel> = {}): RewardRow[] {
    const { multiplier, bonusAmount, freespinCount, bonusPointsCount } = level
    const rows: RewardRow[] = []
    // 0, null and a missing value are all falsy, so one check covers them here and in the
    // conditions below.
    if (multiplier) {
      const label = $t('TOVU_LOYALTY_PROGRAM_MULTIPLIER_TEXT')
      rows.push({ type: 'multiplier', icon: CasinoIconName.CASINO_ROULETTE, label, value: `${multiplier}x` })
    }
    if (bonusAmount) {
      const label = $t('TOVU_LOYALTY_PROGRAM_BONUS_FOR_ACCOUNT_TEXT')
      // No currency is passed, so the formatter chooses it, unlike for the points further down.
      rows.push({ type: 'bonus', icon: CoinIconName.COIN_USD, label, value: formatMoney(bonusAmount) })
    }
    if (freespinCount) {
      // The button needs both available spins and the id of a game. The badge depends on spent
      // spins alone, so the two are decided independently.
      rows.push({
        type: 'freespins',
        icon: CasinoIconName.CASINO_SEVENS,
        label: $t('TOVU_BONUSES_FREESPIN'),
        value: `${freespinCount} ${$t('TOVU_BONUSES_FREESPIN_COUNT')}`,
        button: level.freespinAvailable && level.freespinGameId ? $t('TOVU_LOYALTY_PROGRAM_BONUS_OPEN_BTN') : undefined,
        badge: level.freespinSpent ? $t('TOVU_LOYALTY_PROGRAM_BONUS_RECEIVED') : undefined,
      })
    }
    if (bonusPointsCount) {
      const label = $t('TOVU_LOYALTY_PROGRAM_BONUS_POINTS_TEXT')
      const value = formatMoney(bonusPointsCount, { currency: bonusCurrency })
      rows.push({ type: 'points', icon: SystemIconName.ORVOS, label, value })
    }
    return rows
  }

  return { isAhead, getPointsText, getBalanceText, getDescriptionText, getRewardRows }
}
