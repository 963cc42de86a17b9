/*
 * Decides what each of the two places for top events shows: live events, coming events or nothing.
 * Both places apply the same rules to the same store, so they never show the same list at once.
 * The heading and the elements derive from the same two flags and therefore agree.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useFavoritesEventsStore } from '@/sportline/data/favorites/events/useFavoritesEventsStore'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { resolveLivePageLink, resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { HomeHeadingButton } from './homeHeadingButton'

/** The two places for a block of top events. With nothing live, the coming events move up to the first. */
export enum SportlineHomeBlockPriority {
  Live = 'live',
  Prematch = 'prematch',
}

export function useSportlineEventsBlock({ priority }: { priority: MaybeRefOrGetter<SportlineHomeBlockPriority> }) {
  const top = useSportlineTopStore()
  const favorites = useFavoritesEventsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()

  const isFirstPlace = computed(() => toValue(priority) === SportlineHomeBlockPriority.Live)
  const hasLiveSportEvents = computed(() => top.liveHeadlineElements.length > 0)
  const hasPrematchSportEvents = computed(() => top.prematchHeadlineElements.length > 0)
  const isLiveBlock = computed(() => isFirstPlace.value && hasLiveSportEvents.value)
  // With live events, the first place shows them and the second the coming ones, if there are any.
  // Without live events, the first place takes the coming ones, even when that list is empty, and
  // the second shows nothing.
  const isPrematchBlock = computed(() =>
    isFirstPlace.value ? !hasLiveSportEvents.value : hasLiveSportEvents.value && hasPrematchSportEvents.value,
  )

  const favoritesButton = computed((): HomeHeadingButton | undefined => {
    const count = isLoggedIn.value ? favorites.favoritesIdsList?.length : 0
    // No button for a guest, for a list that is not there yet, or for an empty one. Three
    // favorites give the text "(3)".
    if (!count) return undefined
    return {
      text: `(${count})`,
      label: `${$t('TOVU_HOME_FAVORITES_BUTTON')} (${count})`,
      to: resolveLivePageLink({ urlName: CustomFilter.Favorites }),
      icon: { name: CommonIconName.STAR_ALT },
    }
  })

  /** Absent where this place shows no block. */
  const heading = computed(() => {
    if (isLiveBlock.value) {
      return {
        title: $t('TOVU_LIVE_SPORTLINE'),
        buttonText: `${$t('TOVU_HOME_ALL_LIVE_BUTTON')} (${top.totalLiveCount})`,
        to: resolveLivePageLink(),
        secondaryButton: favoritesButton.value,
      }
    }
    if (!isPrematchBlock.value) return undefined
    return {
      title: $t('TOVU_PREMATCH_SPORTLINE'),
      buttonText: `${$t('TOVU_HOME_ALL_PREMATCH_BUTTON')} (${top.totalPrematchCount})`,
      to: resolveSportsPageLink(),
    }
  })

  // The live flag is tested first, but the two can never both be true for one place.
  const sportElements = computed(() => {
    if (isLiveBlock.value) return top.liveHeadlineElements
    return isPrematchBlock.value ? top.prematchHeadlineElements : []
  })

  return { heading, sportElements }
}
