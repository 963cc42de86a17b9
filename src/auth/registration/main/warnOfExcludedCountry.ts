/*
 * Shows the dialog about a country that is not served and reports both the note and the guest's
 * answer to it. The dialog opens at once, while the report of the note waits until the start of
 * the registration has been reported.
 */
import { toValue } from 'vue'
import { waitForReportCondition } from '@/auth/registration/analytics/waitForReportCondition'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import RegistrationExcludedCountryModal from './RegistrationExcludedCountryModal.vue'
import { reportExcludedCountryClick, reportExcludedCountryNote } from './reportExcludedCountry'
import type { ExcludedCountryReport } from './useExcludedCountryDialog'

const EXCLUDED_COUNTRY_DIALOG_ID = 'registration-excluded-country'

export async function warnOfExcludedCountry({ method, isStartReported }: ExcludedCountryReport): Promise<void> {
  const { $t } = useI18n()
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
      // The method is read at the moment of the click, since the guest may have changed it while
      // the dialog was open.
      [DialogAction.CONFIRM]: () => reportExcludedCountryClick(CommonEvent.CTA_BUTTON, 'Continue', toValue(method)),
      [DialogAction.MODAL_CLOSE]: () => reportExcludedCountryClick(CommonEvent.ACTION_BUTTON, 'Close', toValue(method)),
    })
  // Waits after the subscription is in place, so a click made in the meantime is still reported.
  // If the condition is not met, the note goes unreported.
  if (await waitForReportCondition(() => toValue(isStartReported))) reportExcludedCountryNote(toValue(method))
}
