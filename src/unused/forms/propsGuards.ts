/*
 * Type guards that check values of unknown shape against the props of form inputs. Each one first
 * makes sure that it has a record, then tests the fields it knows; other fields do not matter.
 */
import type { FileMultipleInputProps } from '@/forms/files/fileInputProps'
import { type InputHintProps, isHintLink } from '@/forms/inputs/frame/hintProps'
import type { VSelectOption } from '@/forms/selects/VSelectOption'
import {
  isNullOrUndefined,
  isString,
  isOptionalArray,
  isOptionalNumber,
  isOptionalString,
  isRecord,
  isUndefined,
} from '@/kernel/guards/guards'
import { isArrayOf } from '@/kernel/guards/listGuards'

export function isFileMultipleInputProps(value: unknown): value is FileMultipleInputProps {
  // Here `error` and `errorRight` are lists, while `isInputHintProps` wants strings under the same
  // names. Of `fileTypes` only the outer shape is checked, not its entries.
  return (
    isRecord(value) &&
    [value.name, value.label, value.placeholder].every(isOptionalString) &&
    [value.error, value.errorRight].every(isOptionalArray) &&
    isOptionalNumber(value.max) &&
    (isUndefined(value.fileTypes) || isRecord(value.fileTypes))
  )
}

export function isValidVSelectOption(value: unknown): value is VSelectOption {
  // Both fields are required: `{ value: 5, label: 'Five' }` fails on its numeric value.
  return isRecord(value) && isString(value.value) && isString(value.label)
}

export function isValidVSelectOptions(value: unknown): value is VSelectOption[] {
  return isArrayOf(isValidVSelectOption, value)
}

export function isInputHintProps(value: unknown): value is InputHintProps {
  return (
    isRecord(value) &&
    [value.error, value.errorRight, value.hint, value.hintRight].every(isOptionalString) &&
    [value.hintLink, value.hintLinkRight].every((link) => isNullOrUndefined(link) || isHintLink(link))
  )
}
