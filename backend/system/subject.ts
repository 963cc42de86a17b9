/*
 * Declares the system subject: settings, languages, menus, cookies, time and the start-up record,
 * largely by handing calls to the neighbouring modules. Operations and routes read the state at
 * each call and the controls change that same state, so a change shows in the next answer. Cookies
 * are kept per session, route configurations per world.
 */
import type { ServerCookie } from '@/api/operations/system/cookies'
import { useBatchSettings } from '@backend/core/batch'
import { defineSubject, type NavigationItem, type RouteConfig } from '@backend/core/defineSubject'
import { defineSessionState } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { changeLanguage, getTranslations, textsOf, useTextOverrides } from './languages'
import { getNavigation, useNavigationOverrides } from './navigation'
import { getRootSettings, type RootSettings, useRootSettings } from './rootSettings'
import { readSiteConfig, type SiteConfigPatch, useSiteConfigPatches } from './siteConfigPatch'
import { renderStartupRecord, useStartupOverrides } from './startupRecord'

const useCookies = defineSessionState(() => new Map<string, ServerCookie>())
/**
 * Starts with the routes of all subjects in a new array, so the push in addRouteConfig leaves the
 * subjects' own lists alone.
 */
const useRouteConfigs = defineState(({ subjects }) => subjects.flatMap(({ routeConfigs = [] }) => routeConfigs))

export const system = defineSubject({
  name: 'system',

  operations: {
    getRootSettings,
    getRootSettingsInternational: getRootSettings,
    getApiSettings: (_, call) => ({ graphqlBatchRequestsMaxSize: useBatchSettings(call).maxSize }),
    getSiteConfig: (_, call) => readSiteConfig(call),
    // The routes travel as a JSON string inside the answer, so the client has to parse them
    // separately.
    getRoutingConfigs: (_, call) => ({ result: 'OK', routing: JSON.stringify(useRouteConfigs(call)) }),
    getNavigationConfig: getNavigation,
    getPromotionNavigationConfig: getNavigation,
    getTimestamp: (_, call) => ({ timestamp: call.now(), loremIpsum: 'Lorem ipsum' }),
    doSaveLog: () => ({ result: 'OK' }),

    getTranslations,
    doChangeLanguage({ languageTag }: { languageTag: string }, call) {
      const { code, prefix } = changeLanguage(call, languageTag)
      // "de_DE" gives the currentLang "de", and "en_US" gives "en".
      return { currentLanguageTag: code, currentLang: code.split('_')[0], urlLocale: prefix }
    },

    getCookie: (_, call) => ({ cookies: [...useCookies(call).values()] }),
    // Keyed by name: a second cookie of the same name replaces the first, and the answer lists the
    // whole set.
    setCoookie: ({ cookie }: { cookie: ServerCookie }, call) => ({
      cookies: [...useCookies(call).set(cookie.name, cookie).values()],
    }),
    clearCookies(_, call) {
      useCookies(call).clear()
      return { result: 'OK' }
    },
  },

  routes(app) {
    // Test pages lie in folders of their own, and ask for the record beside themselves.
    app.on('GET', ['/scripts/config', '/__pages/:page/scripts/config'], (c) =>
      c.body(renderStartupRecord(c.var.call), 200, { 'content-type': 'text/javascript' }),
    )
    app.get('/api-2/time', (c) => c.json(c.var.call.now()))
    app.get('/i18n/:file{.+\\.json}', async (c) => {
      // "/i18n/de_DE.json" asks for "de_DE". The path decides here, not the session's language,
      // and any other code gets the English texts with the overrides.
      const texts = await textsOf(c.var.call, c.req.param('file').replace('.json', ''))
      return c.json(Object.fromEntries(texts))
    })
  },

  controls: {
    // Patches add up and are applied in the order of these calls, so the later one wins on the
    // same field.
    patchSiteConfig: (world, patch: SiteConfigPatch) => void useSiteConfigPatches(world).push(patch),
    // A shallow merge: a list such as availableLanguages is replaced whole.
    patchRootSettings: (world, patch: Partial<RootSettings>) => void Object.assign(useRootSettings(world), patch),
    /** Counts from the next load of the page. */
    patchStartupSettings: (world, settings: Record<string, string>) =>
      void Object.assign(useStartupOverrides(world), settings),
    setNavigation: (world, group: string, items: NavigationItem[]) =>
      void useNavigationOverrides(world).set(group, items),
    addRouteConfig: (world, config: RouteConfig) => void useRouteConfigs(world).push(config),
    setTexts(world, texts: Record<string, string>) {
      for (const [key, text] of Object.entries(texts)) useTextOverrides(world).set(key, text)
    },
  },

  siteConfig: {
    settings: { modulesDefaultUpdateInterval: 60_000, modulesCustomUpdateInterval: [], appVloaderDelayMs: 300 },
  },
})
