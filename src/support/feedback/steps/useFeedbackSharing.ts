/*
 * Supplies what the share window of the rating flow needs: the link to copy, the social networks
 * with their links, and the handlers that report clicks. All links lead to the registration page
 * under the current language prefix and differ only in their utm parameters, which tell a copied
 * link from a social one. The links are computed, so they follow a change of the referral domain
 * or language.
 */
import { useRootStore } from '@/stores/root/useRootStore'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useShareModal } from '@/ui-kit/sharing/useShareModal'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { concatUrlPathNames, ensureHttps } from '@/kernel/url/urlPaths'
import { computed } from 'vue'
import type { ShareTarget } from '@/ui-kit/sharing/shareTarget'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/**
 * Sent as utm_campaign; it separates visits through copied links from visits through social
 * networks.
 */
enum SharingUtmCampaign {
  SOCIAL = 'feedback_social',
  COPY_LINK = 'feedback_copy_link',
}

const SHARE_EVENT_LABEL = 'Social sharing modal'

/** After a good rating the customer may pass on a link to the registration. Closing the window leads home. */
export function useFeedbackSharing() {
  const root = useRootStore()
  const i18n = useI18nStore()
  const siteConfig = useSiteConfigStore()
  const { $t } = useI18n()
  const { copy } = useCopyToClipboard()
  const { pushSupportAnalyticsActionButton } = useSupportAnalytics()
  const { isShareModal, showShareModal, closeShareModal } = useShareModal(RouteName.HOME, { forceInAppModal: true })

  // Joins domain, language prefix and registration path, then adds the query. For the copied link
  // the query is utm_source=direct&utm_medium=none&utm_campaign=feedback_copy_link.
  // URLSearchParams escapes the values, so a network name with spaces does not break the link.
  function getAddress(source: string, medium: string, campaign: SharingUtmCampaign): string {
    const page = concatUrlPathNames(
      ensureHttps(root.referralDomain),
      i18n.currentUrlPrefix.toLowerCase(),
      RouteName.REGISTRATION,
    )
    return `${page}?${new URLSearchParams({ utm_source: source, utm_medium: medium, utm_campaign: campaign })}`
  }

  const sharingCopyUrl = computed(() => getAddress('direct', 'none', SharingUtmCampaign.COPY_LINK))
  // Without configured networks the list is empty. A network named "Chat" gets utm_source=chat and
  // utm_medium=share. The fields set here come after the spread and so win over configured ones of
  // the same name.
  const socialSharingNetworks = computed((): ShareTarget[] =>
    (siteConfig.referralProgramSocialItems ?? []).map(({ name = '', url = '', ...target }) => ({
      ...target,
      name,
      url,
      isGTM: true,
      redirectUrl: getAddress(name.toLowerCase(), 'share', SharingUtmCampaign.SOCIAL),
    })),
  )

  function report(clickText: string) {
    pushSupportAnalyticsActionButton({
      click_text: clickText,
      event_action: EventActionGoogleAnalytics.SUPPORT_FEEDBACK_SOCIAL_NETWORKS_CLICK,
      event_label: SHARE_EVENT_LABEL,
    })
  }

  // Without an argument it takes the copy link as it is at the time of the call. The click is
  // reported at once, without waiting for the copying to finish.
  function handleCopyLink(address = sharingCopyUrl.value) {
    void copy({ data: address, notificationText: $t('TOVU_LINK_HAS_BEEN_COPIED') })
    report(address)
  }

  // The label tells analytics what closed the window.
  function handleCloseShareModal(label: string) {
    report(label)
    closeShareModal()
  }

  return {
    isShareModal,
    sharingCopyUrl,
    socialSharingNetworks,
    // The link is read when the window opens, not when the composable is set up.
    showFeedbackShareModal: () =>
      showShareModal({ title: $t('TOVU_SHARE_LINK_FEEDBACK_TITLE'), url: sharingCopyUrl.value }),
    handleCopyLink,
    handleCloseShareModal,
  }
}
