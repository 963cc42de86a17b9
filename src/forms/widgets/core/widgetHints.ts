import { isHintLink } from '@/forms/inputs/frame/hintProps'
import type { FormErrorValue } from '@/forms/schema/formErrors'
import type { FormFieldOptions } from '@/forms/schema/FormUiSchema'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { isString } from '@/kernel/guards/guards'

const asText = (value: unknown) => (isString(value) ? value : undefined)

/** The one line that a control has room for: of several parts or items, the first that is wrong. */
export function getFirstErrorMessage(error: FormErrorValue | undefined): string | undefined {
  return isString(error) ? error : Object.values(error ?? {}).find(Boolean)
}

export function getErrorFields(options: FormFieldOptions | undefined, error: FormErrorValue | undefined) {
  return { error: getFirstErrorMessage(error) || asText(options?.error) }
}

export function getHintLinkFields(options: FormFieldOptions | undefined) {
  return { hintLink: isHintLink(options?.hintLink) ? options.hintLink : undefined }
}

export function getHintFields(options: FormFieldOptions | undefined, hintMessage: string | undefined) {
  return { hint: hintMessage || asText(options?.hint) }
}

/** The left line under a control. The right one comes with the options. */
export function getWrapperHintProperties({
  options,
  error,
  hintMessage,
}: Pick<FormWrapperWidgetProps, 'options' | 'error' | 'hintMessage'>) {
  return { ...getErrorFields(options, error), ...getHintFields(options, hintMessage), ...getHintLinkFields(options) }
}
