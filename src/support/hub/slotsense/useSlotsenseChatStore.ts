import { defineStore } from 'pinia'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useRouterStore } from '@/routing/useRouterStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { StyleElement } from '@/kernel/dom/StyleElement'
import { computed, ref, type Ref, watch } from 'vue'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { getUrl } from '@/kernel/values/getUrl'
import { HelpChatType } from '@/api/enums/support'
import { isRecord, isString } from '@/kernel/guards/guards'
import { deleteSlotsenseGlobals, findSlotsense } from './slotsenseGlobals'
import { useAppRouter } from '@/routing/useAppRouter'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { onLogout } from '@/stores/auth/logoutHooks'
import { whenever } from '@vueuse/core'

const RECOMMENDATION_MESSAGE = 'slotsense:quiz_recommendation:clicked'
const WIDGET_ELEMENTS = ['button', 'panel', 'bubble', 'overlay'].map((part) => `#slotsense-widget-${part}`).join()

/** The second generation of the outside widget: a support chat, loaded for every customer who is logged in. */
export const useSlotsenseChatStore = defineStore('slotsense-chat', () => {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const routerStore = useRouterStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { locale } = useI18nLocale()
  const latest = createLatestGuard()

  const launcherHider = new StyleElement({
    name: 'slotsense-restricted-route-hide',
    content: '#slotsense-widget-button { display: none !important; }',
  })
  const isReady = ref(false)
  let script: ScriptElement | undefined
  let isOpenPending = false
  let hasEventHandler = false

  const widget = computed(() => siteConfig.slotsenseWidget ?? {})
  const isConfigured = computed(() => !!widget.value.scriptV2Url && !!widget.value.widgetV2Id)
  const scriptOrigin = computed(
    () => widget.value.scriptV2Url && getUrl(widget.value.scriptV2Url, location.href)?.origin,
  )
  const isOnRestrictedRoute = computed(
    () => !!widget.value.restrictedRoutes?.includes(routerStore.currentRouteName ?? ''),
  )
  const isCustomerKnown = () => isLoggedIn.value && customer.login
  const isLauncherVisible = () =>
    siteConfig.helpChatWidgetVisibility?.some(
      ({ chatType, isVisible }) => chatType === HelpChatType.SLOTSENSE && isVisible,
    )

  function onMessage({ origin, data }: MessageEvent<unknown>) {
    if (origin !== scriptOrigin.value && origin !== location.origin) return
    if (!isRecord(data) || data.type !== RECOMMENDATION_MESSAGE || !findSlotsense()) return
    void useAppRouter().push(isString(data.slotUrl) ? data.slotUrl : '')
    findSlotsense()?.('hideWidget')
  }

  function openChatWhenReady() {
    if (isReady.value) return findSlotsense()?.('openWidget', 'chat')
    isOpenPending = isConfigured.value
    // The load at the login has failed.
    if (!script && isCustomerKnown()) void load()
  }

  async function loadScript(): Promise<void> {
    if (!isConfigured.value) return
    const isLatest = latest.start()
    const settings = (globalThis.slotsenseSettings = {
      userId: customer.login || undefined,
      locale: locale.value,
      chatMode: widget.value.isChatmodeEnabled,
      widgetId: widget.value.widgetV2Id,
      vip: customer.isVip,
      isApp: true,
    })

    const isNew = !findSlotsense()
    if (isNew) {
      script ??= new ScriptElement({ name: 'slotsense-chat-script', src: widget.value.scriptV2Url, async: true })
      await script.addScript()
    }
    // A script runs even when its element was removed while it loaded.
    if (!isLatest()) return isLoggedIn.value ? undefined : tearDown()

    const slotsense = findSlotsense()
    if (!slotsense) return
    slotsense.init(settings)
    isReady.value = true
    if (isNew && !isLauncherVisible()) slotsense('hideWidget')
    if (isOpenPending) openChatWhenReady()
    isOpenPending = false
    window.addEventListener('message', onMessage)
  }

  function removeScript() {
    script?.removeScript()
    script = undefined
    isOpenPending = false
  }

  function tearDown() {
    latest.cancel()
    removeScript()
    for (const element of document.querySelectorAll(WIDGET_ELEMENTS)) element.remove()
    const sheets = document.querySelectorAll<HTMLLinkElement>('link[href*="/style.css"]')
    Array.from(sheets)
      .find(({ href }) => getUrl(href)?.origin === scriptOrigin.value)
      ?.remove()
    window.removeEventListener('message', onMessage)
    deleteSlotsenseGlobals()
    isReady.value = false
  }

  function setupEventHandler(isAvailable: Readonly<Ref<boolean>>) {
    if (hasEventHandler) return
    hasEventHandler = true
    useEventsBus().on(BusEvent.OPEN_CHAT, () => isAvailable.value && isLoggedIn.value && openChatWhenReady())
  }

  async function load() {
    try {
      await loadScript()
    } catch (error) {
      removeScript()
      reportQuietly(error)
    }
  }

  onLogout(tearDown)
  whenever(isCustomerKnown, load, { immediate: true })
  watch(
    () => isReady.value && isOnRestrictedRoute.value,
    (isHidden) => (isHidden ? launcherHider.addStyle() : launcherHider.removeStyle()),
  )

  return { isReady, loadScript, openChatWhenReady, setupEventHandler }
})
