import { isFunction, isRecord } from '@/kernel/guards/guards'

/** In place of a plain value, where several components publish the same parameter. */
export interface MetaParameterConfig<Value = unknown> {
  value: Value
  /** Unless false, two different values are put together by `merge`. Without `merge` the later one wins. */
  unique?: boolean
  merge?(earlier: Value, later: Value): Value
}

/** What the placeholders of the page head are filled from. */
export type MetaParameters = Readonly<Record<string, unknown>>

const CONFIG_MEMBERS = ['value', 'unique', 'merge']

function isConfig(entry: unknown): entry is MetaParameterConfig {
  return isRecord(entry) && 'value' in entry && Object.keys(entry).every((key) => CONFIG_MEMBERS.includes(key))
}

export function mergeSeoMetaParameters(records: readonly object[]): MetaParameters {
  const merged: Record<string, unknown> = {}
  for (const [key, entry] of records.flatMap((record) => Object.entries(record))) {
    const { value, unique = true, merge }: MetaParameterConfig = isConfig(entry) ? entry : { value: entry }
    if (value == null) continue
    const isConflict = unique && key in merged && merged[key] !== value
    merged[key] = isConflict && isFunction(merge) ? merge(merged[key], value) : value
  }
  return merged
}
