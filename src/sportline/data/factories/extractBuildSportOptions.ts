import { memoize } from '@/kernel/values/memoize'
import type { BuildSportOptions, ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'

export function extractBuildSportOptions(settings?: ParseSportlineSettings | null): BuildSportOptions {
  return {
    sportSegmentMapping: settings?.sportSegmentMapping ?? null,
    sportFamilyMapping: settings?.sportFamilyMapping ?? null,
    sportRepresentationSettings: settings?.sportRepresentationSettings ?? null,
    canUseZeroMargin: settings?.canUseZeroMargin ?? false,
  }
}

const extractOnce = memoize(extractBuildSportOptions)

/** The same settings record always gives the same options record, which is what the event cache compares. */
export function extractBuildSportOptionsByIdentity(settings?: ParseSportlineSettings | null): BuildSportOptions {
  return extractOnce(settings ?? null)
}
