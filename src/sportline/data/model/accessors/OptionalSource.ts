import type { MaybeRefOrGetter } from 'vue'

/** A reactive record that may not be there yet. */
export type OptionalSource<Value> = MaybeRefOrGetter<Value | null | undefined>
