/**
 * Names the query parameters and the groups that callers filter them by, and reads the retention
 * id from search params without a query manager. The enum values are the literal, case-sensitive
 * keys in addresses, so changing one stops existing links from being read.
 */
export enum QueryParameterName {
  UTM_SOURCE = 'utm_source',
  UTM_MEDIUM = 'utm_medium',
  UTM_CAMPAIGN = 'utm_campaign',
  UTM_TERM = 'utm_term',
  UTM_CONTENT = 'utm_content',
  RETENTION_ID = 'retentionId',
  APP_AD = 'ca',
  QTAG = 'qtag',
  FORMTAG = 'formtag',
  REFTAG = 'reftag',
  PRERENDER = 'pr',
  PRERENDER_HOST = 'prhost',
  PRERENDER_IP = 'prip',
  BONUS_CODE = 'bcode',
  TEST_CASE = 'test-case',
  UI_DEVTOOLS = 'ui-devtools',
  UI_PERFORMANCE = 'ui-performance',
  UI_SILENT = 'ui-silent',
  ENV = 'env',
  WM = 'wm',
  SUB_ID = 'subid',
  SUB_ID2 = 'subid2',
  SUB_ID3 = 'subid3',
  SUB_ID4 = 'subid4',
  SUB_ID5 = 'subid5',
  CLICK_ID = 'click_id',
  WM_ZONE = 'wmzone',
  BONUS_TAG = 'btag',
  IA_BONUS_TAG = 'iaBtag',
  LOCALE = 'locale',
  IA_LOCALE = 'iaLocale',
  PLATFORM = 'platform',
  FROM_PUSH = 'is-push',
  BANNER_ID = 'bid',
}

export enum QueryParameterGroupName {
  APP = 'app',
  AFFILIATE = 'affiliate',
  MARKETING = 'marketing',
  BONUS = 'bonus',
  TESTING = 'testing',
}

/** The names under which links carry the retention id, in order of preference. */
export const RETENTION_ID_ALIASES = ['retentionId', 'retentionid', 'retention_id', 'retid', 'retId', 'ret_id'] as const

/**
 * `find(Boolean)` skips empty values as well as missing ones, so "retentionId=&retid=2" gives "2",
 * and null is returned when no alias has a value.
 */
export function getRetentionIdFromSearchParams(searchParams: URLSearchParams): string | null {
  return RETENTION_ID_ALIASES.map((name) => searchParams.get(name)).find(Boolean) ?? null
}
