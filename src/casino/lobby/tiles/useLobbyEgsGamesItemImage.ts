/*
 * Gives a casino game tile its picture, bet range and jackpot, and decides which overlays are
 * drawn on it. The template reports back through onError and onLoaded. A failure makes
 * getImageProperties choose again with the flag set, while a load sets loadedImageSrc, on which
 * the panel and the fade wait.
 */
import { computed, nextTick, ref } from 'vue'
import { geEgstBetRange } from '@/casino/lobby/data/games'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useLoadedImageSrc } from '@/ui-kit/images/useLoadedImageSrc'
import { type GameTileProps, getImageProperties, NO_IMAGE } from './gameTile'

export function useLobbyEgsGamesItemImage(props: GameTileProps) {
  const isFailed = ref(false)
  const imageProperties = computed(() => getImageProperties(props, isFailed.value))
  const { loadedImageSrc, onImageLoaded } = useLoadedImageSrc({ imageSource: imageProperties })
  const betRange = computed(() => geEgstBetRange(props.item?.limits))
  const jackpot = computed(() => props.item?.jackpot?.amount)
  // While prerendering, or after a failure, there is no load to wait for, so the panel shows as
  // soon as the props ask for it.
  const showPanel = computed(
    () => !!props.isPanelVisible && (isPrerendering() || isFailed.value || !!loadedImageSrc.value),
  )

  return {
    imageProperties,
    betRange,
    jackpot,
    showPanel,
    showShadow: computed(() => !props.hideBadges && (!!jackpot.value || (!props.isJackpot && !!betRange.value))),
    /** The picture is what names a game; without one the tile must. */
    showStandInName: computed(() => imageProperties.value === NO_IMAGE && !props.isNameVisible && !showPanel.value),
    smartFadeStyle: computed(() => ({
      '--smart-fade-image': loadedImageSrc.value && `url(${JSON.stringify(loadedImageSrc.value)})`,
    })),
    onError: () => void (isFailed.value = true),
    async onLoaded() {
      // The panel and the fade come with the painted picture, not before it.
      await nextTick()
      // The order counts: Vue must have written its pending changes to the DOM before a frame is
      // awaited.
      await nextAnimationFrame()
      onImageLoaded()
    },
  }
}
