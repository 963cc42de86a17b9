/*
 * Gives the programme's pages their share dialog and the links that go into it. Both kinds of link
 * are computed from the referral link in the store: one for copying, and one for each social
 * network in the site settings. The two buttons that open the dialog differ only in what they
 * report before calling the same share function. Closing and copying are reported as well.
 */
import { computed } from 'vue'
import {
  ReferFriendShareLink,
  ReferralEventLabel,
  reportReferralAction,
  reportReferralCta,
  reportReferralGoal,
} from '@/gamification/referral/referralAnalytics'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import type { ShareTarget } from '@/ui-kit/sharing/shareTarget'
import { useShareModal } from '@/ui-kit/sharing/useShareModal'
import { getCopyLinkUrl, getSharingUrl } from './referralLinks'

export const SOCIAL_NETWORKS_CLICK = 'Promo referral program social networks click'

export function useReferralSharing() {
  const { $t } = useI18n()
  const store = useReferralProgramStore()
  const siteConfig = useSiteConfigStore()
  const { copy } = useCopyToClipboard()
  const { isShareModal, showShareModal, closeShareModal } = useShareModal()

  // Empty until the details are loaded; the link builders then give empty links too.
  const referralUrl = computed(() => store.programDetails?.referralUrl ?? '')
  const copyLinkUrl = computed(() => getCopyLinkUrl(referralUrl.value))
  // The other fields of an item pass through unchanged. Its name also becomes the campaign source
  // in lower case, so renaming an item in the settings changes the source in its links.
  const socialSharingNetworks = computed((): ShareTarget[] =>
    (siteConfig.referralProgramSocialItems ?? []).map(({ name = '', url = '', ...target }) => ({
      ...target,
      name,
      url,
      isGTM: true,
      redirectUrl: getSharingUrl(referralUrl.value, name),
    })),
  )

  // Reports nothing itself, so a caller that has its own report can use it without a second one.
  const share = () => showShareModal({ title: $t('TOVU_SHARE_LINK_REFERRAL_TITLE'), url: copyLinkUrl.value })

  function handleShowShareModal() {
    reportReferralGoal({ mainPage: { shareLink: ReferFriendShareLink.SHARE_BUTTON } })
    reportReferralCta('Promo referral program share button click', ReferralEventLabel.SHARING, {
      click_text: $t('TOVU_SHARE_LINK'),
    })
    share()
  }

  function handleInviteFriend() {
    reportReferralGoal({ mainPage: { shareLink: ReferFriendShareLink.ADD_FRIEND } })
    reportReferralCta('Promo referral program friends list button click', ReferralEventLabel.PROFILE, {
      click_text: 'Invite a friend',
    })
    share()
  }

  // The label says in the report which press closed the dialog.
  function handleCloseShareModal(label: string) {
    reportReferralAction(SOCIAL_NETWORKS_CLICK, ReferralEventLabel.SHARING, { click_text: label })
    closeShareModal()
  }

  function handleCopy(address: string) {
    // An empty address falls back to the copy link with its campaign. The copying is not awaited,
    // so the report below goes out whatever comes of it.
    void copy({ data: address || copyLinkUrl.value, notificationText: $t('TOVU_LINK_HAS_BEEN_COPIED') })
    reportReferralAction('Promo referral program copy button click', ReferralEventLabel.SHARING, {
      click_text: address,
    })
  }

  // Uses the same handler as the other ways of closing, so this one is reported too, under
  // 'Close'.
  useCloseOnBack(() => handleCloseShareModal('Close'), isShareModal)

  return {
    isShareModal,
    copyLinkUrl,
    socialSharingNetworks,
    share,
    handleShowShareModal,
    handleInviteFriend,
    handleCloseShareModal,
    handleCopy,
  }
}
