import { safeParseInt } from '@/kernel/values/numbers'

export type CssLength = number | string

export function getStyleNumberValue(style: CSSStyleDeclaration, property: string): number {
  // Callers name properties in both spellings: "padding-top" and "paddingTop".
  const value: unknown = style.getPropertyValue(property) || Reflect.get(style, property)
  return Number.parseInt(String(value), 10) || 0
}

/** Adds "px" to a length that is in neither pixels nor percent yet. */
export function valueToPx(value: CssLength | null | undefined): string | undefined {
  const text = String(value ?? '')
  if (!text) return undefined
  return /px|%/.test(text) ? text : `${text}px`
}

export function pxToValue(text: string | undefined): number | undefined {
  return text ? (safeParseInt(text) ?? undefined) : undefined
}
