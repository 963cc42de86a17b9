import type { Ref } from 'vue'

/** The plain setter that a store offers for one of its fields. */
export function setterOf<Value>(field: Ref<Value>) {
  return (value: Value) => void (field.value = value)
}
