import type { FormSnapshot } from '@/forms/engine/useFormData'
import { splitDataKey } from '@/forms/schema/dataKeys'

/** What was typed, but for one field, which is taken from the fresh form. */
export function mergeSnapshots(typed: FormSnapshot, fresh: FormSnapshot, fieldId?: string): FormSnapshot {
  const isFresh = (key: string) => splitDataKey(key).field === fieldId
  return {
    formData: Object.fromEntries([
      ...Object.entries(typed.formData).filter(([key]) => !isFresh(key)),
      ...Object.entries(fresh.formData).filter(([key]) => isFresh(key)),
    ]),
    touched: new Set([...[...typed.touched].filter((key) => !isFresh(key)), ...[...fresh.touched].filter(isFresh)]),
  }
}
