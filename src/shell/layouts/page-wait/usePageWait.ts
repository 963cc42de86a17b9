import { computed, onScopeDispose, type Ref, ref, watch } from 'vue'
import type { RouteRecordNormalized } from 'vue-router'
import { getHistoryState } from '@/routing/history/historyState'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useTranslator } from '@/stores/i18n/translator'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { fillTranslations } from '@/ui-kit/html/prepareHtml'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { usePageFill } from './usePageFill'

export type SkeletonKind = 'feed' | 'form' | 'lobby' | 'picture' | 'rows'

/** Such a wait shows nothing. The styles know it too. */
const SHORT_WAIT_MS = 120

/** What the page leaves of the one on show: the header, only the tab bar, or nothing. Once it is there, it has its bars. */
type Place = 'below-header' | 'with-header' | 'above-tabs' | 'window' | 'content'

interface PageOutline {
  place: Place
  /** The upper edge, where the place alone does not tell it. */
  top?: string
  skeleton: SkeletonKind
  title?: string
  backIcon?: IconName
}

function getPlace({ meta }: RouteRecordNormalized, isModalShown: boolean): Place {
  if (meta.hasTopBar) return meta.isTabBarVisible ? 'above-tabs' : 'window'
  return isModalShown ? 'with-header' : 'below-header'
}

function getSkeletonKind({ meta }: Pick<RouteRecordNormalized, 'meta'>): SkeletonKind {
  if (!meta.hasTopBar) return meta.isEgsLobbyPage ? 'lobby' : 'feed'
  // A game, which slides in over the lobby.
  if (meta.transitionTo) return 'picture'
  if (meta.outline?.skeleton) return meta.outline.skeleton
  return meta.access === CustomerRouteAccessRole.ANONYMOUS ? 'form' : 'rows'
}

/** A page that is not in a layout has no known shape, and an address without a page leads elsewhere. */
const hasShape = ({ meta }: RouteRecordNormalized) => !!meta.hasTopBar || 'hasPhoneMenu' in meta

/**
 * Draws the page that the visitor has asked for until it has something to show: its code, texts and data come one after the
 * other. The page before it stays as it is underneath, for the navigation may yet be refused.
 */
export function usePageWait(anchor: Readonly<Ref<HTMLElement | null>>) {
  const router = useAppRouter()
  const route = useAppRoute()
  const store = useRouterStore()
  const navigation = useRootNavigationStore()
  const translator = useTranslator()
  /** Where both pages have tabs below the header, those on show stay until the others take their place. */
  const tabsEnd = ref<string>()
  const { blankTop, isLooking } = usePageFill(anchor)

  const opening = computed(() => {
    const name = store.isPassingPages ? undefined : store.nextRouteName
    return name && name !== store.currentRouteName
      ? router.getRoutes().find((record) => record.name === name)
      : undefined
  })
  const shaped = computed(() => (opening.value && hasShape(opening.value) ? opening.value : undefined))

  const describeBlankPage = (top: number): PageOutline => ({
    place: 'content',
    top: `${top}px`,
    skeleton: getSkeletonKind(route),
  })

  /** The title, once its text is there. */
  function getTitle({ props }: RouteRecordNormalized): string | undefined {
    const title: unknown = Object(props.topBar).title
    if (typeof title !== 'string') return undefined
    const text = fillTranslations(title, (key) => (translator.hasText(key) ? translator.$t(key) : ''))
    return text.replaceAll(/<[^>]*>/g, '')
  }

  const page = computed<PageOutline | undefined>((shown) => {
    if (isLooking.value && shown) return shown
    const record = shaped.value
    if (!record) return blankTop.value === undefined ? undefined : describeBlankPage(blankTop.value)
    const isBackArrow = store.isPopStateDetected ? getHistoryState()?.meta?.isBackButton : route.meta.hasTopBar
    const skeleton = getSkeletonKind(record)
    return {
      place: getPlace(record, !!route.meta.hasTopBar),
      top: tabsEnd.value,
      skeleton,
      ...(record.meta.hasTopBar && {
        // The way in has bars of its own.
        title: skeleton === 'form' ? undefined : getTitle(record),
        backIcon: record.meta.outline?.backIcon ?? (isBackArrow ? CommonIconName.ARROW_LEFT : CommonIconName.CROSS),
      }),
    }
  })

  watch(shaped, (record) => {
    const areTabsReplaced =
      record?.components?.navigation &&
      route.matched[0]?.components?.navigation &&
      getPlace(record, !!route.meta.hasTopBar) === 'below-header'
    const top = areTabsReplaced ? (anchor.value?.getBoundingClientRect().top ?? 0) : 0
    tabsEnd.value = top > 0 ? `max(${top}px, var(--SafeAreaInsetTop) + var(--HeaderHeight))` : undefined
  })

  let drawnAt = Infinity
  watch(shaped, (record) => record && (drawnAt = performance.now()), { flush: 'sync' })
  onScopeDispose(
    router.afterEach((to, _from, failure) => {
      // A page that stands there already, if only in outline, does not slide in once more.
      if (!failure && performance.now() > drawnAt + SHORT_WAIT_MS) to.meta.transition = undefined
      drawnAt = Infinity
    }),
  )

  // The page under way is no entry of the history yet, so a step back would leave the one before.
  useCloseOnBack(router.stay, () => !!store.nextRouteName && !store.isPassingPages && !store.isPopStateDetected)

  return {
    page,
    // The sports pages show a bar of their own meanwhile.
    isLoaderShown: computed(() => !!opening.value && !Object.values(navigation.isRouteContentLoading).includes(true)),
    callOff: () => store.isPopStateDetected || router.stay(),
  }
}
