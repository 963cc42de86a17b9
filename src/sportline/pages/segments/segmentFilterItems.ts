/*
 * Turns the groups of a segment page into the items of its filter strip, and keeps that list
 * stable between polls. Each group passes through one conversion that drops tabs with nothing to
 * show and adds the link, the live count and the click handler. The computed wrapper then compares
 * the new list with the previous one and hands out the old one when nothing visible has changed.
 */
import { computed, type ComputedRef } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportlineFilterItem } from '@/sportline/pages/filters/sportlineFilterItem'
import { createNamedIcon } from '@/sportline/pages/icons/navigationIcon'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { hasGroupEvents, type SegmentGroup } from './segmentGroups'
import type { FilterChange } from './useSegmentPage'

export interface CustomGroups {
  /** The tab of all events. */
  allGroup?: SegmentGroup | null
  /** Offered while it has events. */
  favoriteGroup?: SegmentGroup | null
  /** Offered while it has events. */
  streamGroup?: SegmentGroup | null
}

type Look = Pick<SportlineFilterItem, 'title' | 'icon' | 'customFilter'>

/** The items of a segment page's strip: all, favourites and streams, then each sport or discipline that has events. */
export function getSegmentFilterItems<Group extends SegmentGroup>({
  customGroups: { allGroup, favoriteGroup, streamGroup },
  groups,
  describe,
  resolveLocation,
  onChange,
}: {
  customGroups: CustomGroups
  groups: readonly Group[]
  describe: (group: Group) => Look
  resolveLocation: (group?: SegmentGroup) => RouteLocationRaw
  onChange: (change: FilterChange) => void
}): SportlineFilterItem[] {
  const { $t } = useI18n()

  // The tab of all events stays even without events, while the others need live or coming ones.
  // The null check also covers the case where allGroup itself is missing, since isAll is then true
  // for a missing group.
  function toItems(group: SegmentGroup | null | undefined, look: Look): SportlineFilterItem[] {
    const isAll = group === allGroup
    if (!group || (!isAll && !hasGroupEvents(group))) return []
    const { key, isActive, transitionId, liveElement } = group
    // All events resolve without a group, which gives the page's address with no filter.
    const to = resolveLocation(isAll ? undefined : group)
    // With 12 live events and 3 live outrights the count is 15. Without a live element it stays
    // undefined, not 0, so a tab with just coming events has no count.
    const count = liveElement && liveElement.counters.live + liveElement.counters.liveOutright
    // Passes on whether the tab was active when the item was built, so the receiver can tell a
    // click on the current tab from a change of tab.
    const onClick = () => onChange({ group: { isActive }, to })
    return [{ ...look, key, isActive, transitionId, to, count, iconSize: IconSize.SIZE_16, onClick }]
  }

  return [
    ...toItems(allGroup, { title: $t('TOVU_SPORT_EVENTS_FILTER_ALL'), customFilter: CustomFilter.AllEvents }),
    ...toItems(favoriteGroup, {
      title: $t('TOVU_SPORT_EVENTS_FILTER_FAVORITE'),
      icon: createNamedIcon(CommonIconName.STAR_OUTLINE),
      customFilter: CustomFilter.Favorites,
    }),
    ...toItems(streamGroup, {
      title: $t('TOVU_SPORT_EVENTS_FILTER_STREAM'),
      icon: createNamedIcon(CommonIconName.PLAY),
      customFilter: CustomFilter.Stream,
    }),
    ...groups.flatMap((group) => toItems(group, describe(group))),
  ]
}

/** Every poll makes new groups. The items stay the same list until a tab changes, so that the strip is not redrawn. */
export function computedFilterItems(read: () => SportlineFilterItem[]): ComputedRef<SportlineFilterItem[]> {
  // Handlers are new functions on each read, so comparing them would make any two lists differ.
  // They are blanked on copies, and the real items keep theirs.
  const withoutHandlers = (items: SportlineFilterItem[]) => items.map((item) => ({ ...item, onClick: null }))

  // Vue passes the last value to the getter, and it is undefined on the first run. When the old
  // list is kept, its old handlers stay in use. That works because a handler captures just
  // isActive and the location, which are compared as fields of the item; anything else captured
  // there could go stale.
  return computed((previous = []) => {
    const [held, fresh] = [withoutHandlers(previous), read()]
    return reuseUnchanged(held, withoutHandlers(fresh)) === held ? previous : fresh
  })
}
