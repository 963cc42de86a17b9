import { toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import type { FormErrors } from '@/forms/schema/formErrors'
import { getFirstErrorMessage } from '@/forms/widgets/core/widgetHints'
import { doAfterScrollVisibilityCheck } from '@/kernel/observers/doAfterScrollVisibilityCheck'
import { isSamePlainObject } from '@/kernel/values/equality'
import type { FormField } from './useFormFields'

/** Brings the first field with an error into view and focuses it. */
export function useFocusOnError(
  fields: Readonly<Ref<FormField[]>>,
  externalErrors: Readonly<Ref<FormErrors>>,
  focusOnError: MaybeRefOrGetter<boolean | undefined>,
  focusByName: (name: string) => void,
) {
  const lines = new Map<string, Element>()
  let isErrorFocused = false

  function setLinesRef(name: string, element: unknown) {
    if (element instanceof Element) lines.set(name, element)
    else lines.delete(name)
  }

  function scrollToFirstError() {
    if (!toValue(focusOnError)) return
    const name = fields.value.find(({ widgetProps }) => getFirstErrorMessage(widgetProps.error))?.id
    const line = name && lines.get(name)
    if (!line) return

    const focusField = () => {
      focusByName(name)
      isErrorFocused = true
    }
    doAfterScrollVisibilityCheck(line, {
      observerOptions: { threshold: 1 },
      callbackIfVisible: focusField,
      callbackIfUnavailable: focusField,
      callbackIfHidden() {
        // The middle of the screen is clear of the bars at its edges.
        line.scrollIntoView({ block: 'center' })
        focusField()
      },
    })
  }

  function clearFocusOnErrorMark() {
    isErrorFocused = false
  }

  // The record is rebuilt on every key. Only news may move the focus, or it would leave the field being typed in.
  watch(externalErrors, (errors, previous) => {
    const hasNews = Object.keys(errors).some((name) => !isSamePlainObject(errors[name], previous[name]))
    if (hasNews && !isErrorFocused) scrollToFirstError()
  })

  return { setLinesRef, scrollToFirstError, clearFocusOnErrorMark }
}
