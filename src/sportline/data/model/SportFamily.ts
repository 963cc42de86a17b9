import { ApiSportFamily } from '@/api/enums/sportline'

type SportFamilies = { readonly [Name in keyof typeof ApiSportFamily]: Lowercase<Name> }

/** The schema's sport families in lower case, as the model and the routes hold them. */
export const SportFamily = Object.fromEntries(
  Object.keys(ApiSportFamily).map((name) => [name, name.toLowerCase()]),
) as SportFamilies

export type SportFamily = SportFamilies[keyof SportFamilies]

export const sportFamilyValues: readonly SportFamily[] = Object.values(SportFamily)

/** How a table by family is written: a misspelt family does not compile. */
export type FamilyEntries<Value> = Partial<Record<SportFamily, Value>>

/** How it is read: the server may know more families than we do. */
export type FamilyTable<Value> = Readonly<Partial<Record<string, Value>>>
