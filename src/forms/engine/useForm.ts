/*
 * Joins the values, validation, server errors, button and focus of one form, and turns what its
 * widgets report into the form's events. An input, change or blur is first stored, then validated,
 * and reported from a whenChecked callback, so that the output is read when the callback runs and
 * not when the event came. A submit takes the same path but is dropped if the data changed while
 * it waited. The values and touched keys belong to useFormData; the validator and the external
 * errors are given them to work with.
 */
import { computed, toValue, type EmitFn, type MaybeRefOrGetter } from 'vue'
import { mergeErrors, type FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormErrorPatterns, FormSubmitButton } from '@/forms/schema/FormUiSchema'
import type { FormDataEvent, FormDataMap } from '@/forms/schema/formValues'
import { getErrorsMapForOutput } from '@/forms/validation/groupErrorsByField'
import { useExternalErrors } from '@/forms/validation/useExternalErrors'
import { useFormValidator } from '@/forms/validation/useFormValidator'
import { isSamePlainObject } from '@/kernel/values/equality'
import { ButtonType } from '@/ui-kit/buttons/ButtonType'
import type { FormWidgetListeners, VFormEvents } from './formContract'
import { useFocusOnError } from './useFocusOnError'
import { useFormData, type FormSchemas, type FormSnapshot } from './useFormData'
import { useFormFields } from './useFormFields'
import { useIsFormReady } from './useIsFormReady'

interface FormOptions extends FormSchemas {
  customErrors: MaybeRefOrGetter<FormCustomErrors | null | undefined>
  errorPatterns: MaybeRefOrGetter<FormErrorPatterns>
  isPending: MaybeRefOrGetter<boolean | undefined>
  focusOnError: MaybeRefOrGetter<boolean | undefined>
  validationDisabled: boolean
  focusByName: (name: string) => void
}

/** Enter submits a form of several fields only when its button is of the type "submit". */
function getSubmitButtonProperties(button: FormSubmitButton): FormSubmitButton {
  // The type stands after the spread and overrides the button's own, while an explicit fullWidth
  // of false is kept.
  return { ...button, type: ButtonType.SUBMIT, fullWidth: button.fullWidth ?? true }
}

function isSameData(before: FormDataMap, now: FormDataMap): boolean {
  // The keys of both maps are compared, so a value that was added or removed counts as a change,
  // not just a different one.
  return Object.keys({ ...before, ...now }).every((key) => isSamePlainObject(before[key], now[key]))
}

