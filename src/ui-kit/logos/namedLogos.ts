import { getAssetsByFileName, getAssetsByName } from '@/kernel/media/assets'

/** The brand's own pictures; each has a light variant. */
export enum ProductSpecificName {
  LOGO = 'logo',
  LOGO_SHORT = 'logo-short',
  APP = 'app',
}

export enum MascotName {
  MASCOT = 'mascot',
  MASCOT_LIGHT = 'mascot--light',
  MASCOT_LIGHT_GRADIENT = 'mascot--light-gradient',
  MASCOT_REFERRAL = 'mascot--referral',
  MASCOT_ANIMATED = 'mascot-animated',
  MASCOT_ANIMATED_LIGHT = 'mascot-animated--light',
  MASCOT_ANIMATED_LIGHT_GRADIENT = 'mascot-animated--light-gradient',
}

// A screen shows a few of these pictures, so they stay files instead of swelling the script.
export const commonLogosByFileName = /* @__PURE__ */ getAssetsByFileName(
  import.meta.glob<string>('@/assets/common/*.svg', { eager: true, import: 'default', query: '?no-inline' }),
)
const mascotsByName = /* @__PURE__ */ getAssetsByName(
  import.meta.glob<string>('@/assets/mascot/qx/mirk/*.svg', { eager: true, import: 'default', query: '?no-inline' }),
)

export function getCommonLogoUrl(fileName: string): string {
  return commonLogosByFileName[fileName] ?? ''
}

export function getMascotLogoByName(name: string | undefined): string {
  return (name && mascotsByName[name]) || ''
}
