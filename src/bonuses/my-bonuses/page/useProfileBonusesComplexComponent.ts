import { computed, onBeforeMount, ref } from 'vue'
import type { BonusCampaignType } from '@/api/enums/bonuses'
import { ProfileBonusesComplexType } from '@/bonuses/my-bonuses/cards/cardRecords'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { readList, readRecord } from '@/kernel/guards/readAnswer'
import { useLoad } from '@/kernel/load/useLoad'
import { usePaymentsDepositsNavigation } from '@/payments/core/usePaymentsDepositsNavigation'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export interface ComplexComponentProps {
  /** The bonus whose options are shown. */
  bonusId: number
  /** Its side. */
  bonusCampaignType: BonusCampaignType
  /** Its campaign, which the deposit page preselects. */
  campaignId?: number
}

export function useProfileBonusesComplexComponent(props: ComplexComponentProps) {
  const store = useProfileBonusesStore()
  const formatMoney = useFormatMoney()
  const { pushToDepositsPage } = usePaymentsDepositsNavigation()
  const selected = ref<number>()

  const matrix = useLoad(
    async () => {
      const { bonusId, bonusCampaignType } = props
      return readList(readRecord(await store.getBonusMatrix({ bonusId, bonusCampaignType })).data)
    },
    { initial: [] },
  )

  const options = computed(() =>
    matrix.data.value.map(({ name, requiredValue, bonusAmount, freespin }, index) => ({
      index,
      name,
      freespin,
      deposit: formatMoney(Number(requiredValue) || 0),
      bonusAmount: bonusAmount == null ? undefined : formatMoney(bonusAmount),
      type: freespin?.count ? ProfileBonusesComplexType.FREESPIN : ProfileBonusesComplexType.DEFAULT,
    })),
  )

  /** Where the options ask for different things, the button would promise too much before one is chosen. */
  const isSubmitShown = computed(
    () => selected.value !== undefined || new Set(matrix.data.value.map((option) => option.requirementType)).size <= 1,
  )

  async function submit() {
    const option = matrix.data.value[selected.value ?? -1]
    if (!option) return
    await pushToDepositsPage({ query: { campaignId: `${props.campaignId ?? ''}`, sum: option.requiredValue ?? '' } })
  }

  onBeforeMount(matrix.load)
  useCloseOnBack(() => store.setComplexData(null))

  return { status: matrix.status, retry: matrix.retry, options, selected, isSubmitShown, submit }
}
