import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { AvailableBonusType } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { describeReward } from '@/bonuses/my-bonuses/describeReward'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { getBonusTermsLink } from './bonusFacts'
import {
  type BonusCardProps,
  ButtonActionType,
  type CardButton,
  type CardButtonSet,
  type CardLayout,
} from './cardRecords'

/** The icon of what the bonus pays, and its number if the campaign repeats. Free bets are counted in their column. */
function getBadge({ availableBonusType, bonusNumber, maxBonusCount }: CustomerBonus): Partial<CardLayout> {
  if (availableBonusType === AvailableBonusType.FREEBET) return { bonusBadgeIcon: CommonIconName.TICKET }
  const isRepeated = !!bonusNumber && (maxBonusCount ?? 0) > 1
  return {
    bonusBadgeIcon: availableBonusType === AvailableBonusType.FREESPIN ? CommonIconName.CHERRY : CommonIconName.GIFT,
    bonusBadgeText: isRepeated ? `${bonusNumber}/${maxBonusCount}` : undefined,
  }
}

/** What all cards of a bonus share: the frame, the usual buttons with their states, and the reports of their taps. */
export function useBonusCard(props: BonusCardProps) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const currencyStore = useCurrencyStore()

  const layout = computed((): CardLayout => ({
    bonusTitle: props.bonus.campaignName ?? '',
    stepNumber: props.bonus.stepNumber ?? 0,
    stepCount: props.bonus.stepCount ?? 0,
    termsLink: getBonusTermsLink(props.bonus),
    walletBadgeText: props.walletBadgeText,
    ...getBadge(props.bonus),
  }))

  const usualButtons = computed(() => ({
    play: { id: ButtonActionType.PLAY, label: $t('TOVU_BONUSES_PLAY_BUTTON'), kind: ButtonKind.PRIMARY },
    refuse: { id: ButtonActionType.REFUSE, label: $t('TOVU_BONUSES_REFUSE_BUTTON'), kind: ButtonKind.SECONDARY },
    collect: {
      id: ButtonActionType.COLLECT,
      label: $t('TOVU_BONUSES_COLLECT_BUTTON'),
      kind: ButtonKind.PRIMARY,
      iconName: CommonIconName.CHECK_FILLED,
    },
  }))

  function withState(button: CardButton): CardButton {
    const { activeButton, bonus } = props
    if (!activeButton) return button
    const isPressed = activeButton.id === bonus.bonusId && activeButton.type === button.id
    return isPressed ? { ...button, isLoading: true } : { ...button, disabled: true }
  }

  function toButtonSet(buttons: readonly CardButton[]): CardButtonSet {
    return { buttons: buttons.map(withState), hasColumns: buttons.length > 1 }
  }

  /** Play, refuse and take part; a collection adds its amount. */
  function reportTap(id: ButtonActionType, label: string, amount?: number) {
    analytics.pushDL(id === ButtonActionType.REFUSE ? CommonEvent.ACTION_BUTTON : CommonEvent.CTA_BUTTON, {
      event_action: 'Bonus tabs button click',
      click_text: label,
      ...describeReward(props.bonus, props.activeTab),
      ...(id === ButtonActionType.COLLECT && { amount, currency: currencyStore.currency }),
    })
  }

  return { layout, usualButtons, toButtonSet, reportTap }
}
