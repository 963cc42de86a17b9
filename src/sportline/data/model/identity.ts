import type { Sport } from './catalog'

export type Optional<Value> = Value | null | undefined

/** Ignores case. A sport answers to its url name and to its family. */
export function isSportFamilyEquals(sport: Optional<Sport | string>, family: Optional<string>): boolean {
  if (!sport || !family) return false
  const wanted = family.toLowerCase()
  if (typeof sport === 'string') return sport.toLowerCase() === wanted
  return (
    sport.navigationParameters.urlName.toLowerCase() === wanted || sport.representation.family.toLowerCase() === wanted
  )
}
