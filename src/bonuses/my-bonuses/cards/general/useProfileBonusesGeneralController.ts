import { computed, type EmitFn } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BonusStatus, type CustomerBonusState, RequirementType } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { findRequirement, hasFreebetsInPlay, isComplexBonus } from '@/bonuses/my-bonuses/cards/bonusFacts'
import {
  type BonusCardProps,
  ButtonActionType,
  type CardButtonSet,
  InfoStatusType,
} from '@/bonuses/my-bonuses/cards/cardRecords'
import { useBonusCard } from '@/bonuses/my-bonuses/cards/useBonusCard'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { BUTTON_ROUTES, useGeneralCardButtons } from './useGeneralCardButtons'
import { useGeneralCardDescription } from './useGeneralCardDescription'
import { useGeneralCardProgress } from './useGeneralCardProgress'

export interface GeneralCardProps extends BonusCardProps {
  /** The section that the card stands in. */
  bonusState?: CustomerBonusState
}

export type GeneralCardEvents = {
  play: [bonus: CustomerBonus]
  refuse: [bonus: CustomerBonus]
  complex: [bonus: CustomerBonus]
  confirmation: [bonus: CustomerBonus]
}

export function useProfileBonusesGeneralController(props: GeneralCardProps, emit: EmitFn<GeneralCardEvents>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const currencyStore = useCurrencyStore()
  const { layout, usualButtons, toButtonSet, reportTap } = useBonusCard(props)
  const { buttons, depositLine } = useGeneralCardButtons(props, () => usualButtons.value.refuse)
  const progressSteps = useGeneralCardProgress(() => props.bonus)

  const isComplex = computed(() => isComplexBonus(props.bonus))
  const walletStatus = computed(() => (siteConfig.sportBonusWalletEnabled ? props.bonus.bonusStatus : undefined))
  /** Another bonus must end before this one can start. */
  const blocker = computed(() => findRequirement(props.bonus, RequirementType.CLOSE_ACTIVE_BONUS))

  const statusType = computed(() => {
    if (hasFreebetsInPlay(props.bonus)) return InfoStatusType.FREEBET_IN_PLAY
    return blocker.value && InfoStatusType.COMPLETE_ACTIVE_COMPAIGN
  })

  const status = computed(() => {
    if (walletStatus.value === BonusStatus.PENDING_BET_RESULTS) return { text: $t('TOVU_PENDING_BET_RESULTS') }
    if (walletStatus.value === BonusStatus.WAIT_WAGERING_COMPLETE) return { text: $t('TOVU_WAIT_WAGERING_COMPLETE') }
    const text = hasFreebetsInPlay(props.bonus) ? $t('TOVU_BONUSES_FREEBET_IN_PROGRESS') : blocker.value?.name
    return text ? { text, isLowerCase: true } : undefined
  })

  const buttonSet = computed((): CardButtonSet => {
    const isWaiting = !!walletStatus.value && walletStatus.value !== BonusStatus.UNKNOWN
    if (isWaiting || statusType.value) return toButtonSet([])
    if (!isComplex.value) return toButtonSet(buttons.value)
    const choose = { id: ButtonActionType.COMPLEX, label: $t('TOVU_BONUSES_COMPLEX_GET'), kind: ButtonKind.MONOCHROME }
    return { buttons: [choose], hasColumns: false }
  })

  function goToDeposit({ campaignId, campaignName }: CustomerBonus) {
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICKS,
      event_label: 'Bonuses page',
      bonus_name: campaignName,
      bonus_min_deposit: findRequirement(props.bonus, RequirementType.DEPOSIT)?.requiredValue,
      currency: currencyStore.currency,
    })
    return router.push({ name: RouteName.DEPOSITS, query: { campaignId: String(campaignId) } })
  }

  function onButtonClick(id: ButtonActionType, label: string) {
    const { bonus } = props
    const name = BUTTON_ROUTES[id]
    if (name) return name === RouteName.DEPOSITS ? goToDeposit(bonus) : router.push({ name })
    if (id === ButtonActionType.COMPLEX) return emit('complex', bonus)

    reportTap(id, label)
    if (id === ButtonActionType.REFUSE) return emit('refuse', bonus)
    return id === ButtonActionType.CONFIRMATION ? emit('confirmation', bonus) : emit('play', bonus)
  }

  return {
    ...useGeneralCardDescription(() => props.bonus),
    layout: computed(() => (isComplex.value ? { ...layout.value, stepCount: 0 } : layout.value)),
    depositLine: computed(() => (isComplex.value ? undefined : depositLine.value)),
    isAwaitingResults: computed(() => walletStatus.value === BonusStatus.PENDING_BET_RESULTS),
    progressSteps,
    status,
    statusType,
    buttonSet,
    onButtonClick,
  }
}
