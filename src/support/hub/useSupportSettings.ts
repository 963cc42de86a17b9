import { computed } from 'vue'
import { HelpButtonMode, HelpChatType } from '@/api/enums/support'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** How the help button behaves, which chat service is in force, and the other switches of support. */
export function useSupportSettings() {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()

  const block = computed(() => siteConfig.supportBlock)
  const helpButtonMode = computed(() => block.value?.helpButtonMode ?? HelpButtonMode.HELP)
  const isChatType = (type: HelpChatType) => computed(() => block.value?.helpChatType === type)

  const isHelpMode = computed(() => helpButtonMode.value === HelpButtonMode.HELP)
  const isIntercomAvailable = isChatType(HelpChatType.INTERCOM)
  const isSlotsenseChatAvailable = isChatType(HelpChatType.SLOTSENSE)
  const isLiveChatAvailable = isChatType(HelpChatType.LIVECHAT)
  const isIntercomWidgetVisible = computed(() =>
    (block.value?.helpChatWidgetVisibility ?? []).some(
      ({ chatType, isVisible }) => chatType === HelpChatType.INTERCOM && isVisible,
    ),
  )

  return {
    isHelpMode,
    isChatMode: computed(() => helpButtonMode.value === HelpButtonMode.EXT_CHAT),
    isIntercomAvailable,
    isSlotsenseChatAvailable,
    isLiveChatAvailable,
    isIntercomWidgetVisible,
    isIntercomAsSurveyFlow: computed(
      () => (isLiveChatAvailable.value || isSlotsenseChatAvailable.value) && !isIntercomWidgetVisible.value,
    ),
    isIntercomBubbleHidden: computed(() => !isIntercomWidgetVisible.value),
    isIntercomOptionsListFlow: computed(() => isHelpMode.value && isIntercomAvailable.value),
    isLiveChatOptionsListFlow: computed(() => isHelpMode.value && isLiveChatAvailable.value),
    isCallbackEnabled: computed(
      () => isLoggedIn.value && !!block.value?.callbackEnabled && !!block.value.isCallCenterWorking,
    ),
    isOperatorsBusyScreenEnabled: computed(() => !!block.value?.operatorsBusyScreenEnabled),
    isHelpEmailEnabled: computed(() => !!block.value?.isHelpEmailEnabled),
    isMultiChatsEnabled: computed(() => !!block.value?.multichatEnabled),
    instagramUrl: computed(() => block.value?.helpInstagramUrl),
    whatsappUrl: computed(() => block.value?.helpWhatsappUrl),
  }
}
