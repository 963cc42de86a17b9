/*
 * Supplies the card of the current level with its texts and click handlers. The texts are computed
 * from the store's card properties, so they follow a change of points or level. A click on the
 * card asks the parent for the description through `emit`, while the multiplier opens a dialog of
 * its own.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { DialogAction, JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CasinoIconName } from '@/vocabulary/icons/CasinoIconName'
import { useLevelTexts } from './useLevelTexts'

export function useCasinoLoyaltyProgramCurrentLevelCard(emit: (event: 'show-description') => void) {
  const { $t } = useI18n()
  const store = useCasinoLoyaltyStore()
  const { getPointsText } = useLevelTexts()
  // The service is looked up at the click, not during setup.
  const countClick = (loyaltyProgram: string) => useAnalyticsService().clickMap({ loyaltyProgram })

  const card = computed(() => store.currentLevelCardProperties)
  // Without a multiplier the label stands with nothing after it, instead of the word "undefined".
  const multiplierText = computed(() => `${$t('TOVU_LOYALTY_PROGRAM_MULTIPLIER_TEXT')} ${card.value.multiplier ?? ''}`)

  /** The first level is no achievement, and has no description. */
  function showDescription(source: 'colorFilledZone' | 'gift'): void {
    // Returning here also keeps such a click out of the analytics.
    if (card.value.initLevel) return
    countClick(source)
    emit('show-description')
  }

  function explainMultiplier(): void {
    // The same report goes out twice, once as the dialog opens and once as it closes.
    const report = () => store.sendAnalyticsLoyaltyProgramActionButton('Multiplier')
    countClick('multiplier')
    report()
    useDialogs()
      .showDialog({
        presetName: PresetName.ALERT_SUCCESS,
        options: {
          iconName: CasinoIconName.CASINO_ROULETTE,
          iconKind: JumbotronIconKind.DEFAULT,
          fullHeight: false,
          title: multiplierText.value,
          confirmMessage: $t('TOVU_LOYALTY_PROGRAM_MULTIPLIER_ABOUT_TEXT'),
          buttons: [{ label: $t('TOVU_LOYALTY_PROGRAM_MODAL_REMAINING_BUTTON_TEXT') }],
          dataTestId: 'multiplier',
        },
      })
      .subscribe({ [DialogAction.MODAL_CLOSE]: report })
  }

  return {
    card,
    multiplierText,
    pointsText: computed(() => getPointsText(card.value.currentValue, card.value.total)),
    nextLevelText: computed(() => {
      const { total = 0, currentValue = 0, nextLevelTitle = '' } = card.value
      // At 250 of 500 points the text names the next level; at 500 of 500, or without a total, it
      // is empty.
      return total > currentValue ? $t('TOVU_LOYALTY_PROGRAM_UNTIL_NEXT_LEVEL_TITLE', { nextLevelTitle }) : ''
    }),
    showDescription,
    explainMultiplier,
  }
}
