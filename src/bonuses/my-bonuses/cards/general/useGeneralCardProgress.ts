/*
 * Turns the requirements of a bonus into progress steps, keeping their order. The computed leaves
 * out what the card tells elsewhere, toSteps makes one step or none of each remaining requirement,
 * and the end date goes on the last step that is left.
 */
import { computed } from 'vue'
import { BonusStep, RequirementType, RequirementValueType } from '@/api/enums/bonuses'
import type { CustomerBonus, CustomerBonusRequirement } from '@/api/types/bonuses/bonuses'
import { findRequirement, isComplexBonus } from '@/bonuses/my-bonuses/cards/bonusFacts'
import type { ProgressStep } from '@/bonuses/my-bonuses/cards/cardRecords'
import { isString } from '@/kernel/guards/guards'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { ProgressKind } from '@/ui-kit/status/progress/progressOptions'

/**
 * The larger result of the two amounts is used for both, so they match: 5 of 10 goes without
 * decimals, while 5.5 of 10 and 0 of 10 show two on each side.
 */
const getDecimals = (value: number) => (value !== 0 && Number.isInteger(value) ? 0 : 2)

/** One bar for each requirement that can be measured. */
export function useGeneralCardProgress(getBonus: () => CustomerBonus) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()

  function toSteps(requirement: CustomerBonusRequirement): ProgressStep[] {
    const { type, name, currentValue, requiredValue, valueType, progressBarValue } = requirement
    // Without both values as text there is nothing to measure, and the empty array vanishes in
    // flatMap.
    if (!isString(currentValue) || !isString(requiredValue)) return []
    const [current, required] = [Number(currentValue), Number(requiredValue)]
    const decimals = Math.max(getDecimals(current), getDecimals(required))
    const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals }
    return [
      {
        value: progressBarValue ?? 0,
        stepName: name ?? '',
        kind: ProgressKind.DEFAULT,
        current:
          type === RequirementType.BET_COUNT ? currentValue : formatMoney(current, { ...digits, hideCurrency: true }),
        total:
          valueType === RequirementValueType.COUNT
            ? $t('TOVU_BONUS_WIDGET_BETS_REMAINING_COUNT', { betsTotal: requiredValue })
            : formatMoney(required, digits),
      },
    ]
  }

  return computed((): ProgressStep[] => {
    const bonus = getBonus()
    const requirements = bonus.requirements ?? []
    // A lone CLOSE_ACTIVE_BONUS gives no bar; beside other requirements it is treated like them.
    const isOnlyBlocked = requirements.length === 1 && requirements[0]?.type === RequirementType.CLOSE_ACTIVE_BONUS
    if (isOnlyBlocked || isComplexBonus(bonus)) return []

    // Until the bonus starts, its deposit is told by the button or by a line of its own.
    const toldElsewhere = bonus.step === BonusStep.REQUIREMENTS && findRequirement(bonus, RequirementType.DEPOSIT)
    // Compares by identity, so only the first deposit requirement is left out. Once the bonus has
    // started, toldElsewhere is false and every requirement stays.
    const steps = requirements.filter((requirement) => requirement !== toldElsewhere).flatMap(toSteps)
    const last = steps.at(-1)
    // Set after the filtering, so that the date sits on a bar that is shown. The step was newly
    // made by toSteps, so the bonus itself is not changed.
    if (last) last.expirationDate = bonus.availableBefore
    return steps
  })
}
