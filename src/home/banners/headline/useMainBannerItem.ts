/*
 * Turns a banner record into the props of a headline banner, the data for its event or jackpot
 * block, and a click handler. The small checks on the banner's type and path feed the props, the
 * blocks and the click alike, so these agree on what kind of banner it is. The props are derived
 * again when the banner, its texts, the header's overlap or the scroll position changes.
 */
import { computed, type EmitFn, inject } from 'vue'
import { ApiBannerType, PathType } from '@/api/enums/banners'
import type { Banner } from '@/api/types/banners'
import { reportBannerLead } from '@/home/banners/model/bannerActivity'
import { useBannerTexts } from '@/home/banners/model/useBannerTexts'
import { openDocument } from '@/native/links/openDocument'
import { useAppRouter } from '@/routing/useAppRouter'
import { useHeaderOverlapRootMargin } from '@/stores/layout/useHeaderOverlapRootMargin'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { ScrollbarProvidableContext } from '@/ui-kit/scroll/scrollbarContext'
import type { BannerDisplayProps, VHeadlineBannerProps } from './headlineBannerProps'

export interface MainBannerItemProps extends BannerDisplayProps {
  banner: Banner
  /** The id of its group. */
  groupId?: string
  /** A click counts as a lead, and does nothing else. */
  isRedirectDisabled?: boolean
  /** Its pictures are not loaded yet. */
  isSlideHidden?: boolean
  /** Its group is test content. */
  isGroupBannersDev?: boolean
}

export type MainBannerItemEvents = { click: [path: string] }

export function useMainBannerItem(props: MainBannerItemProps, emit: EmitFn<MainBannerItemEvents>) {
  const router = useAppRouter()
  const isSportlineEnabled = useIsSportlineEnabled()
  const { rootMargin } = useHeaderOverlapRootMargin()
  // Null outside a scroll container that provides the context; the recompute key then stays at 0.
  const scrollContainer = inject(ScrollbarProvidableContext, null)
  const texts = useBannerTexts(() => props.banner.content)

  const isInternalLink = () => props.banner.pathType === PathType.INTERNAL_PATH
  const isDivContainer = () => props.banner.pathType === PathType.MARKETING_ZERADURO
  const isJackpot = () => props.banner.bannerType === ApiBannerType.JACKPOT
  // All three conditions count: a sport banner without an event, or with the sportline switched
  // off, is drawn as a plain banner.
  const hasEventDetails = () =>
    isSportlineEnabled.value && props.banner.bannerType === ApiBannerType.SPORT && !!props.banner.event

  const bannerProperties = computed((): VHeadlineBannerProps => {
    // Taking these fields out by name leaves in `display` just what is passed on unchanged. A new
    // prop that the headline banner should not receive has to be listed here as well.
    const {
      banner,
      groupId: _groupId,
      isRedirectDisabled: _isDisabled,
      isSlideHidden,
      isGroupBannersDev,
      ...display
    } = props
    // A banner without content gives undefined for each of these. Empty colours, animations and
    // addresses are also turned into undefined below, so the link gets no `href` instead of an
    // empty one.
    const { url, image, bgImage, bgColor, animation } = banner.content ?? {}
    return {
      ...display,
      bannerId: banner.bannerId ?? '',
      headline: texts.headline.value,
      secondaryText: texts.secondaryText.value,
      buttonText: texts.buttonText.value,
      mainImage: image,
      backgroundImage: bgImage,
      backgroundColor: bgColor || undefined,
      animation: animation || undefined,
      forceHideImage: isSlideHidden,
      url: url || undefined,
      resolvedHref: url && isInternalLink() ? router.resolve(url).href : undefined,
      isDivContainer: isDivContainer(),
      isNT: isGroupBannersDev || !!banner.isNT,
      textColor: banner.textColor || undefined,
      isTextShadowHidden: !!banner.isTextShadowHidden,
      hasEventDetails: hasEventDetails(),
      isJackpot: isJackpot(),
      rootMargin: rootMargin.value,
      viewRecomputeKey: scrollContainer?.scrollTop ?? 0,
    }
  })

  /** What the event block needs, where the banner has one. */
  const sportEventIds = computed(() => {
    const { banner, groupId } = props
    // Both ids are required, so a banner used without a group gets no event block data.
    return hasEventDetails() && banner.bannerId && groupId ? { bannerId: banner.bannerId, groupId } : undefined
  })

  const jackpot = computed(() => {
    const { banner, groupId } = props
    return isJackpot() && banner.bannerId && groupId ? banner.content?.egsJackpot : undefined
  })

  // The lead is reported first, before any navigation and even where redirects are disabled. An
  // empty path opens nothing but is still emitted.
  function handleBannerClick(path: string): void {
    reportBannerLead(props.banner.bannerId ?? '')
    // A banner that is no link skips the whole block, including the check for disabled redirects,
    // so its click is emitted in either case.
    if (!isDivContainer()) {
      // Returns before the emit too, so the parent hears nothing of this click.
      if (props.isRedirectDisabled) return
      if (path && isInternalLink()) void router.push(path)
      else if (path) openDocument(path)
    }
    emit('click', path)
  }

  return { bannerProperties, sportEventIds, jackpot, handleBannerClick }
}
