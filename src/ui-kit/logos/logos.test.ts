/*
 * Checks which picture wins when several sources could supply one: custom logos against the
 * brand's own, and a common logo against a mascot or a brand picture. The expected addresses come
 * from the same asset tables that the code reads.
 */
import { expect, test } from 'vitest'
import { Theme } from '@/kernel/enums/Theme'
import { useMockedTheme } from '@testing/useMockedTheme'
import { brandDefaultLogosByName as brand, esportLogosByName } from './brandLogos'
import { getMascotLogoByName, MascotName, ProductSpecificName } from './namedLogos'
import { useVBrand } from './useVBrand'
import { useVLogo } from './useVLogo'

/**
 * The light logo has no address, so a request for a light one ends at `partner.svg`. Neither entry
 * is short, so a short request goes back to the brand's logo.
 */
const customLogos = { logoLight: { url: '' }, logoDark: { url: 'partner.svg', width: 90, height: 0 } }

test.each([
  { options: {}, url: brand['logo-light'] },
  { options: { isDark: true }, url: brand.logo },
  { options: { isDark: true, isDarkIcon: true }, url: brand['logo-light'] },
  { options: { isDark: true, customBrand: 'esport' }, url: esportLogosByName.logo },
  { options: { isDarkIcon: true, customLogos }, url: 'partner.svg' },
  { options: { isDark: true, isShortLogo: true, customLogos }, url: brand['logo-short'] },
])('the brand logo for $options', ({ options, url }) => {
  useMockedTheme(Theme.LIGHT)
  expect(useVBrand(options).logoUrl.value).toBe(url)
})

test('a named logo falls through its sources in order', () => {
  const mascotName = MascotName.MASCOT_REFERRAL
  expect(useVLogo({ name: 'card-visa', mascotName }).src.value).toContain('card-visa.svg')
  expect(useVLogo({ name: 'unknown', mascotName }).src.value).toContain('mascot--referral.svg')
  expect(useVLogo({ name: 'unknown', theme: Theme.LIGHT }).src.value).toBe(brand['logo-light'])
  expect(useVLogo({ name: 'card-visa', productSpecificName: ProductSpecificName.APP }).src.value).toBe(brand.app)
  // Each mascot name must have a picture; a failure lists the names without one.
  expect(Object.values(MascotName).filter((name) => !getMascotLogoByName(name))).toEqual([])
})
