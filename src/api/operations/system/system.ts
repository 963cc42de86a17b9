import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import type { FormSchemaInput, FormSchemaResult } from '@/api/types/forms'
import type { RemoteLogRecord } from '@/kernel/logging/logger'

export interface Language {
  /** A locale, such as "en_US". */
  code: string
  name: string
  /** The language's prefix in page addresses. */
  prefix?: string | null
  flag?: string | null
}

export interface Country {
  code: string
  name: string
  phonePrefix: number
  popular: boolean
}

export interface RootSettings {
  /** The change tag of the sports catalogue. */
  ctag: string
  imageCdnUrl: string
  isCustomerLoggedIn: boolean
  /** The visitor comes from a developer's address. */
  isNT: boolean
  defaultUICurrency?: string | null
  ssoServerUrl?: string | null
  oauthServerUrl?: string | null
  retentionId?: string | null
  qtag?: string | null
  countryCode?: string | null
  countriesData?: Country[] | null
  availableLanguages?: Language[] | null
  currentLanguageTag?: string | null
  replacedUrlPart?: string | null
  urlLocale?: string | null
  formatMoneyLocale?: string | null
  skin?: string | null
  desktopScreenMinWidth?: number | null
  slipDefaultAmount?: number | null
  referralDomain?: string | null
  mainDomain?: string | null
}

type InternationalField =
  | 'availableLanguages'
  | 'currentLanguageTag'
  | 'replacedUrlPart'
  | 'urlLocale'
  | 'countriesData'
  | 'referralDomain'

export interface BasicRootSettings extends Omit<RootSettings, InternationalField> {
  defaultModuleUpdateInterval?: number | null
  moduleUpdateIntervals?: { name: string; interval: number }[] | null
}

export interface ApiSettings {
  graphqlBatchRequestsMaxSize: number
}

export interface Translation {
  key: string
  value: string
}

export interface ChangedLanguage {
  currentLanguageTag?: string | null
  currentLang?: string | null
  urlLocale?: string | null
}

/** The root settings, with the languages and the countries' phone prefixes. */
export const getRootSettingsInternational = defineQuery<EmptyInput, RootSettings>({
  name: 'getRootSettingsInternational',
  path: 'system.rootSettings',
  input: 'RootSettingsInput!',
  select: `
    ctag imageCdnUrl defaultUICurrency ssoServerUrl oauthServerUrl retentionId qtag isCustomerLoggedIn isNT
    countryCode
    availableLanguages { code name prefix flag }
    currentLanguageTag replacedUrlPart urlLocale
    countriesData: phonePrefixes { code name phonePrefix popular }
    formatMoneyLocale skin desktopScreenMinWidth slipDefaultAmount referralDomain mainDomain
  `,
})

/** The root settings without languages; the diagnostics time a call with it. */
export const getRootSettings = defineQuery<EmptyInput, BasicRootSettings>({
  name: 'getRootSettings',
  path: 'system.rootSettings',
  input: 'RootSettingsInput!',
  select: `
    ctag imageCdnUrl defaultModuleUpdateInterval defaultUICurrency ssoServerUrl oauthServerUrl retentionId qtag
    isCustomerLoggedIn
    moduleUpdateIntervals { name interval }
    isNT countryCode skin formatMoneyLocale desktopScreenMinWidth slipDefaultAmount mainDomain
  `,
})

/** The largest batch that the server takes. */
export const getApiSettings = defineQuery<NoInput, ApiSettings | null>({
  name: 'getApiSettings',
  path: 'system.apiSettings.getApiSettings',
  select: 'graphqlBatchRequestsMaxSize',
})

/** The routes' paths and SEO data, as a JSON text. */
export const getRoutingConfigs = defineQuery<NoInput, { result: string; routing: string }>({
  name: 'getRoutingConfigs',
  path: 'system.getRouting',
  select: 'result routing',
})

/** The navigation menus, as a JSON text. */
export const getNavigationConfig = defineQuery<NoInput, { navigation: string }>({
  name: 'getNavigationConfig',
  path: 'system.getNavigation',
  fixedInput: '{ list: [] }',
  select: 'navigation',
})

/** The menu of promotion categories, as a JSON text. */
export const getPromotionNavigationConfig = defineQuery<NoInput, { navigation: string }>({
  name: 'getPromotionNavigationConfig',
  path: 'system.getNavigation',
  fixedInput: '{ list: ["PROMOTION_CATEGORIES_NAVIGATION"] }',
  select: 'navigation',
})

/** The texts of the given translation keys. */
export const getTranslations = defineQuery<
  { keys: readonly string[]; mobile: boolean },
  { translations: Translation[] }
>({
  name: 'getTranslations',
  path: 'system.getTranslationBundleByKeys',
  input: 'TranslationBundleByKeysInput!',
  select: 'translations { key value }',
})

/** Changes the language of the session. */
export const doChangeLanguage = defineMutation<{ languageTag: string }, ChangedLanguage>({
  name: 'doChangeLanguage',
  path: 'system.changeLanguage',
  input: 'ChangeLanguageRequest!',
  isForSession: true,
  select: 'currentLanguageTag currentLang urlLocale',
  sendOnce: false,
})

/** The validation schema of a form, as a JSON text. */
export const getFormSchema = defineQuery<FormSchemaInput, FormSchemaResult | null>({
  name: 'getFormSchema',
  path: 'system.schemaContent',
  input: 'ValidationSchemaInput!',
  select: 'content',
})

/** The server's time; also the probe of whether an origin answers queries. */
export const getTimestamp = defineQuery<NoInput, { timestamp: number; loremIpsum?: string | null }>({
  name: 'getTimestamp',
  path: 'time.timestamp',
  select: 'timestamp loremIpsum',
})

/** Saves a record in the remote log. */
export const doSaveLog = defineMutation<RemoteLogRecord, { result: string }>({
  name: 'doSaveLog',
  path: 'logging.saveLog',
  input: 'SaveLogInput!',
  isDetached: true,
  select: 'result',
  sendOnce: false,
})
