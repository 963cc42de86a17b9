/** The crash-reporting handler that the site configuration names. */
export enum ErrorHandlerType {
  SENTRY = 'SENTRY',
}

/** How an ignored-errors entry matches an error's text: as a regular expression, or as a part of it. */
export enum IgnoredErrorType {
  REGEXP = 'REGEXP',
  TEXT = 'TEXT',
}

/** The store through which an app update is offered. The server may know more values. */
export enum AppStore {
  DEFAULT = 'DEFAULT',
  GOOGLEPLAY = 'GOOGLEPLAY',
  NONE = 'NONE',
}

/** The themes as the server names them. */
export enum ApiTheme {
  AUTO = 'AUTO',
  DARK = 'DARK',
  LIGHT = 'LIGHT',
  MIDNIGHT = 'MIDNIGHT',
}

/** Font family of the site. */
export enum TovuFontFamily {
  DEFAULT = 'DEFAULT',
  MONTSERRAT = 'MONTSERRAT',
}

/** Which layout of the event-details page the site configuration selects. */
export enum SportsbookUIVersion {
  DEFAULT = 'DEFAULT',
  V1 = 'V1',
  V2 = 'V2',
}

/** What the home page shows; SLOTS and LIVE_GAMES make a casino lobby the home page. */
export enum HomePageType {
  CUSTOM = 'CUSTOM',
  LIVE_GAMES = 'LIVE_GAMES',
  SLOTS = 'SLOTS',
  SPORTS = 'SPORTS',
}

/** Mode of a configured timer; with SECONDS the timer shows its full progress. */
export enum TimerMode {
  MINUTES = 'MINUTES',
  SECONDS = 'SECONDS',
}

/** Names of the server's validation schemas that the forms fetch. The server may know more values. */
export enum ValidationSchema {
  CHANGE_PASSWORD = 'CHANGE_PASSWORD',
  CUSTOMER_LIMITS = 'CUSTOMER_LIMITS',
  RESTORE_PASSWORD_BY_EMAIL = 'RESTORE_PASSWORD_BY_EMAIL',
  RESTORE_PASSWORD_BY_PHONE = 'RESTORE_PASSWORD_BY_PHONE',
  RESTORE_PASSWORD_SEND_LINK_TO_EMAIL = 'RESTORE_PASSWORD_SEND_LINK_TO_EMAIL',
  RESTORE_PASSWORD_SEND_SMS_TO_PHONE = 'RESTORE_PASSWORD_SEND_SMS_TO_PHONE',
}

/** Kind of an analytics tool in the site configuration. The server may know more values. */
export enum MetricsType {
  GOOGLE_ANALYTICS = 'GOOGLE_ANALYTICS',
  YANDEX = 'YANDEX',
}
