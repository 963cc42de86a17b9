import { QueryParameterName, RETENTION_ID_ALIASES } from '@/api/query-parameters/queryParameterNames'

type QueryValue = string | null | undefined
export type TouchpointQuery = Readonly<Record<string, QueryValue | readonly QueryValue[]>>

/** A required parameter makes a navigation a touchpoint; the others only travel with one. */
export const MARKETING_TOUCHPOINT_PARAMS = [
  { queryKeys: [QueryParameterName.UTM_SOURCE], bodyKey: 'utmSource', isRequired: false },
  { queryKeys: [QueryParameterName.UTM_MEDIUM], bodyKey: 'utmMedium', isRequired: false },
  { queryKeys: [QueryParameterName.UTM_CAMPAIGN], bodyKey: 'utmCampaign', isRequired: false },
  { queryKeys: [QueryParameterName.UTM_TERM], bodyKey: 'utmTerm', isRequired: false },
  { queryKeys: [QueryParameterName.UTM_CONTENT], bodyKey: 'utmContent', isRequired: false },
  { queryKeys: RETENTION_ID_ALIASES, bodyKey: 'retentionId', isRequired: true },
  { queryKeys: [QueryParameterName.QTAG], bodyKey: 'qtag', isRequired: true },
] as const

export type TouchpointParams = Partial<Record<(typeof MARKETING_TOUCHPOINT_PARAMS)[number]['bodyKey'], string>>

/** The key alone counts, also without a value. */
export function queryContainsRequiredMarketingTouchpointParam(query: TouchpointQuery): boolean {
  return MARKETING_TOUCHPOINT_PARAMS.some(
    ({ queryKeys, isRequired }) => isRequired && queryKeys.some((key) => key in query),
  )
}

export function extractMarketingTouchpointParams(query: TouchpointQuery): TouchpointParams {
  const params: TouchpointParams = {}
  for (const { queryKeys, bodyKey } of MARKETING_TOUCHPOINT_PARAMS) {
    const value = queryKeys.map((key) => [query[key]].flat()[0]).find(Boolean)
    if (value) params[bodyKey] = value
  }
  return params
}
