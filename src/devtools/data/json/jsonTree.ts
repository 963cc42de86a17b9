import { isArray, isObject, isRecord } from '@/kernel/guards/guards'

/** The keys from the top down to a node. An item of a list has its index for a key. */
export type JsonPath = readonly string[]

/** Unlike a joined path, it cannot mix up keys that hold the separator. */
export const pathKey = (path: JsonPath) => JSON.stringify(path)

export const isExpandable = isObject

/** In the value's own order; none for anything but a record or a list. */
export function getEntries(value: unknown): [key: string, value: unknown][] {
  if (isArray(value)) return value.map((item, index) => [String(index), item])
  return isRecord(value) ? Object.entries(value) : []
}

/** The nodes whose own key holds the text, which must be in lower case. Each comes before those inside it. */
export function findByKey(data: unknown, text: string, parent: JsonPath = []): JsonPath[] {
  return getEntries(data).flatMap(([key, value]) => {
    const path = [...parent, key]
    const inside = findByKey(value, text, path)
    return key.toLowerCase().includes(text) ? [path, ...inside] : inside
  })
}
