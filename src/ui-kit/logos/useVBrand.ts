import { computed, toRef, toValue, type MaybeRefOrGetter } from 'vue'
import { useTheme } from '@/stores/theme/useTheme'
import { ESPORT_PRODUCT, getBrandDefaultLogoUrl, getLogoUrl } from './brandLogos'
import { getCustomLogoBoxStyle, getCustomLogoImage, type CustomLogos } from './customLogos'

export interface BrandLogoProps {
  /** Stands in the header; the logo is the same there. */
  isHeader?: boolean
  /** The mark without the name. */
  isShortLogo?: boolean
  /** For a surface that is dark in both themes. */
  isDark?: boolean
  /** Dark lettering, for a surface that is light in both themes; wins over `isDark`. */
  isDarkIcon?: boolean
  /** Shown in place of the brand's own. */
  customLogos?: CustomLogos | null
}

export interface VBrandProps extends BrandLogoProps {
  /** The brand's name, for a screen reader. */
  alt?: string
  /** Stands on a landing page; the logo is the same there. */
  isLanding?: boolean
  /** Never shrinks with its box. */
  isFixSize?: boolean
  /** No seasonal decoration; the screens draw that themselves. */
  offChristmasDecor?: boolean
}

export type BrandLogoOptions = { [Key in keyof BrandLogoProps]?: MaybeRefOrGetter<BrandLogoProps[Key]> } & {
  /** "esport" chooses the logos of that edition. */
  customBrand?: MaybeRefOrGetter<string | undefined>
}

export function prepareUseLogoProps(props: BrandLogoProps): BrandLogoOptions {
  return {
    isHeader: toRef(() => props.isHeader),
    isShortLogo: toRef(() => props.isShortLogo),
    isDark: toRef(() => props.isDark),
    isDarkIcon: toRef(() => props.isDarkIcon),
    customLogos: toRef(() => props.customLogos),
  }
}

export function useVBrand({ isDark, isDarkIcon, isShortLogo, customBrand, customLogos }: BrandLogoOptions) {
  const { isLight } = useTheme()
  const variant = computed(() => ({
    isShort: !!toValue(isShortLogo),
    isLight: !!toValue(isDarkIcon) || (!toValue(isDark) && isLight.value),
  }))
  const product = computed(() => (toValue(customBrand) === 'esport' ? ESPORT_PRODUCT : undefined))
  const customLogo = computed(() => getCustomLogoImage(toValue(customLogos), variant.value))

  return {
    logoUrl: computed(() => customLogo.value?.url ?? getLogoUrl({ product: product.value, ...variant.value })),
    isCustomLogo: computed(() => !!customLogo.value),
    customLogoBoxStyle: computed(() => getCustomLogoBoxStyle(customLogo.value?.width, customLogo.value?.height)),
    christmasHat: getBrandDefaultLogoUrl('christmas-hat'),
  }
}
