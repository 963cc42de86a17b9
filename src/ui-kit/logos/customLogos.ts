/*
 * Picks the custom logo that suits a wanted variant and turns its stored size into box styles. The
 * variant is first ranked against the table of keys, then the first image with an address wins.
 */
import { valueToPx } from '@/kernel/dom/cssValues'
import type { LogoVariant } from './brandLogos'

export interface CustomLogoImage {
  url?: string | null
  width?: number | null
  height?: number | null
}

export const VARIANTS = [
  { key: 'logoLight', isShort: false, isLight: true },
  { key: 'logoDark', isShort: false, isLight: false },
  { key: 'logoShortLight', isShort: true, isLight: true },
  { key: 'logoShortDark', isShort: true, isLight: false },
] as const

type CustomLogoKey = (typeof VARIANTS)[number]['key']

/** The logo of a partner or a campaign. */
export type CustomLogos = Partial<Record<CustomLogoKey, CustomLogoImage | null>>

/** The variants that may stand in, best first: the other lightness will do, the other length will not fit. */
export function getVariantOrder({ isShort = false, isLight = false }: LogoVariant): CustomLogoKey[] {
  // `filter` returns a new array, so the sort leaves `VARIANTS` alone. With both flags false the
  // order is `logoDark`, `logoLight`.
  return VARIANTS.filter((variant) => variant.isShort === isShort)
    .sort((a, b) => Number(b.isLight === isLight) - Number(a.isLight === isLight))
    .map(({ key }) => key)
}

export function getCustomLogoImage(
  logos: CustomLogos | null | undefined,
  variant: LogoVariant,
): CustomLogoImage | undefined {
  // A missing image or an empty `url` is passed over, so the next variant in the order gets its
  // turn.
  return getVariantOrder(variant)
    .map((key) => logos?.[key] ?? undefined)
    .find((image) => image?.url)
}

export function isRenderableSize(value: unknown): value is number {
  return typeof value === 'number' && Number.isFinite(value) && value > 0
}

export function getCustomLogoBoxStyle(width: unknown, height: unknown): { width?: string; height?: string } {
  // Each side is judged alone: 90 by 0 sets only the width.
  return {
    ...(isRenderableSize(width) && { width: valueToPx(width) }),
    ...(isRenderableSize(height) && { height: valueToPx(height) }),
  }
}
