import { type MaybeRefOrGetter, onScopeDispose, toValue, watch } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { importForAction } from '@/stores/snackbars/importForAction'

export interface ExcludedCountryReport {
  /** How the guest registers. */
  method: MaybeRefOrGetter<string>
  /** The note is reported after the start of the registration. */
  isStartReported: MaybeRefOrGetter<boolean>
}

/** Warns a guest whose country is not served. They may still go on with the form. */
export function useExcludedCountryDialog(
  isExcludedCountry: MaybeRefOrGetter<boolean>,
  report: ExcludedCountryReport,
): void {
  let isHere = true
  onScopeDispose(() => (isHere = false))

  async function warn() {
    const { warnOfExcludedCountry } = await importForAction(() => import('./warnOfExcludedCountry'))
    if (isHere && toValue(isExcludedCountry)) await warnOfExcludedCountry(report)
  }

  watch(
    () => toValue(isExcludedCountry),
    (isExcluded) => isExcluded && warn().catch(reportQuietly),
    { immediate: true },
  )
}
