import { computed, type ComputedRef } from 'vue'
import { flag, type Shape, type Shaped } from '@/api/site-config/shape'

type BlockReaders<Block, Defaults> = {
  [Name in keyof Required<Block>]: ComputedRef<
    Name extends keyof Defaults
      ? NonNullable<Block[Name]>
      : NonNullable<Block[Name]> extends boolean
        ? boolean
        : Block[Name]
  >
}

/** One reactive value for each field of a block. An absent field reads as its default, an absent switch as off. */
export function readBlock<Described extends Record<string, Shape>, Defaults extends Shaped<Described>>(
  shape: Described,
  block: () => Shaped<Described> | undefined,
  defaults: Defaults,
): BlockReaders<Shaped<Described>, Defaults> {
  const readers = Object.entries(shape).map(([name, member]) => {
    const fallback: unknown = member === flag ? false : Reflect.get(Object(defaults), name)
    return [name, computed<unknown>(() => Reflect.get(Object(block()), name) ?? fallback)]
  })
  return Object.fromEntries(readers)
}
