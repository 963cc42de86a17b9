// Written into the code by `build/buildValuesPlugin.ts`. Only the developer tools read them, to show that this works.

interface ImportMetaEnv {
  readonly UI_APP_PLATFORM: string
  readonly UI_APP_PRODUCT: string
  readonly UI_APP_SKIN: string
  readonly UI_APP_LAYOUT: string
  /** "1" in every build. */
  readonly UI_APP_PROBE: string
  /** Payments through the national identification service. */
  readonly UI_APP_FEATURE_TSUPIS: string
  /** The chunk map's address; the dev server has none. */
  readonly UI_APP_CHUNK_MAP: string | undefined
}
