/*
 * Builds the rows of the support page from site settings, the login and the state of the chat and
 * hotline stores, and carries out what a press on them does. The rows are a computed list, so a
 * login or a late answer changes them without a reload. `load` runs on mount and can be called
 * again by the page; it fetches the help categories and the hotline state, and only after it may
 * an empty list count as a closed support. Presses go through `openOption`, which reports the
 * click before running the row's own action.
 */
import type { IconName } from '@/vocabulary/icons/IconName'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSupportFaqStore } from '@/support/hub/faq/useSupportFaqStore'
import { useSupportCallbackStore } from '@/support/hub/callback/useSupportCallbackStore'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { computed, onMounted, ref } from 'vue'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useIntercomStore } from '@/support/hub/intercom/useIntercomStore'
import { IntercomShowSpace } from '@/support/hub/intercom/useIntercomEvents'
import { getBetId } from '@/support/hub/getBetId'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { openInSystem } from '@/native/links/openAddress'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { FaqCategory } from '@/api/types/support/support'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import { reportQuietly } from '@/kernel/errors/reportQuietly'

/** A row of the support page. */
export interface SupportOption {
  /**
   * Tells the rows apart, as two of them share an icon and a title.
   */
  testId: string
  icon: IconName
  titleKey: string
  subtitleKey: string
  /**
   * A row without it is dropped by the filter of `contactOptions`. `faqOption` on its own leaves
   * it out, and gets it when it is copied into that list.
   */
  isShown?: boolean
  /** It is not known yet whether the row is offered. It keeps its place, or the rows below would move under the finger. */
  isAwaited?: boolean
  /** The row carries the count of unread messages. */
  hasUnreadCount?: boolean
  open(): unknown
}

