/*
 * Turns the sports into entries for the filter bar: favourites and highest odds first, where
 * enabled, then the sports in their given order. An entry carries both a link and a click handler.
 * The handler reports a new filter value to the caller and stores nothing itself; the selected
 * state is read back from the props. Throughout, a string entry is a custom filter and an object
 * is a sport, and the helpers branch on that.
 */
import { computed } from 'vue'
import type { Sport } from '@/sportline/data/model/catalog'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { isSportIdEquals } from '@/sportline/data/model/catalogIdentity'
import {
  type SportlineFilterItem,
  SportlineNavigationItemCustomStyle,
} from '@/sportline/pages/filters/sportlineFilterItem'
import { createNamedIcon, createSportIcon } from '@/sportline/pages/icons/navigationIcon'
import type { SportFilterValue } from '@/sportline/pages/sports/useSportsRoutePage'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

export interface SportlineSportsFilterProps {
  /** The sports, in order. */
  options: { sports: readonly { sport: Sport }[] }
  /** The selected entry. */
  filter: SportFilterValue
  /** Offers the customer's favourites. */
  isFavoritesTabEnabled?: boolean
  /** Offers the highest odds. */
  isZeroMarginTabEnabled?: boolean
}

type Entry = Sport | CustomFilter

/**
 * A custom filter serves as its own url name, while a sport brings its navigation parameters.
 * Without an entry the link is resolved with no parameters at all.
 */
export function resolveOptionLocation(entry?: Entry) {
  return resolveSportsPageLink(typeof entry === 'string' ? { urlName: entry } : entry?.navigationParameters)
}

/**
 * Sets both fields in either case. The result is spread over the current filter, so leaving one
 * out would let the id or family of the previous entry survive.
 */
function toFilterValue(entry: Entry): SportFilterValue {
  return typeof entry === 'string'
    ? { sportId: entry, sportFamily: '' }
    : { sportId: entry.id, sportFamily: entry.navigationParameters.urlName }
}

/**
 * The current filter is fetched at click time, and its other fields are kept. Choosing a sport
 * with id 7 and url name tennis replaces sportId and sportFamily and leaves the rest as it was.
 */
function useEmitChangeFilterMethod(getFilter: () => SportFilterValue, changeFilter: (value: SportFilterValue) => void) {
  return (entry: Entry) => changeFilter({ ...getFilter(), ...toFilterValue(entry) })
}

function useIsSportIdSelectedMethod(getFilter: () => SportFilterValue) {
  return (entry: Entry) => isSportIdEquals(entry, getFilter().sportId)
}

export function useSportlineSportsFilter(
  props: SportlineSportsFilterProps,
  { changeFilter }: { changeFilter: (value: SportFilterValue) => void },
) {
  const { $t } = useI18n()
  // Passed as a getter because the props object may receive a new filter later; handing over the
  // value would tie the handler to the first one.
  const emitChangeFilter = useEmitChangeFilterMethod(() => props.filter, changeFilter)
  const isSportIdSelected = useIsSportIdSelectedMethod(() => props.filter)

  function createItem(entry: Entry, look: Omit<SportlineFilterItem, 'key' | 'isActive' | 'to' | 'onClick'>) {
    // The look is spread first, so the computed fields below it win. An entry is active when
    // either its id or its family matches, which covers a filter in which just one of them
    // identifies the entry.
    return {
      ...look,
      key: typeof entry === 'string' ? entry : entry.id,
      isActive: isSportIdSelected(entry) || isSportFamilyEquals(entry, props.filter.sportFamily),
      to: resolveOptionLocation(entry),
      onClick: () => emitChangeFilter(entry),
    }
  }

  const createFavoritesItem = () =>
    createItem(CustomFilter.Favorites, {
      title: $t('TOVU_SPORT_EVENTS_FILTER_FAVORITE'),
      icon: createNamedIcon(CommonIconName.STAR_ALT, IconSize.SIZE_16),
      customFilter: CustomFilter.Favorites,
    })

  const createZeroMarginItem = () =>
    createItem(CustomFilter.ZeroMargin, {
      title: $t('TOVU_SPORT_EVENTS_FILTER_HIGHEST_ODDS'),
      icon: createNamedIcon(CommonIconName.SPORTLINE_HIGHEST_ODDS_TABS, IconSize.SIZE_16),
      customFilter: CustomFilter.ZeroMargin,
      customStyle: SportlineNavigationItemCustomStyle.HighestOdds,
    })

  // A switched-off tab contributes an empty array, so it leaves no gap in the list.
  const items = computed((): SportlineFilterItem[] => [
    ...(props.isFavoritesTabEnabled ? [createFavoritesItem()] : []),
    ...(props.isZeroMarginTabEnabled ? [createZeroMarginItem()] : []),
    ...props.options.sports.map(({ sport }) =>
      createItem(sport, { title: sport.name, icon: createSportIcon(sport.representation.family, IconSize.SIZE_16) }),
    ),
  ])

  return { items }
}
