/*
 * Gives a provider's tile its logo, for the light or the dark theme, and its link. A logo that
 * fails to load is remembered by its address and not by a flag, so after a broken dark logo a
 * switch to the light theme can still show an image.
 */
import { computed, ref } from 'vue'
import type { EgsGroup } from '@/api/types/casino/games'
import { getLobbyLocation } from '@/casino/lobby/navigation/lobbyLocations'
import { resolveRoute } from '@/routing/resolveRoute'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useTheme } from '@/stores/theme/useTheme'

export function useLobbyEgsGroupItem(props: { item?: EgsGroup }) {
  const router = useAppRouter()
  const route = useAppRoute()
  const { isLight } = useTheme()
  const failedSrc = ref('')
  const logo = computed(() => props.item?.iconUrls?.[isLight.value ? 'light' : 'dark'] ?? '')

  return {
    /** Empty where the name must stand in. */
    src: computed(() => (logo.value === failedSrc.value ? '' : logo.value)),
    href: computed(
      () =>
        props.item && resolveRoute(router, getLobbyLocation(route, props.item.url, undefined, props.item.type))?.href,
    ),
    onImageError: () => void (failedSrc.value = logo.value),
  }
}
