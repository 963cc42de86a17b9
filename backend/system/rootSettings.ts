import type { Call } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { COUNTRIES } from './countries'
import { currentLanguage, LANGUAGES } from './languages'

/** The settings that are the same for every visitor. Other subjects may change them: `ctag`, for one. */
export const useRootSettings = defineState(({ origins }) => ({
  ctag: 'en-US',
  imageCdnUrl: `${origins.first}/cdn/`,
  defaultModuleUpdateInterval: 60_000,
  moduleUpdateIntervals: [],
  defaultUICurrency: 'USD',
  ssoServerUrl: '',
  oauthServerUrl: '',
  retentionId: '',
  qtag: '',
  /** Whether the visitor counts as coming from a developer's address. */
  isNT: false,
  countryCode: 'CA',
  phonePrefixes: COUNTRIES,
  availableLanguages: LANGUAGES,
  replacedUrlPart: '',
  skin: 'mirk',
  formatMoneyLocale: 'en-US',
  desktopScreenMinWidth: 1024,
  slipDefaultAmount: 10,
  referralDomain: origins.first,
  mainDomain: origins.first,
}))

export type RootSettings = ReturnType<typeof useRootSettings>

export function getRootSettings(_input: unknown, call: Call) {
  const { code, prefix } = currentLanguage(call)
  return {
    ...useRootSettings(call),
    isCustomerLoggedIn: call.session.customerLogin !== undefined,
    currentLanguageTag: code,
    urlLocale: prefix,
  }
}
