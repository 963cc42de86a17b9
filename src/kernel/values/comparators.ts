import { isNumber } from '@/kernel/guards/guards'

export interface CompareOptions {
  desc?: boolean
  nullsFirst?: boolean
}

export function compareAsc<T extends number | string>(a: T, b: T): number {
  if (a === b) return 0
  return a < b ? -1 : 1
}

export function compareDesc<T extends number | string>(a: T, b: T): number {
  return compareAsc(b, a)
}

/** Orders numbers that may be missing. The missing ones go last in either direction, unless `nullsFirst`. */
export function compare(a: number | null | undefined, b: number | null | undefined, options?: CompareOptions): number {
  if (isNumber(a) && isNumber(b)) return options?.desc ? compareDesc(a, b) : compareAsc(a, b)
  if (isNumber(a)) return options?.nullsFirst ? 1 : -1
  if (isNumber(b)) return options?.nullsFirst ? -1 : 1
  return 0
}
