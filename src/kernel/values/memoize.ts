import { Json } from '@/kernel/json/Json'

export interface MemoizeOptions {
  /** A call with an argument for which this holds bypasses the cache. */
  exceptWhen?: (argument: unknown, position: number) => boolean
  /** One cache for all receivers, not one for each. */
  shared?: boolean
  /** Keys object arguments by their JSON text, not by their identity. */
  serialize?: boolean
}

interface CacheNode<Result> {
  byIdentity?: WeakMap<object, CacheNode<Result>>
  byValue?: Map<unknown, CacheNode<Result>>
  /** Apart from `byValue`, so that a record and the text that spells it stay two arguments. */
  byJson?: Map<string, CacheNode<Result>>
  cached?: { result: Result }
}

interface Children<Key, Result> {
  get(key: Key): CacheNode<Result> | undefined
  set(key: Key, node: CacheNode<Result>): unknown
}

function getOrAdd<Key, Result>(children: Children<Key, Result>, key: Key): CacheNode<Result> {
  let child = children.get(key)
  if (!child) {
    child = {}
    children.set(key, child)
  }
  return child
}

function getChild<Result>(node: CacheNode<Result>, key: unknown, serialize: boolean): CacheNode<Result> {
  if (key === null || (typeof key !== 'object' && typeof key !== 'function')) {
    return getOrAdd((node.byValue ??= new Map()), key)
  }
  const json = serialize ? Json.stringify(key) : undefined
  return json ? getOrAdd((node.byJson ??= new Map()), json) : getOrAdd((node.byIdentity ??= new WeakMap()), key)
}

/** Caches a pure function by its whole argument list. Nothing is evicted, but entries go with their object keys. */
/* @__NO_SIDE_EFFECTS__ */
export function memoize<This, Args extends unknown[], Result>(
  fn: (this: This, ...args: Args) => Result,
  { exceptWhen, shared = false, serialize = false }: MemoizeOptions = {},
): (this: This, ...args: Args) => Result {
  const root: CacheNode<Result> = {}

  function memoized(this: This, ...args: Args): Result {
    if (exceptWhen && args.some((argument, position) => exceptWhen(argument, position))) return fn.apply(this, args)
    let node = shared ? root : getChild(root, this, false)
    for (const argument of args) node = getChild(node, argument, serialize)
    node.cached ??= { result: fn.apply(this, args) }
    return node.cached.result
  }

  return Object.defineProperty(memoized, 'name', { value: `${fn.name}_memoized` })
}
