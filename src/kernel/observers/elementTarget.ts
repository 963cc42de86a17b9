import { toValue, type ComponentPublicInstance, type MaybeRefOrGetter } from 'vue'

/** An element or a component, given as it is, in a ref or by a getter. */
export type ElementTarget = MaybeRefOrGetter<Element | Pick<ComponentPublicInstance, '$el'> | null | undefined>

/** Nothing for an empty target, and for a component whose root is not an element. */
export function resolveElement(target: ElementTarget): Element | undefined {
  const value = toValue(target)
  const node: unknown = value instanceof Element ? value : value?.$el
  return node instanceof Element ? node : undefined
}
