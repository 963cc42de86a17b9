/*
 * Gives the intro its assets, its palette as CSS custom properties, and a flag that tells whether
 * the background has loaded. The load event sets the flag, and a change in the list of mobile
 * images clears it, so new assets with the same images leave it as it was.
 */
import { computed, ref, watch } from 'vue'
import { useAdventMapAssets } from '@/gamification/games/advent/assets/useAdventMapAssets'

export function useAdventMapIntro() {
  const { introAssets } = useAdventMapAssets()
  const isBackgroundLoaded = ref(false)

  // The same address would fire no second load event.
  watch(
    () => introAssets.value.mobile.images.join(),
    () => (isBackgroundLoaded.value = false),
  )

  const paletteStyle = computed(() => {
    const { palette } = introAssets.value
    return (
      palette && {
        '--advent-map-intro-background': palette.background,
        '--advent-map-intro-bottom-fade': palette.bottomFade,
        '--advent-map-intro-desktop-background': palette.desktopBackground,
        '--advent-map-intro-digit-panel': palette.digitPanel,
      }
    )
  })

  return { introAssets, paletteStyle, isBackgroundLoaded, onBackgroundLoad: () => (isBackgroundLoaded.value = true) }
}
