import { computed } from 'vue'
import { Theme } from '@/kernel/enums/Theme'
import { getBrandDefaultLogoUrl } from './brandLogos'
import { getCommonLogoUrl, getMascotLogoByName, ProductSpecificName, type MascotName } from './namedLogos'

export interface VLogoProps {
  /** The file name of a common logo, without its extension; the caller names a light file itself. */
  name?: string
  /** Chooses the variant of a brand picture. */
  theme?: Theme
  /** A brand picture; wins over `name`. */
  productSpecificName?: ProductSpecificName
  /** In pixels. */
  width?: number | string
  /** In pixels. */
  height?: number | string
  /** Has no effect: the address follows from the names. */
  src?: string
  /** A mascot picture, when `name` finds nothing. */
  mascotName?: MascotName
}

export function useVLogo(props: VLogoProps) {
  const src = computed(() => {
    const { productSpecificName, name, theme, mascotName } = props
    const brandKey = (productSpecificName ?? ProductSpecificName.LOGO) + (theme === Theme.LIGHT ? '-light' : '')
    const brandLogo = getBrandDefaultLogoUrl(brandKey)
    const namedLogo = (name && getCommonLogoUrl(`${name}.svg`)) || getMascotLogoByName(mascotName)
    return productSpecificName ? brandLogo || namedLogo : namedLogo || brandLogo
  })
  const alt = computed(() => (props.productSpecificName || props.name || ProductSpecificName.LOGO).replace(/\..*/, ''))

  return { src, alt }
}
