/*
 * Loads the headline matches, as changes when the caller holds usable versions and as full lists
 * otherwise. The changes are tried first, and if the server reports a version as invalid, a second
 * request fetches the lists whole. Callers therefore have to handle either kind of answer.
 */
import {
  type AnyHeadlineResponse,
  getHeadlineMatches,
  getHeadlineMatchesChanges,
} from '@/sportline/data/answers/headlineAnswers'
import { BetlineFlag } from '@/sportline/data/wire/betline'
import type { HeadlineMatchesChangesResponse } from '@/sportline/data/wire/envelopes'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { isInvalidVTagError } from '@/sportline/data/wire/SportlineRestErrorCode'
import type { LoaderContext } from './loaderContext'

export interface HeadlineMatchesOptions extends SilentInput {
  /** The version of the held live list. It counts only together with `prematchVTag`. */
  inplayVTag?: string | null
  prematchVTag?: string | null
  /** The version of the held merged list. */
  allVTag?: string | null
  doForceDisableLiveOutrights?: boolean
  doForceMergeLists?: boolean
}

function isUnusable({ events, live, prematch }: HeadlineMatchesChangesResponse): boolean {
  // A merged answer is judged by `events` alone. With separate lists one invalid version drops
  // both: live 'invalid' with prematch 'p2' leads to the full request.
  return events ? isInvalidVTagError(events) : isInvalidVTagError(live) || isInvalidVTagError(prematch)
}

export function createHeadlineLoader({ settings, tryRequestWithCTag }: LoaderContext) {
  async function loadHeadlineMatches(options: HeadlineMatchesOptions = {}): Promise<AnyHeadlineResponse> {
    const { inplayVTag, prematchVTag, allVTag, silent } = options
    const input = {
      flags: settings.defaultRestApiFlags.filter((flag) => flag !== BetlineFlag.NoDuplicate),
      LMCE: settings.isLiveOutrightsEnabled && !options.doForceDisableLiveOutrights,
      silent,
    }

    // One version of the two separate lists is not enough: `inplayVTag` 'l' alone goes straight to
    // the full request.
    if ((inplayVTag && prematchVTag) || allVTag) {
      const tags = { inplayHeadlineVtag: inplayVTag, prematchHeadlineVtag: prematchVTag, allVtag: allVTag }
      const changes = await tryRequestWithCTag((ctag) => getHeadlineMatchesChanges({ ...input, ...tags, ctag }))
      if (!isUnusable(changes)) return changes
    }
    const merged = options.doForceMergeLists || settings.isTopEventsEnabled
    return tryRequestWithCTag((ctag) => getHeadlineMatches({ ...input, merged, ctag }))
  }

  return { loadHeadlineMatches }
}
