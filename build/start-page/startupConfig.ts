/*
 * Turns environment variables into the start-up record and writes it out as a script. The reader
 * checks the values and fills in fallbacks, and a bad value throws before any text is produced.
 * The record then goes as JSON into an ES5 function, which adds on the device what the build
 * cannot know, such as the page's origin and the installed version, and puts the result on the
 * window.
 */
import type { AppEnvironmentName, NativeAppSettings } from '@/platform/nativeAppConfig'

/** Environment variables by name. docs/shell.md lists those that are read. */
export type Settings = Record<string, string | undefined>

export const STARTUP_CONFIG_PATH = 'scripts/config'

const ENVIRONMENTS: readonly AppEnvironmentName[] = ['prod', 'rc', 'dev', 'local']
const WWW_VERSION = '6.148.2'

/** The form in which backup addresses are kept, so that a search of the package does not find them. */
export function obscureBackupText(text: string): string {
  // Whoever reads the text back must cut off the prefix before decoding: "ab" becomes the prefix
  // followed by "YWI=".
  return `qZ7xk${Buffer.from(text).toString('base64')}`
}

/** Throws on a value that the application could not work with, so that it is never shipped. */
export function readStartupSettings(settings: Settings): NativeAppSettings {
  // The prefix of the variable is added here, so callers pass the short name. The fallback is for
  // an absent variable only: one that is set but empty stays empty, whereas flag and integer below
  // treat both alike.
  const text = (name: string, fallback = '') => settings[`MIRK_${name}`] ?? fallback
  // Commas and white space both separate, and empty parts vanish: "a, b,,c" gives a, b and c. An
  // empty text has no match, hence the empty list.
  const list = (name: string, fallback = '') => text(name, fallback).match(/[^,\s]+/g) ?? []

  // It returns never, so it can stand wherever a value is expected, as after ?? or &&, without
  // changing the type of the expression.
  function refuse(name: string, expected: string): never {
    throw new Error(`MIRK_${name} must be ${expected}, not "${text(name)}"`)
  }
  function flag(name: string, fallback: boolean): boolean {
    const value = text(name) || String(fallback)
    // "true" ends at the first comparison. "false" makes the right side false without reaching
    // refuse, and anything else, such as "yes", gets there and throws.
    return value === 'true' || (value !== 'false' && refuse(name, '"true" or "false"'))
  }
  function integer(name: string, fallback: number): number {
    const value = text(name) || String(fallback)
    // Digits only, so "-1", "1.5" and "1e3" are refused, while "007" gives 7.
    return /^\d+$/.test(value) ? Number(value) : refuse(name, 'a whole number')
  }
  function origin(name: string): string {
    const value = text(name)
    // An origin may be left out. For the API the script then takes the page's own origin, and the
    // web intent falls back to that of the API.
    if (!value) return ''
    // The scheme needs its own test, because URL.canParse also accepts "localhost:3000", with
    // "localhost" as the scheme.
    if (!/^https?:\/\//.test(value) || !URL.canParse(value)) return refuse(name, 'a web origin')
    const url = new URL(value)
    return url.href === `${url.origin}/` ? url.origin : refuse(name, 'a web origin without a path')
  }
  // An unset address stays empty. Encoded, it would become the bare prefix, and the check of
  // depositDomain below would take that for an address.
  const obscured = (name: string) => text(name) && obscureBackupText(text(name))

  // These values are read ahead because the record needs each of them in more than one place.
  // Without settings the artifact becomes "zidizaze-mirk-6.148.2-build-1".
  const appBuildId = text('BUILD_ID', 'build')
  const appBuildCount = integer('BUILD_COUNT', 1)
  const wwwVersion = text('WWW_VERSION', WWW_VERSION)
  const depositDomain = obscured('BACKUP_DEPOSIT_ORIGIN')

  return {
    env: ENVIRONMENTS.find((name) => name === text('ENV', 'prod')) ?? refuse('ENV', ENVIRONMENTS.join(' or ')),
    appId: text('APP_ID', 'com.example.mirk'),
    appBuildId,
    appBuildCount,
    appName: 'Mirk',
    appProduct: 'ZIDIZAZE',
    appSkin: 'mirk',
    appStore: text('STORE', 'default'),
    apiDefaultOrigin: origin('API_ORIGIN'),
    artifact: text('ARTIFACT', ['zidizaze', 'mirk', wwwVersion, appBuildId, appBuildCount].join('-')),
    wwwVersion,
    apkName: 'mirk',
    apkForceUpdateUrl: text('APK_FORCE_UPDATE_URL'),
    externalConfigStorage: text('EXTERNAL_CONFIG_STORAGE'),
    companyEmail: text('COMPANY_EMAIL', 'support@mirk.example'),
    advancedHttpRequestsEnabled: flag('NATIVE_HTTP', true),
    debugLogging: text('DEBUG_LOGGING'),
    apkUpdate: { isEnabled: flag('APK_UPDATE', true) },
    appsFlyer: { developerKey: text('APPSFLYER_KEY') },
    deepLinks: {
      exclude: list('DEEP_LINK_EXCLUDE', '/blog*,/landings*'),
      intents: {
        authIntent: 'otpauth://totp',
        webIntent: origin('WEB_ORIGIN'),
        additionalWebIntents: text('ADDITIONAL_WEB_ORIGINS'),
        pushIntent: text('PUSH_INTENT', 'zezadaz://mirk'),
      },
      allowedSchemes: text('ALLOWED_SCHEMES', 'intent,bank,upi,tinkoffbank,tbank,bybitapp'),
      allowAnyScheme: true,
    },
    backup: {
      isEnabled: flag('BACKUP', true),
      domainBackupSchemes: text('BACKUP_SCHEMES', 'd,a,g,m,c,p'),
      storage: text('BACKUP_STORAGE'),
    },
    wm: text('AFFILIATE_ID'),
    qtag: text('ATTRIBUTION_TAG'),
    sentryProjectId: integer('SENTRY_PROJECT_ID', 0),
    sentryPublicKey: text('SENTRY_PUBLIC_KEY'),
    sentryOrigin: origin('SENTRY_ORIGIN'),
    analytics: {
      counterScriptUrl: text('COUNTER_SCRIPT_URL'),
      tagManagerUrl: text('TAG_MANAGER_URL'),
      telemetryLogOrigin: text('TELEMETRY_LOG_ORIGIN'),
      telemetryLogPath: text('TELEMETRY_LOG_PATH', '/api-1'),
      domainReportUrl: text('DOMAIN_REPORT_URL'),
    },
    backupEndpoints: {
      metaUrls: list('BACKUP_META_URLS').map(obscureBackupText),
      dnsResolverUrl: obscured('BACKUP_DNS_URL'),
      depositDomains: depositDomain ? { [`qx-mirk-${appBuildId}`.toLowerCase()]: depositDomain } : {},
    },
    onlineCheckUrl: text('ONLINE_CHECK_URL'),
    newWindowExitUrl: text('NEW_WINDOW_EXIT_URL'),
    webFontsOrigin: origin('WEB_FONTS_ORIGIN'),
    recaptchaScriptUrl: text('RECAPTCHA_SCRIPT_URL', 'https://www.google.com/recaptcha/api.js'),
    payments: { astropayDomain: text('ASTROPAY_DOMAIN'), flexepinTermsUrl: text('FLEXEPIN_TERMS_URL') },
    support: {
      liveChatToken: text('LIVE_CHAT_TOKEN'),
      messengerCompanyId: text('MESSENGER_COMPANY_ID'),
      widgetHost: text('SUPPORT_WIDGET_HOST'),
    },
    wheelKeySuffix: text('WHEEL_KEY_SUFFIX'),
    devtools: {
      ipCheckUrl: text('IP_CHECK_URL'),
      testVpn: {
        shadowsocks: text('TEST_VPN_SHADOWSOCKS'),
        sshTunnel: text('TEST_VPN_SSH'),
        v2rayVisionReality: text('TEST_VPN_V2RAY_VISION'),
        v2rayQuic: text('TEST_VPN_V2RAY_QUIC'),
      },
    },
    ...(flag('LOG_START_ERRORS', false) && { doLogStartAppError: true }),
  }
}

/** The text of `scripts/config`. It is ES5, because the old-device notice reads it too. */
export function renderStartupConfig(settings: Settings): string {
  // A missing or older database asks for an upgrade; aborting that makes the open fail, so the
  // promise rejects. A missing store makes transaction() throw, which the catch turns into a
  // rejection too. Closing right after the request is fine, since IndexedDB lets started
  // transactions finish first. The version is a getter, so that a plugin that turns up after this
  // script has run still counts; until then it reads "0".
  return `(function (config) {
  function readDomainStore(name, read) {
    return new Promise(function (resolve, reject) {
      var opening = indexedDB.open('lc', 2);
      // Creating the database here would leave it without its stores for good.
      opening.onupgradeneeded = function () { opening.transaction.abort(); };
      opening.onerror = function () { reject(opening.error); };
      opening.onsuccess = function () {
        try {
          var request = read(opening.result.transaction(name).objectStore(name));
          request.onsuccess = function () { resolve(request.result); };
          request.onerror = function () { reject(request.error); };
        } catch (error) {
          reject(error);
        }
        opening.result.close();
      };
    });
  }

  config.apiDefaultOrigin = config.apiDefaultOrigin || location.origin;
  config.deepLinks.intents.webIntent = config.deepLinks.intents.webIntent || config.apiDefaultOrigin;
  Object.defineProperty(config, 'apkVersion', {
    enumerable: true,
    get: function () {
      var plugin = window.NativePlugins && window.NativePlugins.appVersion;
      return (plugin && plugin.version) || '0';
    }
  });
  config.activeDomain = function () {
    return readDomainStore('common', function (store) { return store.get('activeDomain'); });
  };
  config.allDomains = function () {
    return readDomainStore('domains', function (store) { return store.getAll(); });
  };
  config.appLocale = function () { return 'en_US'; };

  window.NativeApp = window.NativeApp || {};
  window.NativeApp.config = config;
})(${JSON.stringify(readStartupSettings(settings), null, 2)});
`
}
