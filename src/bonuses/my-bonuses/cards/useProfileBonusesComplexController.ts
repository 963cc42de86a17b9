import { computed } from 'vue'
import type { BonusMatrixOption } from '@/api/types/bonuses/bonuses'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { type DescriptionColumns, ProfileBonusesComplexType } from './cardRecords'

export interface ComplexOptionProps {
  /** The option's number, from 0. */
  index: number
  /** The number of the chosen option. */
  active?: number
  /** The server's name of the option. */
  name?: string | null
  /** The deposit that it takes, as money. */
  deposit: string
  /** What it gives, as money. */
  bonusAmount?: string
  /** The spins that it gives. */
  freespin?: BonusMatrixOption['freespin']
  /** Which of the two it gives. */
  type: ProfileBonusesComplexType
}

const FREESPIN_TITLES = [
  'TOVU_BONUSES_COMPLEX_FREESPIN_ONE_TITLE',
  'TOVU_BONUSES_COMPLEX_FREESPIN_TWO_TITLE',
  'TOVU_BONUSES_COMPLEX_FREESPIN_MANY_TITLE',
] as const

export function useProfileBonusesComplexController(props: ComplexOptionProps) {
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const formatMoney = useFormatMoney()

  const title = computed(() => {
    if (props.type !== ProfileBonusesComplexType.FREESPIN) {
      return $t('TOVU_BONUSES_COMPLEX_DEPOSIT_TITLE', { count: props.bonusAmount ?? '' })
    }
    const count = props.freespin?.count
    return count ? $t(LanguageMicroSettings.plural(FREESPIN_TITLES, count, i18n.locale), { count: `${count}` }) : '0'
  })

  const columns = computed((): DescriptionColumns | undefined => {
    const nominal = props.freespin?.nominal
    if (props.type === ProfileBonusesComplexType.DEFAULT || !nominal) return undefined
    return {
      titleLeft: $t('TOVU_BONUSES_COMPLEX_NOMINAL'),
      valueLeft: formatMoney(nominal),
      titleRight: $t('TOVU_BONUSES_COMPLEX_DEPOSIT_FROM'),
      valueRight: props.deposit,
    }
  })

  return { title, columns, isActive: computed(() => props.active === props.index) }
}
