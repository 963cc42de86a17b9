import { computed, type EmitFn } from 'vue'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { type BonusCardProps, ButtonActionType, type CollectableCardEvents } from './cardRecords'
import { useBonusCard } from './useBonusCard'

export function useProfileBonusesTransferController(props: BonusCardProps, emit: EmitFn<CollectableCardEvents>) {
  const formatMoney = useFormatMoney()
  const { layout, usualButtons, toButtonSet, reportTap } = useBonusCard(props)

  const amountText = computed(() => {
    const { transferAmount } = props.bonus
    return transferAmount == null ? undefined : formatMoney(transferAmount)
  })

  const buttonSet = computed(() => {
    const { transferAmount, refuseAvailable } = props.bonus
    if (transferAmount) return toButtonSet([usualButtons.value.collect])
    return toButtonSet(transferAmount === 0 && refuseAvailable ? [usualButtons.value.refuse] : [])
  })

  function onButtonClick(id: ButtonActionType, label: string) {
    const { bonus } = props
    const balance = bonus.transferAmount ?? 0
    reportTap(id, label, balance)
    if (id === ButtonActionType.COLLECT) emit('collect', { bonus, balance })
    else emit('refuse', bonus)
  }

  return { layout, amountText, buttonSet, onButtonClick }
}
