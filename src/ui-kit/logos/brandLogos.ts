/*
 * Builds tables from name to address for the brand and e-sport logos as the module loads, then
 * answers lookups from them. A variant becomes a file name and the product picks the table; a name
 * that is not found gives an empty string.
 */
import { getAssetsByName } from '@/kernel/media/assets'

export interface LogoVariant {
  isShort?: boolean
  /** For a light surface. */
  isLight?: boolean
}

/** The product code of the e-sport edition. */
export const ESPORT_PRODUCT = 'ruzoradeda'

export function getBrandDefaultModules(): Record<string, string> {
  return import.meta.glob<string>('@/assets/logos/qx/mirk/brand-default/*.svg', { eager: true, import: 'default' })
}

export function getEsportLogoModules(): Record<string, string> {
  return import.meta.glob<string>('@/assets/logos/qx/mirk/brand-esport/*.svg', {
    eager: true,
    import: 'default',
    query: '?no-inline',
  })
}

export const brandDefaultLogosByName = /* @__PURE__ */ getAssetsByName(getBrandDefaultModules())
export const esportLogosByName = /* @__PURE__ */ getAssetsByName(getEsportLogoModules())
export const hasEsportLogos = Object.keys(esportLogosByName).length > 0

export function getBrandDefaultLogoUrl(name: string): string {
  return brandDefaultLogosByName[name] ?? ''
}

/**
 * Both flags give `logo-short-light`; neither gives plain `logo`, the one for dark surfaces.
 */
export function getLogoName({ isShort, isLight }: LogoVariant): string {
  return `logo${isShort ? '-short' : ''}${isLight ? '-light' : ''}`
}

export function getLogoUrl({ product, ...variant }: LogoVariant & { product?: string }): string {
  const name = getLogoName(variant)
  // When the e-sport folder holds no files, that product gets the brand's default logos.
  return product === ESPORT_PRODUCT && hasEsportLogos ? (esportLogosByName[name] ?? '') : getBrandDefaultLogoUrl(name)
}
