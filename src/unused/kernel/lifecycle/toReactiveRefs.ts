import { toRef, type Ref } from 'vue'

export type ReactiveRefs<T> = {
  [Key in keyof T]: [T[Key]] extends [Ref<unknown>]
    ? T[Key]
    : [T[Key]] extends [() => infer Result]
      ? Readonly<Ref<Result>>
      : Ref<Unwrapped<T[Key]>>
}

type Unwrapped<T> = T extends Ref<infer Value> ? Value : T extends () => infer Result ? Result : T

/** Makes a ref of each member: a ref stays itself, a getter becomes a read-only ref, a value a new one. */
export function toReactiveRefs<T extends object>(record: T): ReactiveRefs<T>
export function toReactiveRefs(record: object): object {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, toRef(value)]))
}
