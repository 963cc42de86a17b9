/*
 * Turns the option lists and text values that a server sends into records with typed values. The
 * name of an option decides its type through the sets below; a name in none of them keeps its
 * value as it came.
 */
import type { UiFormListOption, UiFormOptionItem } from '@/api/types/forms'
import { isObject, isString } from '@/kernel/guards/guards'

const knownBooleanProps = new Set([
  'disabled',
  'hidden',
  'isIgnoredByDisableCounter',
  'shortWidth',
  'autofocus',
  'isBirthday',
  'readonly',
  'isYmDisableKeys',
  'clickableIcon',
  'open',
  'isCityType',
  'isCountrySelector',
  'disallowUserInput',
  'isLarge',
  'isHintHidden',
  'isLabelHidden',
  'hideValidation',
  'showSelectedIcon',
  'searchEnabled',
  'disableHoverFilter',
  'isMultiselectMode',
])
const knownNumberProps = new Set([
  'legalAge',
  'size',
  'maxSymbols',
  'maxLength',
  'rowsMax',
  'rowsMin',
  'maximumFractionDigits',
  'expires',
])
const knownStringArrayProps = new Set(['forbiddenSymbols'])

/** A server's list of options or labels as a record. */
export function getUiFieldRawOptions(
  entries?: readonly UiFormListOption[] | null,
): Record<string, string | UiFormOptionItem[]> {
  // A non-empty valueList wins over value, and for a repeated key the last entry stays.
  return Object.fromEntries(
    (entries ?? []).map(({ key, value, valueList }) => [key, valueList?.length ? valueList : (value ?? '')]),
  )
}

function isArrayAsString(text: string): boolean {
  // Splitting yields one piece more than there are quotes, so an even count means that they pair
  // up.
  const isPaired = (quote: string) => (text.split(quote).length - 1) % 2 === 0
  return /^\[['"].*\]$/s.test(text) && (isPaired("'") || isPaired('"'))
}

/** Reads "['<', '>']" and "<, >" alike, so an item can never be a blank or a comma. */
function getArrayFromString(text: string): string[] {
  // "['<', '>']" loses its brackets and blanks, splits into "'<'" and "'>'", and ends as < and >
  // once the quotes are cut off.
  return (isArrayAsString(text) ? text.slice(1, -1) : text)
    .replaceAll(' ', '')
    .split(',')
    .filter(Boolean)
    .map((piece) => (/^(".*"$|'.*')/s.test(piece) ? piece.slice(1, -1) : piece))
}

function getMappedValue(name: string, value: unknown): unknown {
  if (isObject(value)) return value
  // The texts 'false' and '0' are truthy in JavaScript, so they are ruled out by name; '' and 0
  // are already falsy.
  if (knownBooleanProps.has(name)) return !!value && value !== 'false' && value !== '0'
  if (knownNumberProps.has(name)) return Number(value)
  if (knownStringArrayProps.has(name)) return isString(value) ? getArrayFromString(value) : []
  return value
}

/** Servers send every option as text. This gives the known ones their types and drops those without a value. */
export function mapFieldRawOptions(options: Readonly<Record<string, unknown>>): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(options).flatMap(([name, value]) => (value == null ? [] : [[name, getMappedValue(name, value)]])),
  )
}
