import type { Plugin } from 'vite'
import { BUILD_VALUES } from '../src/vocabulary/buildValues.ts'

const { platform, product, skin, layout } = BUILD_VALUES

const VALUES = {
  UI_APP_PLATFORM: platform.toUpperCase(),
  UI_APP_PRODUCT: product.toUpperCase(),
  UI_APP_SKIN: skin.toUpperCase(),
  UI_APP_LAYOUT: layout.toUpperCase(),
  UI_APP_PROBE: '1',
  UI_APP_FEATURE_TSUPIS: 'disabled',
}

/**
 * Writes the build's values into the code, for the tabs of the developer tools that check this very step.
 * Other code imports `BUILD_VALUES`.
 */
export function buildValuesPlugin(): Plugin {
  const define = Object.entries(VALUES).map(([name, value]) => [`import.meta.env.${name}`, JSON.stringify(value)])
  return { name: 'mirk:build-values', config: () => ({ define: Object.fromEntries(define) }) }
}
