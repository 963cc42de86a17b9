import { computed, type EmitFn } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getBonusBalance } from './bonusFacts'
import {
  type BonusCardProps,
  ButtonActionType,
  type CardButton,
  type CollectableCardEvents,
  type DescriptionColumns,
} from './cardRecords'
import { useBonusCard } from './useBonusCard'

export function useProfileBonusesFreebetController(props: BonusCardProps, emit: EmitFn<CollectableCardEvents>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const { isEGSHomePageType } = useHomePageType()
  const { layout, usualButtons, toButtonSet, reportTap } = useBonusCard(props)

  const collectable = computed(() => props.bonus.transferAmount ?? 0)
  const freebetsLeft = computed(() => props.bonus.freebet?.totalAvailable ?? 0)

  const columns = computed((): DescriptionColumns => {
    const { maxBonusCount } = props.bonus
    const showsMoney = collectable.value > 0 || !maxBonusCount
    return {
      titleLeft: $t('TOVU_BONUSES_FREEBET_AMOUNT'),
      valueLeft: formatMoney(getBonusBalance(props.bonus)),
      badgeCountLeft: freebetsLeft.value,
      titleRight: showsMoney ? $t('TOVU_BONUS_BALANCE_AVAILABLE_BONUS_TITLE') : $t('TOVU_BONUSES_FREEBET_AVAILABLE'),
      valueRight: showsMoney ? formatMoney(collectable.value) : `${freebetsLeft.value}/${maxBonusCount}`,
    }
  })

  const buttonSet = computed(() => {
    const { play, collect, refuse } = usualButtons.value
    const buttons: CardButton[] = freebetsLeft.value ? [play] : []
    if (collectable.value > 0) buttons.push(collect)
    else if (props.bonus.refuseAvailable) buttons.push(refuse)
    return toButtonSet(buttons)
  })

  function onButtonClick(id: ButtonActionType, label: string) {
    const { bonus } = props
    reportTap(id, label, collectable.value)
    if (id === ButtonActionType.COLLECT) emit('collect', { bonus, balance: getBonusBalance(bonus) })
    else if (id === ButtonActionType.REFUSE) emit('refuse', bonus)
    else {
      useSlipPayerStore().choosePayer(bonus)
      void router.push({ name: isEGSHomePageType.value ? RouteName.SPORTLINE_LIVE_EVENTS : RouteName.HOME })
    }
  }

  return { layout, columns, buttonSet, onButtonClick }
}
