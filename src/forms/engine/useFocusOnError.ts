import { toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import type { FormErrors } from '@/forms/schema/formErrors'
import { getFirstErrorMessage } from '@/forms/widgets/core/widgetHints'
import { doAfterScrollVisibilityCheck } from '@/kernel/observers/doAfterScrollVisibilityCheck'
import type { FormField } from './useFormFields'

/** Brings the first field with an error into view and focuses it. */
export function useFocusOnError(
  fields: Readonly<Ref<FormField[]>>,
  externalErrors: Readonly<Ref<FormErrors>>,
  focusOnError: MaybeRefOrGetter<boolean | undefined>,
  focusByName: (name: string) => void,
) {
  const lines = new Map<string, Element>()
  /** The form has been sent, and nothing typed since: only then may an answer move the focus. */
  let isAnswerAwaited = false

  function setLinesRef(name: string, element: unknown) {
    if (element instanceof Element) lines.set(name, element)
    else lines.delete(name)
  }

  function scrollToFirstError() {
    isAnswerAwaited = true
    if (!toValue(focusOnError)) return
    const name = fields.value.find(({ widgetProps }) => getFirstErrorMessage(widgetProps.error))?.id
    const line = name && lines.get(name)
    if (!line) return

    const focusField = () => {
      focusByName(name)
      isAnswerAwaited = false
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

  function onInput() {
    isAnswerAwaited = false
  }

  watch(externalErrors, () => {
    if (isAnswerAwaited) scrollToFirstError()
  })

  return { setLinesRef, scrollToFirstError, onInput }
}
