/*
 * Tells the worth of a bonus either as two columns or as one titled figure, never both. amount and
 * amountTitle are derived separately from the same bonus, so a change to the cases of one has to
 * be checked against the other. columns uses them where the type has a second fact to show, such
 * as a count of free bets or spins, and description steps in when columns is undefined. The getter
 * is called inside each computed, so they follow a changed bonus.
 */
import { computed } from 'vue'
import { AvailableBonusType, BonusStep } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { getBonusBalance, isComplexBonus } from '@/bonuses/my-bonuses/cards/bonusFacts'
import type { DescriptionColumns } from '@/bonuses/my-bonuses/cards/cardRecords'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** Past its requirements, a bonus of free bets or spins is about what they have won. */
function isReady({ step, availableBonusType }: CustomerBonus, type: AvailableBonusType): boolean {
  // Any step other than REQUIREMENTS passes, a missing one included.
  return step !== BonusStep.REQUIREMENTS && availableBonusType === type
}

/**
 * 0 means that there is no maximum to show, and both callers then fall back to the ordinary amount
 * or title.
 */
function getMaxFreebet({ step, availableBonusType, freebet }: CustomerBonus): number {
  const isOffered = step === BonusStep.REQUIREMENTS && availableBonusType === AvailableBonusType.FREEBET
  return (isOffered && freebet?.maxAmount) || 0
}

function getAmount(bonus: CustomerBonus): number {
  const { transferAmount, bonusAmount, maxBonusAmount } = bonus
  // Zeros are skipped here: a transferAmount of 0, a bonusAmount of 0 and a maxBonusAmount of 20
  // give 20.
  if (isReady(bonus, AvailableBonusType.FREEBET)) return transferAmount || bonusAmount || maxBonusAmount || 0
  // For spins a 0 stands, since it is what they have won so far; the nominal is not put in its
  // place.
  if (isReady(bonus, AvailableBonusType.FREESPIN)) return bonusAmount ?? 0
  // During the requirements, a free bet with a maxAmount of 50 and an amount of 10 shows 50.
  return getMaxFreebet(bonus) || getBonusBalance(bonus)
}

/**
 * With 3 of 10 spins used this gives "3/10"; with none used it gives "10", or count where
 * totalCount is missing or 0.
 */
function getSpinCount({ freespin }: CustomerBonus): string {
  if (freespin?.usedCount) return `${freespin.usedCount}/${freespin.totalCount ?? 0}`
  return `${freespin?.totalCount || freespin?.count || 0}`
}

/** What the bonus is worth: in two columns, as one figure, or for a complex bonus not at all. */
export function useGeneralCardDescription(getBonus: () => CustomerBonus) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()

  const amount = computed(() => formatMoney(getAmount(getBonus())))

  const amountTitle = computed(() => {
    const bonus = getBonus()
    // Has to come before the switch, which would otherwise title the winnings of free spins as
    // their nominal.
    if (bonus.transferAmount || isReady(bonus, AvailableBonusType.FREESPIN)) return $t('TOVU_BONUSES_AMOUNT')
    switch (bonus.availableBonusType) {
      case AvailableBonusType.FREEBET:
        return getMaxFreebet(bonus) ? $t('TOVU_BONUSES_MAX_FREEBET_AMOUNT') : $t('TOVU_BONUSES_FREEBET_AMOUNT')
      case AvailableBonusType.MAX_BONUS_AMOUNT:
        return $t('TOVU_BONUSES_MAX_BONUS_AMOUNT')
      case AvailableBonusType.BONUS_AMOUNT:
        return $t('TOVU_BONUSES_AMOUNT')
      case AvailableBonusType.FREESPIN:
        return $t('TOVU_BONUSES_NOMINAL')
      default:
        return ''
    }
  })

  const columns = computed((): DescriptionColumns | undefined => {
    const bonus = getBonus()
    if (isComplexBonus(bonus)) return undefined
    // What has been won is a single figure, so description shows it.
    if (isReady(bonus, AvailableBonusType.FREEBET) || isReady(bonus, AvailableBonusType.FREESPIN)) return undefined

    const countFreebets = (titleLeft: string, total?: number | null) => ({
      titleLeft,
      valueLeft: amount.value,
      titleRight: $t('TOVU_BONUSES_FREEBET_AVAILABLE'),
      valueRight: `${bonus.bonusNumber ?? 0}/${total ?? 0}`,
    })
    switch (bonus.availableBonusType) {
      case AvailableBonusType.BONUS_AMOUNT:
      case AvailableBonusType.MAX_BONUS_AMOUNT:
        // An amount bonus gets columns only if it carries free bets. With a bonusNumber of 2 and a
        // maxBonusCount of 5, the right one reads "2/5".
        return bonus.freebet ? countFreebets($t('TOVU_BONUSES_FREEBET_AMOUNT'), bonus.maxBonusCount) : undefined
      case AvailableBonusType.FREEBET:
        // A total of 0 or none falls back to maxBonusCount.
        return countFreebets(amountTitle.value, bonus.freebet?.totalAvailable || bonus.maxBonusCount)
      case AvailableBonusType.FREESPIN:
        return {
          titleLeft: $t('TOVU_BONUSES_FREESPIN'),
          valueLeft: getSpinCount(bonus),
          titleRight: amountTitle.value,
          valueRight: amount.value,
        }
      default:
        return undefined
    }
  })

  const description = computed(() =>
    columns.value || isComplexBonus(getBonus())
      ? undefined
      : { descriptionTitle: amountTitle.value, descriptionText: amount.value },
  )

  return { columns, description }
}
