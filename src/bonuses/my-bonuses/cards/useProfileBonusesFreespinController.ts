import { computed, type EmitFn } from 'vue'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { getBonusBalance } from './bonusFacts'
import {
  type BonusCardProps,
  ButtonActionType,
  type CardButton,
  type CollectableCardEvents,
  type DescriptionColumns,
} from './cardRecords'
import { useBonusCard } from './useBonusCard'

export interface FreespinCardProps extends BonusCardProps {
  /** One of the bonus's games is being opened. */
  isGameDetailsLoading?: boolean
}

export type FreespinCardEvents = CollectableCardEvents & { 'route-to-game-details': [bonus: CustomerBonus] }

export function useProfileBonusesFreespinController(props: FreespinCardProps, emit: EmitFn<FreespinCardEvents>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const { layout, usualButtons, toButtonSet, reportTap } = useBonusCard(props)

  const columns = computed((): DescriptionColumns => {
    const { freespin } = props.bonus
    return {
      titleLeft: $t('TOVU_BONUS_BALANCE_FREESPIN_TITLE'),
      valueLeft: formatMoney(getBonusBalance(props.bonus)),
      titleRight: $t('TOVU_BONUSES_AMOUNT_TITLE'),
      valueRight: `${freespin?.usedCount ?? 0}/${freespin?.count ?? 0}`,
    }
  })

  const buttonSet = computed(() => {
    const { freespin, transferAmount, refuseAvailable } = props.bonus
    const { play, collect, refuse } = usualButtons.value
    const buttons: CardButton[] = freespin?.nominal ? [{ ...play, isLoading: props.isGameDetailsLoading }] : []
    if (transferAmount) buttons.push({ ...collect, iconRight: true })
    else if (refuseAvailable) buttons.push(refuse)
    return toButtonSet(buttons)
  })

  function onButtonClick(id: ButtonActionType, label: string) {
    const { bonus } = props
    const balance = getBonusBalance(bonus)
    reportTap(id, label, balance)
    if (id === ButtonActionType.COLLECT) emit('collect', { bonus, balance })
    else if (id === ButtonActionType.REFUSE) emit('refuse', bonus)
    else if (bonus.freespin?.provider) emit('route-to-game-details', bonus)
    else void router.push({ name: CasinoRouteName.CASINO_LOBBY })
  }

  return { layout, columns, buttonSet, onButtonClick }
}
