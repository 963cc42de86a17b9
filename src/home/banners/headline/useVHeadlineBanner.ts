/*
 * Derives from the props what a headline banner draws: its picture layers, link, inline style and
 * class names. The component reports visibility through `onVisibilityChanged`, which controls the
 * motion and the marks for the page's first picture. View reports run separately, on the element
 * that the template names `body`.
 */
import { computed, type EmitFn, ref, useTemplateRef } from 'vue'
import { BannerType } from '@/home/banners/model/bannerOptions'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { type ElementTarget, resolveElement } from '@/kernel/observers/elementTarget'
import { getImageSourceFromRawImageData } from '@/ui-kit/images/imageSource'
import type { VHeadlineBannerEvents, VHeadlineBannerProps } from './headlineBannerProps'
import { useBannerViewReport } from './useBannerViewReport'
import { useHeroMarks } from './useHeroMarks'

export function useVHeadlineBanner(
  props: VHeadlineBannerProps,
  emit: EmitFn<VHeadlineBannerEvents>,
  background: ElementTarget,
) {
  // A prerendered page starts as seen, so being out of sight does not give it the `still` class.
  const isSeen = ref(isPrerendering())
  // A getter, because the background element may not exist yet at set-up. Without `fetchPriority`
  // it gives nothing, and no marks are set.
  const hero = useHeroMarks(() => (props.fetchPriority ? resolveElement(background) : undefined))
  useBannerViewReport(useTemplateRef<Element>('body'), props, () => emit('view', props.bannerId ?? ''))

  /** A picture over a picture, a picture over a colour, or the main picture alone as the background. */
  const layers = computed(() => {
    const main = getImageSourceFromRawImageData(props.mainImage)
    const behind = getImageSourceFromRawImageData(props.backgroundImage)
    const hasFront = !!(behind || props.backgroundColor)
    // With a colour but no picture behind, the main picture is the front and `background` is
    // undefined.
    return hasFront ? { hasFront, background: behind, front: main } : { hasFront, background: main }
  })
  const hasContent = computed(() => !!(props.headline || props.secondaryText))
  const link = computed(() => ({
    href: props.resolvedHref ?? props.url,
    target: '_blank',
    title: props.linkTitle,
    draggable: false,
  }))

  // The ratio applies only where the main picture alone is the background, and not in the v4 look.
  const bodyStyle = computed(() => ({
    backgroundColor: props.backgroundColor,
    aspectRatio: layers.value.hasFront || props.isBannersV4ViewEnabled ? undefined : props.aspectRatio,
  }))
  // Each key whose value is truthy becomes a class: `isBigHeight` gives `headline-banner--tall`.
  // An animation named `MOVE_HORIZONTALLY` becomes `move-horizontally` and so gets both `animated`
  // and its own class. A stacked slide is `still` unless it is active, even in sight.
  const looks = computed(() =>
    Object.entries({
      [props.bannerType ?? BannerType.MAIN_BANNER]: true,
      tall: props.isBigHeight,
      'tall-sport': props.isBigHeightSportBanner,
      event: props.hasEventDetails,
      jackpot: props.isJackpot,
      'half-width': props.isHalfWidth,
      'no-text': !hasContent.value,
      'no-shadow': props.isTextShadowHidden,
      v4: props.isBannersV4ViewEnabled,
      animated: props.animation,
      'move-horizontally': props.animation?.toLowerCase().replaceAll('_', '-') === 'move-horizontally',
      still: !isSeen.value || (props.isStackedCarousel && !props.isActive),
    }).flatMap(([look, isOn]) => (isOn ? `headline-banner--${look}` : [])),
  )

  function onVisibilityChanged(isVisible: boolean): void {
    isSeen.value = isVisible
    // Coming into sight lets the hero check again if its picture was hidden at the last check.
    if (isVisible) void hero.onSeen()
  }

  return {
    layers,
    hasContent,
    isJackpotV4: computed(() => !!(props.isJackpot && props.isBannersV4ViewEnabled)),
    link,
    isLink: computed(() => !props.buttonText && !props.isDivContainer),
    bodyStyle,
    looks,
    hero,
    onVisibilityChanged,
    // Emits the address as the banner holds it, not the resolved `href`, since the item's handler
    // passes it to the router itself.
    onClick: () => emit('click', props.url ?? ''),
  }
}
