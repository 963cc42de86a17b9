import { watch } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getRefWidgetBadge } from './getRefWidgetBadge'
import { useReferralProgramStore } from './useReferralProgramStore'

/** Gives the profile's referral row its badge. The record is asked for only when the menu has such a row. */
export function useReferralRowBadge(getRows: () => readonly NavigationItem[]) {
  const { $t } = useI18n()
  const store = useReferralProgramStore()
  const isReferralRow = (row: NavigationItem) => Boolean(row.props?.isReferralPage)

  watch(
    () => getRows().some(isReferralRow),
    (hasRow) => hasRow && store.setProgramReferral(),
    { immediate: true },
  )

  return (row: NavigationItem): NavigationItem => {
    const badge = isReferralRow(row) && getRefWidgetBadge($t, store.programReferral)
    return badge ? { ...row, props: { ...row.props, badge } } : row
  }
}
