/*
 * Holds the field checks that run beside the JSON Schema: dates and legal age, chosen files, CPF
 * numbers and forbidden symbols. Each is built by defineCheck, which walks the fields, passes over
 * those that do not apply or have no value, and collects errors by field name. The error texts
 * come from the patterns passed in, and several checks have a fixed text to fall back on. The
 * checks share no state, so they can run in any order.
 */
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormErrors, FormErrorValue } from '@/forms/schema/formErrors'
import type { FormErrorPatterns, FormFieldOptions, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import type { FormDataObject, FormDataValue } from '@/forms/schema/formValues'
import { getOwn } from '@/forms/schema/getOwn'
import { isArray } from '@/kernel/guards/guards'
import { isFile } from '@/kernel/media/FileUtils'
import { isLegalAge } from '@/kernel/time/calendar'
import { ServerDate } from '@/kernel/time/ServerDate'
import { isFileAllowed } from './isFileAllowed'

const DEFAULT_LEGAL_AGE = 18
const CPF_FORMAT = /^\d{3}\.\d{3}\.\d{3}-\d{2}$/

/** A check that a JSON Schema cannot express. It picks its own fields from those given and skips empty ones. */
export type FieldCheck = (
  formData: FormDataObject,
  fields: Record<string, FormUiSchemaField>,
  patterns: FormErrorPatterns,
) => FormErrors

function defineCheck(
  appliesTo: (field: FormUiSchemaField) => boolean,
  getError: (value: FormDataValue, field: FormUiSchemaField, patterns: FormErrorPatterns) => FormErrorValue | undefined,
): FieldCheck {
  return (formData, fields, patterns) => {
    const errors: FormErrors = {}
    for (const [name, field] of Object.entries(fields)) {
      const value = getOwn(formData, name)
      // Falsy values such as '' and null are skipped, but an empty array is truthy and does reach
      // getError.
      const error = value && appliesTo(field) ? getError(value, field, patterns) : undefined
      if (error) errors[name] = error
    }
    return errors
  }
}

/** The parser rolls "1990-02-31" over into March, so the day is compared too. */
function isDateStingCorrect(text: string, date: Date, minDate: FormFieldOptions['minDate']): boolean {
  // Only the year of minDate counts: '1900-01-01' gives 1900. Without a minDate the parse yields
  // NaN, which becomes 0 and sets no practical limit.
  const minYear = Number.parseInt(String(minDate), 10) || 0
  // An unreadable date has NaN as its day, which equals nothing, so it fails here too.
  return /^\d{4}-\d\d-\d\d$/.test(text) && date.getDate() === Number(text.slice(8)) && date.getFullYear() >= minYear
}

export const getDateErrors = defineCheck(
  ({ widget }) => widget === FormControlType.Date,
  (value, { options: { isBirthday, minDate, legalAge } = {} }, { common = {} }) => {
    // With a time of day the text is read in the customer's zone, where the birthday begins.
    const date = new Date(`${value}T00:00`)
    // Must run before the age check, which needs a real date. A wrong format, an impossible day
    // and a year below the minimum share one message.
    if (!isDateStingCorrect(String(value), date, minDate)) {
      return common[isBirthday ? FormErrorKeyword.DateUnderMinYear : FormErrorKeyword.InvalidDate] || 'Invalid date'
    }
    // A legalAge of 0 counts as not set and gives 18.
    const age = legalAge || DEFAULT_LEGAL_AGE
    if (!isBirthday || isLegalAge(date, age, ServerDate.now())) return undefined
    return [common[FormErrorKeyword.IsNotAnAdultStart], age, common[FormErrorKeyword.IsNotAnAdultEnd]].join(' ')
  },
)

export const getFileErrors = defineCheck(
  ({ widget }) => widget === FormControlType.FileMultiple || widget === FormControlType.FileDragAndDrop,
  (value, { widget, options }, { common = {} }) => {
    // Created anew for each field, so the same name in two fields is no duplicate. The first file
    // of a name passes and the later ones are reported.
    const earlierNames = new Set<string>()

    function getProblem(file: File) {
      if (!isFileAllowed(file, options?.fileTypes)) return common[FormErrorKeyword.IsFileWrongFormat]
      if (earlierNames.has(file.name)) return common[FormErrorKeyword.IsFileAlreadyExists]
      earlierNames.add(file.name)
      return undefined
    }

    // The result has one entry per file, in the same order, with '' for a file without a problem.
    // Two allowed files both named a.png give '' and then the duplicate text.
    const errors = Array.from(isArray(value) ? value : [], (file) => {
      if (!isFile(file)) return ''
      const problem = getProblem(file) ?? ''
      // The drop area lists its errors together, away from the files.
      return problem && widget === FormControlType.FileDragAndDrop ? `${problem}: ${file.name}` : problem
    })
    // An array of empty strings is truthy and would count as an error in defineCheck, so it is
    // turned into undefined.
    return errors.some(Boolean) ? errors : undefined
  },
)

/** The check of CPF numbers. */
export const getPatternErrors = defineCheck(
  ({ widget }) => widget === FormControlType.CPFNumber,
  (value, _field, { byWidget, common }) => {
    // Expects the punctuated form, such as 123.456.789-09; the bare digits 12345678909 do not
    // match.
    if (CPF_FORMAT.test(String(value))) return undefined
    return byWidget?.[FormControlType.CPFNumber]?.format || common?.format || 'invalid code'
  },
)

/** The check of forbidden symbols, in a field of any kind. */
export const getEmailSymbolsErrors = defineCheck(
  ({ options }) => isArray(options?.forbiddenSymbols),
  (value, { options }, { common }) => {
    // Every string includes the empty one, so an empty symbol is passed over. For 'a,b' and the
    // symbols ',' and ';' only the comma is found, and the message ends in ",".
    const found = options?.forbiddenSymbols?.filter((symbol) => symbol && String(value).includes(symbol))
    if (!found?.length) return undefined
    const text = common?.[FormErrorKeyword.ForbiddenSymbol] || 'Forbidden symbols:'
    return `${text} ${found.map((symbol) => `"${symbol}"`).join(', ')}`
  },
)
