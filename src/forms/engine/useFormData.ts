import { computed, shallowReactive, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { FormFieldTouchedStrategy, type FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataEvent, FormDataMap } from '@/forms/schema/formValues'
import { isFile } from '@/kernel/media/FileUtils'
import {
  getAllFieldNames,
  getArrayTypeFields,
  getFormDataObject,
  getInitialFormDataMap,
  getObjectTypeFields,
  isEmptyDefaultValue,
  updateFormDataDefaultValues,
} from './formDataMap'

/** Copies that a screen may edit before it restores them. */
export interface FormSnapshot {
  formData: FormDataMap
  touched: Set<string>
}

export interface FormSchemas {
  schema: MaybeRefOrGetter<FormSchema>
  uiSchema: MaybeRefOrGetter<FormUiSchema>
}

function hasValueChanged(current: unknown, initial: unknown): boolean {
  if (isFile(current) && isFile(initial)) return current.name !== initial.name
  return current && initial ? current !== initial : !current !== !initial
}

/** The values of one form, and which of its keys the customer has touched. */
export function useFormData({ schema, uiSchema }: FormSchemas) {
  const getDefaults = () => getInitialFormDataMap(toValue(schema), toValue(uiSchema))
  const creationMap = getDefaults()
  let initialMap = creationMap
  // An emptied key is absent, just like one that was never edited; only this tells the two apart.
  const clearedKeys = new Set<string>()

  const formDataMap = shallowRef<FormDataMap>({ ...creationMap })
  const touched = shallowReactive(new Set<string>())
  const formData = computed(() => getFormDataObject(formDataMap.value, toValue(schema)))
  const allFieldNames = computed(() => getAllFieldNames(toValue(schema)))

  function getTouchedStrategy(key: string): FormFieldTouchedStrategy {
    return toValue(uiSchema).fields?.[splitDataKey(key).field]?.touchedStrategy ?? FormFieldTouchedStrategy.Blur
  }

  function setTouched(keys: Iterable<string>) {
    touched.clear()
    for (const key of keys) touched.add(key)
  }

  function handleFieldInput({ name, value, fieldOriginalName }: FormDataEvent) {
    const isPristine = isEmptyDefaultValue({ name, value, uiSchema: toValue(uiSchema) })
    // The validator knows only absent values as missing, so an emptied required field must lose its key.
    const isMissing = !value && !!toValue(schema).required?.includes(name)
    const dataMap = { ...formDataMap.value }
    if (value === undefined || isMissing || isPristine) {
      delete dataMap[name]
      clearedKeys.add(name)
    } else {
      dataMap[name] = value
      clearedKeys.delete(name)
    }
    formDataMap.value = dataMap

    if (isPristine) {
      touched.delete(name)
      return
    }
    if (fieldOriginalName) touched.add(fieldOriginalName)
    if (getTouchedStrategy(name) === FormFieldTouchedStrategy.Change) touched.add(name)
  }

  function handleFieldBlur({ name }: FormDataEvent) {
    const isChanged = hasValueChanged(formDataMap.value[name], initialMap[name])
    if (isChanged && getTouchedStrategy(name) === FormFieldTouchedStrategy.Blur) touched.add(name)
  }

  function setTouchedOnSubmit() {
    setTouched(allFieldNames.value)
  }

  function replaceState(dataMap: FormDataMap, touchedKeys: Iterable<string>) {
    formDataMap.value = dataMap
    clearedKeys.clear()
    setTouched(touchedKeys)
  }

  /** Returns to the defaults that the form was created with, not to later ones. */
  function resetFormData() {
    replaceState({ ...creationMap }, [])
  }

  function getSnapshot(): FormSnapshot {
    return { formData: { ...formDataMap.value }, touched: new Set(touched) }
  }

  /** Only the keys that the schema names come back; the items of lists do not. */
  function restoreFormDataFromSnapShot(snapshot: FormSnapshot) {
    const names = allFieldNames.value
    const entries = Object.entries(snapshot.formData).filter(([key, value]) => names.has(key) && value !== undefined)
    replaceState(
      Object.fromEntries(entries),
      [...snapshot.touched].filter((key) => names.has(key)),
    )
  }

  function refreshFormData() {
    const updatedDefaults = getDefaults()
    const dataMap = updateFormDataDefaultValues({
      fieldNames: allFieldNames.value,
      updatedDefaults,
      currentFormData: formDataMap.value,
      initialFormData: initialMap,
      objectTypeFields: getObjectTypeFields(toValue(schema)),
      arrayTypeFields: getArrayTypeFields(toValue(schema)),
    })
    for (const key of clearedKeys) {
      // The very default that the customer removed must not come back; another one may.
      if (updatedDefaults[key] === initialMap[key]) delete dataMap[key]
      else clearedKeys.delete(key)
    }
    formDataMap.value = dataMap
    initialMap = updatedDefaults
  }

  watch(() => toValue(uiSchema).fields, refreshFormData, { deep: true })
  // Screens show a form before its schema has loaded, and a field gets its default only once the schema names it.
  watch(allFieldNames, (names, previous) => {
    if ([...names].some((name) => !previous.has(name))) refreshFormData()
  })

  return {
    formData,
    formDataMap,
    touched,
    handleFieldInput,
    handleFieldBlur,
    getSnapshot,
    restoreFormDataFromSnapShot,
    setTouchedOnSubmit,
    resetFormData,
    refreshFormData,
  }
}
