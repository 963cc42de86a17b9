import { type MaybeRefOrGetter, toValue, watch } from 'vue'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { RegionElement, SportElement } from '@/sportline/data/model/elements'

export enum SegmentPageTabType {
  Default = 'default',
  All = 'all',
  Favorite = 'favorite',
}

/** A tab of the live or the cyber-sport page, with what the page lists under it. */
export interface SegmentGroup<Element extends SportElement | RegionElement = SportElement | RegionElement> {
  key: string
  type: SegmentPageTabType
  /** The filter value of the group: a `CustomFilter`, or a url name in lower case. */
  transitionId: string
  /** The filter values under which its live part shows. */
  allowedForTransitionIds: readonly string[]
  /** It belongs to the selected filter. */
  isActive: boolean
  /** It has no live events. */
  isEmpty: boolean
  isEmptyComing: boolean
  /** The sport or the discipline behind the tab. */
  filterElement?: Element
  liveElement?: Element
  prematchElement?: Element
  /** The coming part is titled as such, not by its sport or discipline. */
  showComingName?: boolean
}

/** The group of a sport or a discipline. */
export type EntityGroup<Element extends SportElement | RegionElement> = SegmentGroup<Element> & {
  filterElement: Element
}

export function hasGroupEvents({ isEmpty, isEmptyComing }: SegmentGroup): boolean {
  return !isEmpty || !isEmptyComing
}

export function isGroupCanBeShown(group: SegmentGroup): boolean {
  return group.isActive && hasGroupEvents(group)
}

export function doNotRedirectFromFilter(filter: string): boolean {
  return filter === CustomFilter.AllEvents || filter === CustomFilter.None
}

/** The group of the tab of all events, of favourites or of streams. */
export function createCustomGroup(
  filter: CustomFilter.AllEvents | CustomFilter.Favorites | CustomFilter.Stream,
  { selectedFilter, isEmpty }: { selectedFilter: string; isEmpty: boolean },
): SegmentGroup<never> {
  const types = {
    [CustomFilter.AllEvents]: SegmentPageTabType.All,
    [CustomFilter.Favorites]: SegmentPageTabType.Favorite,
    [CustomFilter.Stream]: SegmentPageTabType.Default,
  }
  return {
    key: filter,
    type: types[filter],
    transitionId: filter,
    allowedForTransitionIds: [filter],
    isActive: selectedFilter === filter,
    isEmpty,
    isEmptyComing: true,
  }
}

/** The group of one sport or discipline, whose live part also shows among all events. */
export function createEntityGroup<Element extends SportElement | RegionElement>(
  group: Pick<
    EntityGroup<Element>,
    'key' | 'transitionId' | 'isActive' | 'filterElement' | 'liveElement' | 'prematchElement'
  >,
): EntityGroup<Element> {
  return {
    ...group,
    type: SegmentPageTabType.Default,
    allowedForTransitionIds: [CustomFilter.AllEvents, group.transitionId],
    isEmpty: !group.liveElement,
    isEmptyComing: !group.prematchElement,
    showComingName: true,
  }
}

/** Calls back each time the need arises; a tab that starts out empty is left to the page's own rules. */
export function useNeedRedirectFromTab(
  { isNeedRedirectFromTab }: { isNeedRedirectFromTab: MaybeRefOrGetter<boolean> },
  { emitRedirectFromTab }: { emitRedirectFromTab: () => void },
): void {
  watch(
    () => toValue(isNeedRedirectFromTab),
    (isNeeded) => {
      if (isNeeded) emitRedirectFromTab()
    },
  )
}
