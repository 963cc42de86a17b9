import { type CssLength, valueToPx } from '@/kernel/dom/cssValues'

/** Rewrites a `translate3d` transform, keeping the offsets that are not given. */
export function translate3dReplace(transform: string | undefined, x?: CssLength, y?: CssLength, z?: CssLength): string {
  if (!transform) return ''
  const current = transform.replace('translate3d', '').match(/-?\d*\.?\d+%?/g)
  if (!current) return transform
  return `translate3d(${[x, y, z].map((offset, axis) => valueToPx(offset ?? current[axis])).join(', ')})`
}
