/*
 * Splits the landing table into pages that can be opened now and the rest, and opens the chosen
 * one by its route name. Availability is computed from the build's flag and the site store, so
 * both lists follow the site's switches while the tab is open, and a watcher keeps the selection
 * among the options.
 */
import { computed, ref, watch } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { LANDING_DEFINITIONS } from './landingDefinitions'
import { openRoute } from './openRoute'

/** The landing pages that this build and the site allow, and what keeps the others away. */
export function useLandingsTab() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()

  // Bonus Calendar, for example, is enabled in the build, so isAdventCalendarEnabled decides; a
  // switch that is undefined counts as off.
  const landings = computed(() =>
    LANDING_DEFINITIONS.map((definition) => ({
      ...definition,
      available: definition.featureFlagEnabled && (!definition.siteConfigKey || !!siteConfig[definition.siteConfigKey]),
    })),
  )
  const landingOptions = computed(() =>
    landings.value
      .filter(({ available }) => available)
      .map(({ name, path, routeName }) => ({ label: `${name} (${path})`, value: routeName })),
  )
  const selectedLanding = ref('')
  const navigationError = ref('')

  watch(
    landingOptions,
    (options) => {
      // A selection that is still offered survives a change of the list. The immediate run also
      // makes the first choice.
      if (!options.some(({ value }) => value === selectedLanding.value)) selectedLanding.value = options[0]?.value ?? ''
    },
    { immediate: true },
  )

  return {
    unavailableLandings: computed(() => landings.value.filter(({ available }) => !available)),
    landingOptions,
    selectedLanding,
    navigationError,
    onLandingChange: ({ target }: InputValueEvent) => void (selectedLanding.value = target.value),
    async goToLanding(): Promise<void> {
      if (!selectedLanding.value) return
      // Cleared first, so that an old error is not on show while the new navigation runs.
      navigationError.value = ''
      navigationError.value = await openRoute(router, { name: selectedLanding.value })
    },
  }
}
