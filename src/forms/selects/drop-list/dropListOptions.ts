import type { VSelectOption } from '@/forms/selects/VSelectOption'
import { searchSelectOptions } from '@/kernel/text/search'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface DropListSelectOption extends VSelectOption {
  /** The icon before the label. */
  icon?: IconName
  /** A picture in place of the icon. */
  imageSrc?: string
  /** The text at the row's right end. */
  rightText?: string
  /** A short text shown as a badge. */
  badge?: string
}

export interface DropListSelectOptionGroup {
  caption?: string
  options: readonly DropListSelectOption[]
}

export type DropListOptions = readonly DropListSelectOption[] | readonly DropListSelectOptionGroup[]

export function isPlainOptions(options: DropListOptions): options is readonly DropListSelectOption[] {
  return options.every((item) => !('options' in item))
}

/** A plain list is one group without a caption. */
export function toOptionGroups(options: DropListOptions): readonly DropListSelectOptionGroup[] {
  return isPlainOptions(options) ? [{ options }] : options
}

export function flattenGroups(groups: readonly DropListSelectOptionGroup[]): DropListSelectOption[] {
  return groups.flatMap(({ options }) => options)
}

export function searchInGroups(groups: readonly DropListSelectOptionGroup[], query: string) {
  return groups
    .map((group) => ({ ...group, options: searchSelectOptions(group.options, query) }))
    .filter(({ options }) => options.length > 0)
}

export interface RenderedOptionGroup extends DropListSelectOptionGroup {
  /** The position of the group's first option among all options. */
  firstIndex: number
}

/** The groups that hold the first `count` options. */
export function getOptionGroupsLimitedByCount(groups: readonly DropListSelectOptionGroup[], count: number) {
  const limited: RenderedOptionGroup[] = []
  let firstIndex = 0
  for (const group of groups) {
    const options = group.options.slice(0, count - firstIndex)
    if (options.length > 0) limited.push({ ...group, options, firstIndex })
    firstIndex += options.length
  }
  return limited
}

export function getSelectedOption(options: readonly DropListSelectOption[], selected: string | undefined) {
  return options.find(({ value }) => value === selected)
}

export function getMultipleSelectionText(options: readonly DropListSelectOption[], selected: readonly string[]) {
  return options
    .filter(({ value }) => selected.includes(value))
    .map(({ label }) => label)
    .join(', ')
}

export function toggleValue(values: readonly string[], value: string): string[] {
  return values.includes(value) ? values.filter((other) => other !== value) : [...values, value]
}
