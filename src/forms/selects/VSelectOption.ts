import { isRecord, isString } from '@/kernel/guards/guards'
import { isArrayOf } from '@/kernel/guards/listGuards'

export interface VSelectOption {
  label: string
  /** Unique within a list. */
  value: string
}

export function isValidVSelectOption(value: unknown): value is VSelectOption {
  return isRecord(value) && isString(value.value) && isString(value.label)
}

export function isValidVSelectOptions(value: unknown): value is VSelectOption[] {
  return isArrayOf(isValidVSelectOption, value)
}
