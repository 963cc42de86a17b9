/*
 * Runs the form without an edit token and always outside edit mode, so a verified CPF field keeps
 * its tick; other fields stay as the schema describes them.
 */
import { computed } from 'vue'
import { decorateFields, getCpfOptions, isCpfField } from './fieldDecorations'
import { usePersonalDataInternational } from './usePersonalDataInternational'

export function usePersonalDataPage() {
  const { status, retry, profileSchema, customErrors, isSubmitPending, submit } = usePersonalDataInternational()

  return {
    status,
    retry,
    profileSchema: computed(
      () =>
        profileSchema.value &&
        decorateFields(profileSchema.value, (id, field) => (isCpfField(id) ? getCpfOptions(field, false) : undefined)),
    ),
    customErrors,
    isSubmitPending,
    onSubmit: submit,
  }
}
