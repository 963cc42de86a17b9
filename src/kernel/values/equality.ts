/** Same length, and every element of `b` matches one of `a`. Neither order nor multiplicity is compared. */
export function arrayEquals<T>(
  a: readonly T[],
  b: readonly T[],
  isEqual: (first: T, second: T) => boolean = (first, second) => first === second,
): boolean {
  return a.length === b.length && b.every((second) => a.some((first) => isEqual(first, second)))
}

/** Compares JSON texts, so the order of members counts. False when either value cannot be written. */
export function isSamePlainObject(a: unknown, b: unknown): boolean {
  try {
    return JSON.stringify(a) === JSON.stringify(b)
  } catch {
    return false
  }
}

/** Whether `whole` holds each member of `part`, as JSON. */
export function isPartOf(part: object, whole: object | null | undefined): boolean {
  return !!whole && Object.entries(part).every(([name, value]) => isSamePlainObject(value, Reflect.get(whole, name)))
}

/** Compares the JSON texts of sorted copies. */
export function isMatchedArrays<T>(a: readonly T[], b: readonly T[], sort?: (first: T, second: T) => number): boolean {
  return a.length === b.length && isSamePlainObject([...a].sort(sort), [...b].sort(sort))
}

/** The same entries in the same order. */
export function isListEquals<Entry>(a: readonly Entry[], b: readonly Entry[]): boolean {
  return a.length === b.length && a.every((entry, index) => entry === b[index])
}
