import { CountryCode } from './CountryCode.ts'

/** Language and legacy codes, which borrow a country's flag. */
const BORROWED_FLAGS = { EN: 'gb', SYC: 'sc', SW: 'tz' } as const

type FlagName = Exclude<keyof typeof CountryCode, keyof typeof BORROWED_FLAGS> | 'DEFAULT'

/** The name of a flag's image, such as "gb-eng". */
export type FlagCode = string

const toFlagCode = (code: string): FlagCode => code.toLowerCase().replaceAll('_', '-')

export const FlagCode = Object.fromEntries(
  ['DEFAULT', ...Object.keys(CountryCode)]
    .filter((name) => !(name in BORROWED_FLAGS))
    .map((name) => [name, toFlagCode(name)]),
) as Readonly<Record<FlagName, FlagCode>>

export const countryToFlagCode: Readonly<Record<string, FlagCode | undefined>> = {
  ...Object.fromEntries(Object.values(CountryCode).map((code) => [code, toFlagCode(code)])),
  ...BORROWED_FLAGS,
}

/** The image's place among the app's static files. */
export function getFlagAssetKey(flagCode: FlagCode): string {
  return `flags/${flagCode}.svg`
}
