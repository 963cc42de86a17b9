/*
 * Holds the state behind the sidebar: whether it is hidden, which tab is active, and the rows to
 * draw with what a tap on them runs. Requests to open or close arrive from the phone menu's state,
 * the back button, MAKE_WAY and the component itself, and meet in one function that toggles only
 * if something has to change. The flag then flips on SIDE_MENU_TOGGLE, and opening also picks the
 * tab for the page. The active tab feeds both the rows and the actions, and the row lists are
 * computed, so they follow the stores.
 */
import { computed, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { toggleSideMenu } from './toggleSideMenu'
import { usePhoneMenuOpenedState } from './usePhoneMenuStore'
import { useSidebarActions } from './useSidebarActions'
import { useSidebarRows, type SidebarRow } from './useSidebarRows'
import { useSidebarTabs } from './useSidebarTabs'

interface ShownRow extends SidebarRow {
  /** The odds selector draws and runs the row. */
  isOddsSelector?: boolean
  run?(row: SidebarRow): void
}

function useOpenState(onOpen: () => void) {
  const phoneMenu = usePhoneMenuOpenedState()
  // A prerendered page starts with the menu shown, a live one with it hidden.
  const isHidden = ref(!isPrerendering())

  // The wish and the flag are opposites, so they are equal exactly when a change is due. While
  // isHidden is true, setOpen(true) toggles and setOpen(false) does nothing, which makes repeated
  // requests harmless.
  function setOpen(isOpen: boolean) {
    if (isOpen === isHidden.value) toggleSideMenu()
  }

  useBusSafeSubscribe(BusEvent.SIDE_MENU_TOGGLE, () => {
    // The flag flips before closeMenu runs. The watcher on isOpened may then call setOpen(false),
    // which finds the menu hidden already and does not toggle it back.
    isHidden.value = !isHidden.value
    if (isHidden.value) phoneMenu.closeMenu()
    else onOpen()
  })
  useBusSafeSubscribe(BusEvent.MAKE_WAY, () => setOpen(false))
  watch(phoneMenu.isOpened, setOpen)
  useCloseOnBack(
    () => setOpen(false),
    () => !isHidden.value,
  )

  onMounted(() => {
    // A menu that starts shown gets no toggle event, so its tab has to be chosen here.
    if (!isHidden.value) onOpen()
    // The header or the tab bar may have asked while this menu was still loading.
    if (phoneMenu.isOpened.value) setOpen(true)
  })
  onBeforeUnmount(() => {
    // A navigation that settles later must not toggle the menu of the next page.
    isHidden.value = true
    phoneMenu.closeMenu()
  })

  return { isHidden, closeMenu: () => setOpen(false) }
}

export function useTheSidebarMenu() {
  const siteConfig = useSiteConfigStore()
  const theme = useThemeStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isOddsFormatSwitcherEnabled } = useOddsSettings()
  const { tabs, activeTabId, chooseTabForPage } = useSidebarTabs()
  const { isHidden, closeMenu } = useOpenState(chooseTabForPage)
  const rows = useSidebarRows(activeTabId)
  const actions = useSidebarActions(activeTabId, closeMenu)

  const leadsSomewhere = ({ view }: SidebarRow) => Boolean(view.url || view.externalUrl)

  function toMainRow(row: SidebarRow): ShownRow {
    const props = row.item.props ?? {}
    const looks = {
      isLandingEuro: Boolean(props.isLandingEuro),
      isRewardCenter: Boolean(props.isRewardCenter),
      isBonusCalendar: Boolean(props.isBonusCalendar),
      isReferralPage: Boolean(props.isReferralPage),
      bonusCalendarBadge: String(props.bonusCalendarBadge ?? ''),
    }
    return { ...row, view: { ...row.view, ...looks }, run: actions.openRow }
  }

  // Gives one row or none, so that flatMap filters and converts in one pass. The first property
  // that matches decides.
  function toBottomRows(row: SidebarRow): ShownRow[] {
    const props = row.item.props ?? {}
    const { label, iconName, hideChevron } = row.view
    const setting = { label, iconName, hideChevron, isListItem: true, isHiddenBackground: true }

    if (props.isThemeSwitcher) {
      const isAvailable = siteConfig.isThemeSwitcherEnabled && !theme.hasCustomTheme
      return isAvailable ? [{ ...row, view: setting, run: () => theme.toggleTheme() }] : []
    }
    // With the format switcher off, this row falls through to the last case and stays only if it
    // has an address.
    if (props.isOddsAvailable && isOddsFormatSwitcherEnabled.value) return [{ ...row, isOddsSelector: true }]
    if (props.isCacheCleaner) return isLoggedIn.value ? [{ ...row, view: setting, run: actions.clearCache }] : []
    if (props.isDiagnostics) {
      const view = { ...setting, hideChevron: true }
      return isLoggedIn.value ? [{ ...row, view, run: actions.startDiagnostics }] : []
    }
    // A link keeps the rest of its view, its address included, while the settings above carry only
    // the few fields of "setting".
    const view = { ...row.view, ...setting, hideChevron: true, isGreenButton: Boolean(props.isGreenButton) }
    return leadsSomewhere(row) ? [{ ...row, view, run: actions.openRow }] : []
  }

  return {
    isHidden,
    closeMenu,
    tabs,
    activeTabId,
    searchEntry: rows.searchEntry,
    mainRows: computed(() => rows.mainRows.value.filter(leadsSomewhere).map(toMainRow)),
    bottomRows: computed(() => rows.genericRows.value.flatMap(toBottomRows)),
    openProfile: actions.openProfile,
    openLanguage: actions.openLanguage,
    openSearch: actions.openSearch,
  }
}
