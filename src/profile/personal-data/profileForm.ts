import { CustomerFieldType } from '@/api/enums/auth'
import type { UiFormField } from '@/api/types/forms'
import type { ProfileForm } from '@/api/types/customer/profile'
import type { FormDataObject, FormDataValue } from '@/forms/schema/formValues'
import { parseFormSchema } from '@/forms/schema/parseFormSchema'
import { mapFormData } from '@/forms/server/formParams'
import { isUiFormSchema } from '@/forms/server/isUiFormSchema'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { isSamePlainObject } from '@/kernel/values/equality'

export const getFields = (form?: ProfileForm | null) => form?.uiFormSchema?.fields ?? []

type FieldValue = FormDataValue | null | undefined

const isSameValue = (id: string, one: FieldValue, other: FieldValue) =>
  isSamePlainObject(mapFormData({ [id]: one ?? null }), mapFormData({ [id]: other ?? null }))

/** Whether the form shows these values as saved. Its token and hidden switches are no values of the customer's. */
export function holdsValues(form: ProfileForm, data: FormDataObject): boolean {
  const shown = getFields(form).filter(({ id, hidden }) => !hidden && id !== 'TOKEN' && id in data)
  return shown.length > 0 && shown.every(({ id, defaultValue }) => isSameValue(id, defaultValue, data[id]))
}

/** Takes what the customer has left as it was `shown` from the `current` form: it may have been changed elsewhere. */
export function renewUntouched(data: FormDataObject, shown: ProfileForm, current: ProfileForm): FormDataObject {
  const isUntouched = ({ id, defaultValue }: UiFormField) => id !== 'TOKEN' && isSameValue(id, defaultValue, data[id])
  const untouchedIds = new Set(getFields(shown).flatMap((field) => (isUntouched(field) ? field.id : [])))
  // The data leave an empty field out.
  const renewed = getFields(current).filter(
    ({ id, defaultValue }) => untouchedIds.has(id) && (id in data || defaultValue),
  )
  return { ...data, ...Object.fromEntries(renewed.map(({ id, defaultValue }) => [id, defaultValue ?? null])) }
}

export function mapFields(form: ProfileForm, change: (field: UiFormField) => UiFormField): ProfileForm {
  return { ...form, uiFormSchema: { ...form.uiFormSchema, fields: getFields(form).map(change) } }
}

/** The server's form without its subscription switch, which has a page of its own. Throws when it cannot be shown. */
export function readProfileForm(answer?: ProfileForm | null): ProfileForm {
  const form = readRecord(answer, { formValidationSchema: isString, uiFormSchema: isUiFormSchema })
  parseFormSchema(form.formValidationSchema ?? '')
  return mapFields(form, (field) => (field.id === CustomerFieldType.SUBSCRIBE ? { ...field, hidden: true } : field))
}

/** Until the registration is finished, the form keeps its fields; those that the server has taken become locked. */
export function lockAcceptedFields(form: ProfileForm, answer: ProfileForm): { form: ProfileForm; goneIds: string[] } {
  const remaining = answer.uiFormSchema?.order ?? []
  const goneIds = (form.uiFormSchema?.order ?? []).filter((id) => !remaining.includes(id))
  const lock = (field: UiFormField) => {
    const current = getFields(answer).find(({ id, disabled }) => disabled && id === field.id) ?? field
    return goneIds.includes(field.id) ? { ...current, disabled: true } : current
  }
  return { form: mapFields(form, lock), goneIds }
}
