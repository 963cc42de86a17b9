/*
 * Lists the tabs of the side menu and picks the one that fits the current page. The active id
 * stays empty until chooseTabForPage is called, and later page changes do not move it by
 * themselves.
 */
import { computed, ref } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { isEGSRoute, isPromoRouteName, isSportlineRoute } from '@/vocabulary/routes/routeNameGuards'

export function useSidebarTabs() {
  const route = useAppRoute()
  const navigation = useNavigationItemsStore()
  const siteConfig = useSiteConfigStore()
  const { isSportType, isEGSHomePageType } = useHomePageType()
  const activeTabId = ref('')

  // A tab without a caption is neither listed nor chosen.
  const captionedItems = computed(() => navigation.sidebarLeftTabNavigation.filter(({ caption }) => caption))
  const tabs = computed(() =>
    captionedItems.value.map(({ id, caption, props }) => ({
      id,
      label: caption,
      isPromotionsHighlighted: Boolean(props?.isPromo && siteConfig.isPromotionsHighlightLinkEnabled),
    })),
  )

  /** The property that marks the tab to which the current page belongs. */
  function getTabFlag() {
    // The order decides when a route satisfies more than one check: sport comes before EGS, and
    // promotions last.
    if (isSportlineRoute(route.name, isSportType.value)) return 'isSportTab'
    if (isEGSRoute(route.name, isEGSHomePageType.value)) return 'isEGSTab'
    return isPromoRouteName(route.name) ? 'isPromoTab' : undefined
  }

  // On a promotions page the first captioned tab with isPromoTab is taken. If none has it, the
  // first captioned tab is, and with no tabs the id becomes empty.
  function chooseTabForPage() {
    const flag = getTabFlag()
    const ownTab = flag && captionedItems.value.find(({ props }) => props?.[flag])
    activeTabId.value = (ownTab ?? captionedItems.value[0])?.id ?? ''
  }

  return { tabs, activeTabId, chooseTabForPage }
}