export function useForm(options: FormOptions, emit: EmitFn<VFormEvents>) {
  const data = useFormData(options)
  const { formData, formDataMap, touched } = data
  const { externalErrors } = useExternalErrors({ ...options, formDataMap })
  const { validate, whenChecked, schemaErrors, haveAnyValidationErrors, resetErrors } = useFormValidator({
    ...options,
    touched,
  })

  // Merged only for display at the fields; an output keeps the two kinds of errors in separate
  // maps.
  const errors = computed(() => mergeErrors(externalErrors.value, schemaErrors.value))
  const { fields } = useFormFields({ ...options, formData, errors })
  const errorFocus = useFocusOnError(fields, externalErrors, options.focusOnError, options.focusByName)

  const hasErrors = () => haveAnyValidationErrors.value || Object.keys(externalErrors.value).length > 0
  const isReady = useIsFormReady({ ...options, formDataMap, hasErrors })
  const buttonProps = computed<FormSubmitButton | undefined>(() => {
    const { submitButton } = toValue(options.uiSchema)
    if (!submitButton) return undefined
    // Loading and disabled come after the spread, so the form's state replaces whatever the UI
    // schema says about them.
    return {
      ...getSubmitButtonProperties(submitButton),
      isLoading: toValue(options.isPending),
      disabled: !isReady.value,
    }
  })

  const blurHandlers: ((output: FormOutput) => void)[] = []
  let isSubmitWaiting = false

  // The field is "" for outputs that concern the whole form, such as a submit. The data is copied
  // one level deep, so keys that a listener sets on it do not reach the computed value.
  function getOutput(field = ''): FormOutput {
    return {
      formData: { ...formData.value },
      errors: getErrorsMapForOutput(schemaErrors.value),
      customErrors: getErrorsMapForOutput(externalErrors.value),
      field,
    }
  }

  function storeValue(event: FormDataEvent, report: (output: FormOutput) => void) {
    // Typing ends the wait for the server's answer, so errors that arrive later do not pull the
    // focus away.
    errorFocus.onInput()
    data.handleFieldInput(event)
    // Must follow the storing, because formData is computed from the map that the line above
    // replaces.
    validate(formData.value)
    return whenChecked(() => report(getOutput(event.name)))
  }

  function onBlur(event: FormDataEvent) {
    data.handleFieldBlur(event)
    validate(formData.value)
    return whenChecked(() => {
      const output = getOutput(event.name)
      emit('blur', output)
      for (const handler of blurHandlers) handler(output)
    })
  }

  // Widgets pass their own key with most events, but a hint link reports only its side, so the
  // name is taken from here.
  function getWidgetListeners(name: string): FormWidgetListeners {
    return {
      input: (event) => storeValue(event, (output) => emit('input', output)),
      change: (event) => storeValue(event, (output) => emit('change', output)),
      focus: (event) => whenChecked(() => emit('focus', getOutput(event.name))),
      blur: onBlur,
      filled: (field) => whenChecked(() => emit('filled', field)),
      'icon-prefix-click': (field) => emit('icon-prefix-click', field),
      'icon-suffix-click': (field) => emit('icon-suffix-click', field),
      'suffix-button-click': (field) => emit('suffix-button-click', field),
      'hint-link-clicked': (side) => emit('hint-link-clicked', name, side),
    }
  }

  function showValidationErrors() {
    // Touching comes before validating, because the validator works with the same set of touched
    // keys.
    data.setTouchedOnSubmit()
    validate(formData.value)
  }

  function submit(event?: Event) {
    // Keeps the browser from sending the form itself. A call through a template reference may come
    // without an event.
    event?.preventDefault()
    // The screen has not heard of the first press yet, so it cannot turn a second one away.
    if (isSubmitWaiting) return
    isSubmitWaiting = true
    // Each edit replaces the map instead of changing it, so this reference keeps the values as
    // they were at the press.
    const pressedData = formDataMap.value
    showValidationErrors()
    // If the checks fail to load, the callback does not run, and only the finally lowers the flag
    // for another press. The rejection itself is left to surface.
    void whenChecked(() => {
      isSubmitWaiting = false
      // The checks can take a while to load, and half an amount that is being typed by then must not be paid.
      if (!isSameData(pressedData, formDataMap.value)) return
      // Goes before the event, so that the form already awaits an answer when the screen hears of
      // the submit and server errors can move the focus.
      errorFocus.scrollToFirstError()
      emit('submit', getOutput())
    }).finally(() => (isSubmitWaiting = false))
  }

  function reset() {
    // Nothing is validated after the reset, so required fields that are empty again show no error.
    data.resetFormData()
    resetErrors()
  }

  function restoreFromSnapShot(snapshot: FormSnapshot, shouldValidate = false) {
    data.restoreFormDataFromSnapShot(snapshot)
    if (shouldValidate) validate(formData.value)
  }

  function addEventListener(eventName: 'blur', handler: (output: FormOutput) => void) {
    if (eventName === 'blur') blurHandlers.push(handler)
  }

  return {
    fields,
    buttonProps,
    setLinesRef: errorFocus.setLinesRef,
    getWidgetListeners,
    // The wrapper drops the click's arguments, which would otherwise be taken for the field name.
    onDisabledButtonClick: () => emit('disabled-button-click', getOutput()),
    refreshFormData: data.refreshFormData,
    submit,
    reset,
    getSnapshot: data.getSnapshot,
    restoreFromSnapShot,
    getCurrentOutput: () => getOutput(),
    showValidationErrors,
    addEventListener,
  }
}
