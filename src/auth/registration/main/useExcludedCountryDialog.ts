import { type MaybeRefOrGetter, toValue, watch } from 'vue'
import { waitForReportCondition } from '@/auth/registration/analytics/waitForReportCondition'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { reportExcludedCountryClick, reportExcludedCountryNote } from './reportExcludedCountry'

const RegistrationExcludedCountryModal = getAsyncComponent(() => import('./RegistrationExcludedCountryModal.vue'))

export const EXCLUDED_COUNTRY_DIALOG_ID = 'registration-excluded-country'

/** Warns a guest whose country is not served. They may still go on with the form. */
export function useExcludedCountryDialog(
  isExcludedCountry: MaybeRefOrGetter<boolean>,
  method: MaybeRefOrGetter<string>,
  isStartReported: MaybeRefOrGetter<boolean> = true,
): void {
  const { $t } = useI18n()

  async function warn() {
    useDialogs()
      .showDialog({
        id: EXCLUDED_COUNTRY_DIALOG_ID,
        presetName: PresetName.CMS_MODAL,
        options: {
          modalComponent: DialogComponent.CustomModal,
          customComponent: RegistrationExcludedCountryModal,
          title: $t('TOVU_IMPORTANT_TITLE'),
          fullHeight: false,
          iconName: undefined,
          buttons: [{ action: DialogAction.CONFIRM, label: $t('TOVU_NEXT') }],
        },
      })
      .subscribe({
        [DialogAction.CONFIRM]: () => reportExcludedCountryClick(CommonEvent.CTA_BUTTON, 'Continue', toValue(method)),
        [DialogAction.MODAL_CLOSE]: () =>
          reportExcludedCountryClick(CommonEvent.ACTION_BUTTON, 'Close', toValue(method)),
      })
    if (await waitForReportCondition(() => toValue(isStartReported))) reportExcludedCountryNote(toValue(method))
  }

  watch(
    () => toValue(isExcludedCountry),
    (isExcluded) => isExcluded && warn(),
    { immediate: true },
  )
}
