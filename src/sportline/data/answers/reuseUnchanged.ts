import { isArray, isObject } from '@/kernel/guards/guards'

// Every poll runs these over its whole answer, so the comparison uses plain loops and allocates nothing.

function isSameList(a: unknown[], b: unknown[]): boolean {
  if (a.length !== b.length) return false
  for (let index = 0; index < a.length; index++) {
    if (a[index] !== b[index] && !isSameData(a[index], b[index])) return false
  }
  return true
}

function isSameRecord(a: Record<string, unknown>, b: Record<string, unknown>): boolean {
  let surplus = 0
  for (const key in b) {
    const before = a[key]
    const now = b[key]
    if (before !== now ? !isSameData(before, now) : now === undefined && !(key in a)) return false
    surplus++
  }
  for (const _key in a) surplus--
  return surplus === 0
}

function isSameData(a: unknown, b: unknown): boolean {
  if (!isObject(a) || !isObject(b)) return false
  if (isArray(a) || isArray(b)) return isArray(a) && isArray(b) && isSameList(a, b)
  return isSameRecord(a, b)
}

function getId(value: unknown): unknown {
  return isObject(value) ? value.id : undefined
}

function reuseItems(held: unknown[], fresh: unknown[]): unknown[] {
  let heldById: Map<unknown, unknown> | undefined
  const items = fresh.map((item, index) => {
    const id = getId(item)
    if (id === getId(held[index])) return reuse(held[index], item)
    heldById ??= new Map(held.map((heldItem) => [getId(heldItem), heldItem]))
    return reuse(heldById.get(id), item)
  })
  return items.some((item, index) => item !== fresh[index]) ? items : fresh
}

function reuseMembers(held: Record<string, unknown>, fresh: Record<string, unknown>): Record<string, unknown> {
  let copy: Record<string, unknown> | undefined
  for (const key in fresh) {
    if (!isObject(fresh[key]) || !Object.hasOwn(held, key)) continue
    const member = reuse(held[key], fresh[key])
    if (member !== fresh[key]) (copy ??= { ...fresh })[key] = member
  }
  return copy ?? fresh
}

function reuse(held: unknown, fresh: unknown): unknown {
  if (held === fresh || !isObject(held) || !isObject(fresh)) return fresh
  if (isSameData(held, fresh)) return held
  if (isArray(held) || isArray(fresh)) return isArray(held) && isArray(fresh) ? reuseItems(held, fresh) : fresh
  return held.id === fresh.id ? reuseMembers(held, fresh) : fresh
}

/**
 * The content of `fresh`, made of `held`'s own records and lists wherever they are equal: `held` itself when nothing
 * changed. Items of a list are matched by `id`, or by position if they have none. Neither argument is changed.
 *
 * For plain data that has no references, such as one event or the sports tree. Lists of events need
 * `reuseEventsResponse`.
 */
export function reuseUnchanged<Data>(held: NoInfer<Data> | null | undefined, fresh: Data): Data {
  // Parts are only ever swapped for equal ones, so the type holds.
  return reuse(held, fresh) as Data
}
