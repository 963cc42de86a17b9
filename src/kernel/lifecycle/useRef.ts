import { watch, type Ref } from 'vue'

/** Resolves once the value satisfies the predicate; it never rejects. */
export function useRef<T>(source: Readonly<Ref<T>>, predicate: (value: T) => boolean = Boolean): Promise<void> {
  if (predicate(source.value)) return Promise.resolve()
  return new Promise((resolve) => {
    const stop = watch(source, (value) => {
      if (!predicate(value)) return
      stop()
      resolve()
    })
  })
}
