import type { Plugin } from 'vue'
import type { TranslationFunction } from './translator'
import { useI18nStore } from './useI18nStore'

declare module 'vue' {
  interface ComponentCustomProperties {
    $t: TranslationFunction
    readonly $lang: string
    readonly $locale: string
  }
}

/** Offers `$t`, `$lang` and `$locale` to every template. Install it after the stores' plugin. */
export const I18nPlugin: Plugin<[]> = {
  install(app) {
    const store = app.runWithContext(() => useI18nStore())
    app.config.globalProperties.$t = store.getTranslationFunction()
    Object.defineProperties(app.config.globalProperties, {
      $lang: { enumerable: true, get: () => store.lang },
      $locale: { enumerable: true, get: () => store.locale },
    })
  },
}