export function useSupportOptions() {
  const router = useAppRouter()
  const route = useAppRoute()
  const siteConfig = useSiteConfigStore()
  const faq = useSupportFaqStore()
  const callback = useSupportCallbackStore()
  const liveChat = useLiveChatStore()
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { pushSupportAnalytics } = useSupportAnalytics()
  const settings = useSupportSettings()
  const { isIntercomOptionsListFlow, isSlotsenseChatAvailable, whatsappUrl, instagramUrl } = settings

  // Where the site's own live chat is available, its store has the last word, so a disabled live
  // chat does not fall back to Intercom.
  const chatEnabled = computed(() =>
    settings.isLiveChatAvailable.value ? liveChat.enabled : settings.isIntercomAvailable.value,
  )
  // Such a chat offers the ordinary chat row to guests too, and takes away the anonymous one. A
  // guest therefore sees at most one of the two chat rows.
  const hasOutsideChat = computed(() => isIntercomOptionsListFlow.value || isSlotsenseChatAvailable.value)

  // Keeps `isClosed` false until the first answers are in, or the page would be declared closed
  // while the list is still filling.
  const hasLoaded = ref(false)

  // The order decides: a guest of Slotsense is sent to log in before anything else is tried, then
  // Intercom opens its own messages, and the remaining cases go out on the bus. The bet and the
  // subject are read at the press, so they belong to the current route and history entry.
  function openChat() {
    if (isSlotsenseChatAvailable.value && !isLoggedIn.value) return router.push({ name: RouteName.LOGIN })
    if (isIntercomOptionsListFlow.value) return useIntercomStore().openSpaceWhenReady(IntercomShowSpace.MESSAGES)
    useEventsBus().emit(BusEvent.OPEN_CHAT, {
      betId: getBetId(route),
      subject: getHistoryState()?.supportSubject,
    })
  }

  // The wish to open the chat is noted in the live chat store before leaving, since the navigation
  // itself carries nothing about it.
  function goToLoginPage() {
    liveChat.setOpenOnCreated(true)
    return router.push({ name: RouteName.LOGIN })
  }

  const faqOption: SupportOption = {
    testId: 'support-option-item-faq',
    icon: CommonIconName.QUESTION_OUTLINE,
    titleKey: 'JSP_FAQ_SUPPORT',
    subtitleKey: 'TOVU_FAQ_SUPPORT_DESC',
    // The row shows only where the messenger holds the help centre.
    open: () => useIntercomStore().openSpaceWhenReady(IntercomShowSpace.HELP),
  }

  // The order of this array is the order on the page. Each condition is read inside the computed,
  // so a change in any store or setting it reads filters the rows again.
  const contactOptions = computed(() => {
    const chat = { icon: CommonIconName.CHAT_PROCESSING, titleKey: 'LIVECHAT_HEADER_NAME' }
    const options: SupportOption[] = [
      { ...faqOption, isShown: siteConfig.faqEnabled && isIntercomOptionsListFlow.value },
      {
        ...chat,
        testId: 'support-option-item-chat',
        subtitleKey: 'TOVU_CHAT_SUPPORT_DESC',
        isShown: (chatEnabled.value && isLoggedIn.value) || hasOutsideChat.value,
        hasUnreadCount: true,
        open: openChat,
      },
      {
        testId: 'support-option-item-whatsapp',
        icon: CommonIconName.SOCIAL_WHATSAPP_FILLED,
        titleKey: 'TOVU_WHATSAPP_CUSTOMER_SUPPORT_TITLE',
        subtitleKey: 'TOVU_WHATSAPP_CUSTOMER_SUPPORT_DESC',
        isShown: !!whatsappUrl.value,
        // The row is listed only with a non-empty address, so the fallback mainly satisfies the
        // type.
        open: () => openInSystem(whatsappUrl.value ?? ''),
      },
      {
        ...chat,
        testId: 'support-option-item-chat-anonym',
        subtitleKey: 'TOVU_ANONYM_CHAT_SUPPORT_DESC',
        isShown: siteConfig.isLivechatAnonymEnabled && !isLoggedIn.value && !hasOutsideChat.value,
        open: goToLoginPage,
      },
      {
        testId: 'support-option-item-callback',
        icon: CommonIconName.PHONE,
        titleKey: 'TOVU_CALL_CUSTOMER_SUPPORT',
        subtitleKey: 'TOVU_CALL_CUSTOMER_SUPPORT_DESC',
        isShown: settings.isCallbackEnabled.value && (callback.isHotlineActive || callback.isHotlineAwaited),
        isAwaited: callback.isHotlineAwaited,
        open: () => router.push({ name: RouteName.CALLBACK }),
      },
      {
        testId: 'support-option-item-feedback',
        icon: CommonIconName.MAIL,
        titleKey: 'TOVU_EMAIL_CUSTOMER_SUPPORT',
        subtitleKey: 'TOVU_EMAIL_CUSTOMER_SUPPORT_DESC',
        isShown: settings.isHelpEmailEnabled.value,
        // The bet travels in the query and stays visible in the address, while the subject goes
        // through the history state and does not.
        open: () =>
          router.push({
            name: RouteName.FEEDBACK,
            query: { betId: getBetId(route) },
            state: { supportSubject: getHistoryState()?.supportSubject },
          }),
      },
      {
        testId: 'support-option-item-instagram',
        icon: CommonIconName.SOCIAL_INSTAGRAM_FILLED,
        titleKey: 'TOVU_INSTAGRAM_CUSTOMER_SUPPORT_TITLE',
        subtitleKey: 'TOVU_INSTAGRAM_CUSTOMER_SUPPORT_DESC',
        isShown: !!instagramUrl.value,
        open: () => openInSystem(instagramUrl.value ?? ''),
      },
    ]
    return options.filter(({ isShown }) => isShown)
  })

  // The report carries the translated title, so both chat rows report the same text. The result of
  // `open` is not awaited.
  function openOption({ titleKey, open }: SupportOption) {
    pushSupportAnalytics({ event_action: EventActionGoogleAnalytics.SUPPORT_BUTTON_CLICK, click_text: $t(titleKey) })
    void open()
  }

  function openFaqCategory({ title, urlId }: FaqCategory) {
    reachSupportGoal({ FAQ: { clickSubject: title } })
    pushSupportAnalytics({
      event_action: 'Support article topic click',
      event_label: $t('TOVU_FAQ_BLOCK_TITLE'),
      click_text: title,
    })
    void router.push({ name: RouteName.FAQ_CATEGORY, params: { category: urlId } })
  }

  // The two requests run side by side. A failed hotline request is handed to `reportQuietly`
  // instead of rejecting the pair, so the categories still count; a rejection from the categories
  // would end `load` before `hasLoaded` is set.
  async function load() {
    void liveChat.retrySettings()
    const [topics, isHotlineActive] = await Promise.all([
      faq.fetchFaqCategories(),
      callback.fetchCallback().catch(reportQuietly),
    ])
    // Set ahead of the early return below, so that missing answers do not leave `isClosed`
    // waiting.
    hasLoaded.value = true
    // A closed hotline gives `false`, which is an answer and passes; only `undefined` stops here.
    if (!topics || isHotlineActive === undefined) return
    // A lowered flag skips one visit and is then raised: with `false` the first complete load
    // reports nothing, and the next one does.
    if (faq.isYandexMetrikaAllowed) reachSupportGoal({ openHelp: 'visitHelpPage' })
    faq.setIsYandexMetrikaAllowed(true)
  }

  onMounted(load)

  return {
    isIntercomOptionsListFlow,
    faqOption,
    contactOptions,
    /** The site offers this visitor no way to reach it. */
    isClosed: computed(() => hasLoaded.value && !siteConfig.isFaqBlockEnabled && contactOptions.value.length === 0),
    isLoggedIn,
    load,
    openOption,
    openFaqCategory,
    goToLoginPage,
  }
}
