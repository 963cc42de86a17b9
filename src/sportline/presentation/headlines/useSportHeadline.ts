/*
 * Prepares a sport headline's title, icon, background and catalog click from the sport and two
 * overrides. The title is the custom one, else the text for coming events, else the sport's name.
 */
import { computed, toValue } from 'vue'
import { useSportlineCatalogClick } from '@/sportline/data/catalog-links/useSportlineCatalogClick'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import { useSportBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'
import { useI18n } from '@/stores/i18n/useI18n'
import { defaultHeadlineColor } from './primaryHeadlineProps'

export function useSportHeadline({
  sport,
  isComing,
  customTitle,
}: {
  sport: OptionalSource<Sport>
  isComing: OptionalSource<boolean>
  customTitle?: OptionalSource<string>
}) {
  const { $t } = useI18n()
  // The colour may be missing for a sport; the default headline colour then takes its place below.
  const { backgroundColor } = useSportBackgroundColor({ sport })

  return {
    title: computed(
      () => toValue(customTitle) || (toValue(isComing) ? $t('TOVU_COMING_EVENTS') : toValue(sport)?.name),
    ),
    icon: computed(() => toValue(sport)?.representation.icon ?? ''),
    backgroundColor: computed(() => backgroundColor.value ?? defaultHeadlineColor),
    ...useSportlineCatalogClick({ sportId: () => toValue(sport)?.id }),
  }
}
