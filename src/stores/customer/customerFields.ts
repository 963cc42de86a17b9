import { computed, type ComputedRef, type Ref } from 'vue'
import type { CustomerData } from '@/api/types/customer/customerData'

export type CustomerRecord = Readonly<Ref<CustomerData | null>>

type NameOf<Value> = {
  [Name in keyof CustomerData]-?: NonNullable<CustomerData[Name]> extends Value ? Name : never
}[keyof CustomerData]

/** Makers of derived values that stand in a default for a missing record or field. */
export function customerFields(record: CustomerRecord) {
  return {
    flag: (name: NameOf<boolean>) => computed(() => Boolean(record.value?.[name])),
    text: (name: NameOf<string>): ComputedRef<string> => computed(() => record.value?.[name] ?? ''),
    count: (name: NameOf<number>) => computed(() => record.value?.[name] ?? 0),
  }
}
