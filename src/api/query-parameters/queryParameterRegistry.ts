/*
 * Builds the table that drives the query manager: for each parameter its group, its typed default
 * and how it is sent as a header. The manager looks up each entry in the address, converts the
 * text to the type of the default, and then filters by group.
 */
import {
  QueryParameterGroupName as Group,
  QueryParameterName as Name,
  RETENTION_ID_ALIASES,
} from './queryParameterNames'

export interface QueryParameter {
  key: Name
  group: Group
  /** The default. Its type is the type of the parameter. */
  value: string | number | boolean
  /** Names that are tried before the key. */
  aliases?: readonly string[]
  /** The header is sent only once. */
  useOnce?: boolean
  /**
   * Without it the header is the key in upper case, so `ca` travels as "CA".
   */
  apiHeaderName?: string
}

/**
 * Makes text parameters with an empty default and derives the header from the key: `utm_source`
 * gives "X-UTM-SOURCE".
 */
function withHeaders(group: Group, keys: readonly Name[]): QueryParameter[] {
  return keys.map((key) => ({ key, group, value: '', apiHeaderName: `X-${key.replaceAll('_', '-').toUpperCase()}` }))
}

/** The parameters that the query manager reads. `PLATFORM` and `FROM_PUSH` are read straight from addresses. */
export function createQueryParameterRegistry(): QueryParameter[] {
  // The defaults also decide parsing: with 0, `pr` accepts only plain finite numbers, while a text
  // default would let any value through.
  return [
    { key: Name.UI_DEVTOOLS, group: Group.APP, value: false },
    { key: Name.UI_PERFORMANCE, group: Group.APP, value: false },
    { key: Name.UI_SILENT, group: Group.APP, value: true },
    { key: Name.ENV, group: Group.APP, value: '' },
    ...withHeaders(Group.AFFILIATE, [
      Name.WM,
      Name.SUB_ID,
      Name.SUB_ID2,
      Name.SUB_ID3,
      Name.SUB_ID4,
      Name.SUB_ID5,
      Name.CLICK_ID,
      Name.WM_ZONE,
      Name.BONUS_TAG,
      Name.IA_BONUS_TAG,
      Name.LOCALE,
      Name.IA_LOCALE,
    ]),
    { key: Name.BONUS_CODE, group: Group.BONUS, value: '' },
    ...withHeaders(Group.MARKETING, [
      Name.UTM_SOURCE,
      Name.UTM_MEDIUM,
      Name.UTM_CAMPAIGN,
      Name.UTM_TERM,
      Name.UTM_CONTENT,
    ]),
    {
      key: Name.RETENTION_ID,
      group: Group.MARKETING,
      value: '',
      aliases: RETENTION_ID_ALIASES,
      useOnce: true,
      apiHeaderName: 'X-RETENTION-ID',
    },
    { key: Name.APP_AD, group: Group.MARKETING, value: '' },
    ...withHeaders(Group.MARKETING, [Name.QTAG, Name.FORMTAG, Name.REFTAG]),
    { key: Name.TEST_CASE, group: Group.TESTING, value: '' },
    { key: Name.PRERENDER, group: Group.TESTING, value: 0 },
    { key: Name.PRERENDER_HOST, group: Group.TESTING, value: '' },
    { key: Name.PRERENDER_IP, group: Group.TESTING, value: '' },
    { key: Name.BANNER_ID, group: Group.BONUS, value: '' },
  ]
}
