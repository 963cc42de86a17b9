/*
 * Turns a tab group into a link: the favourites and streams tabs use their own key as the url
 * name, a discipline uses its region's navigation parameters.
 */
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SegmentGroup } from '@/sportline/pages/segments/segmentGroups'
import { resolveCybersportPageLink, type SportlinePageLink } from '@/sportline/presentation/links/pageLinks'

/** The address of a tab of the cyber-sport page. */
export function resolveOptionLocation(group?: SegmentGroup | null): SportlinePageLink {
  if (group?.key === CustomFilter.Favorites || group?.key === CustomFilter.Stream) {
    return resolveCybersportPageLink({ urlName: group.key })
  }
  // A missing group, or an element that is not a region, gives empty parameters and so the link
  // without a discipline.
  const element = group?.filterElement
  return resolveCybersportPageLink(element && 'region' in element ? element.region.navigationParameters : {})
}
