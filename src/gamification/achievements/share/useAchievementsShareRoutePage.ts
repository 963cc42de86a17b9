/*
 * Lets customers share their own showcase through a social network or by a copied link. The
 * showcase, the customer's data and the address feed `shared`, and the links are computed from it,
 * so they follow data that arrives later. A private profile gets a question about its privacy
 * settings in place of the networks. The actions report themselves to analytics, with a label for
 * the place of the click.
 */
import { computed } from 'vue'
import { reportAction, reportCallToAction } from '@/gamification/achievements/store/achievementAnalytics'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { useShareModal } from '@/ui-kit/sharing/useShareModal'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { buildShareLink, NETWORKS } from './shareLinks'
import { useShowcase } from './useShowcase'

const CONTAINER = 'Share container'
const PRIVATE_DIALOG = 'Privacy settings notification'
const MODAL = 'Social sharing modal'

export function useAchievementsShareRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  const { showDialog } = useDialogs()
  const { isShareModal, showShareModal, closeShareModal } = useShareModal()
  const { showcase, countWord, status, retry } = useShowcase()

  // Blanks stand in until the showcase and the customer's data are there. An empty `achievementId`
  // is left out of the link, which then leads to the whole profile.
  const shared = computed(() => ({
    sharingUrl: showcase.value?.profile.sharingUrl ?? '',
    publicId: customer.customerData?.publicId ?? '',
    achievementId: String(route.params.achievementId ?? ''),
    countWord: countWord.value,
  }))
  const copyLink = computed(() => buildShareLink(shared.value))
  // Follows the number of achievements on show and not the address: a profile with a single
  // unlocked achievement counts as one, even if the address names none.
  const shareWord = computed(() =>
    countWord.value === 'all'
      ? EventActionGoogleAnalytics.SHARE_ALL_ACHIEVEMENTS_CLICK
      : EventActionGoogleAnalytics.SHARE_ONE_ACHIEVEMENT_CLICK,
  )
  // Shows a network only if the site configuration lists its id; without a configuration there are
  // none. The order stays that of `NETWORKS`. `id` serves as the icon, while `name` goes into the
  // link as its source.
  const networks = computed(() =>
    NETWORKS.filter(({ id }) => siteConfig.sharingConfigs?.some((config) => config.id === id)).map(
      ({ id, name, urlKey, backgroundColor }) => ({
        name,
        backgroundColor,
        iconName: id,
        url: $t(urlKey),
        redirectUrl: buildShareLink(shared.value, name),
        status: true,
        isGTM: true,
      }),
    ),
  )

  // Offers the way to the privacy settings. Confirming opens that page but changes nothing by
  // itself, and the networks do not open afterwards: the customer has to press share again.
  function askToGoPublic(): void {
    const options = {
      iconName: CommonIconName.SHIELD_ACCOUNT_VARIANT,
      width: ModalWidth.SMALL,
      title: $t('TOVU_ACHIEVEMENTS_PRIVATE_MODAL_TITLE'),
      confirmMessage: $t('TOVU_ACHIEVEMENTS_PRIVATE_MODAL_DESCRIPTION'),
      buttons: [
        { label: $t('TOVU_ACHIEVEMENTS_PRIVATE_MODAL_CONFIRM') },
        { label: $t('TOVU_ACHIEVEMENTS_PRIVATE_MODAL_CANCEL') },
      ],
    }
    showDialog({ presetName: PresetName.CONFIRM, options }).subscribe({
      [DialogAction.CONFIRM]() {
        reportCallToAction(EventActionGoogleAnalytics.SHARE_PRIVACY_CLICK, PRIVATE_DIALOG, {
          click_text: 'Update settings',
        })
        void router.push({ name: RouteName.PRIVACY })
      },
      // The second button has no handler of its own here; a closed dialog is reported as a cancel.
      [DialogAction.MODAL_CLOSE]: () =>
        reportAction(EventActionGoogleAnalytics.SHARE_CLOSE_CLICK, PRIVATE_DIALOG, { click_text: 'Cancel' }),
    })
  }

  function showSocialNetworks(): void {
    // Reported before the privacy check, so the clicks of customers with a private profile count
    // too.
    reportCallToAction(shareWord.value, CONTAINER, { click_text: 'Share now' })
    if (customer.isPrivateProfile) askToGoPublic()
    else showShareModal({ title: $t('TOVU_SHARE_ON_SOCIAL_NETWORKS'), url: copyLink.value })
  }

  // Serves the page's own close action and `useCloseOnBack` alike, so both ways report the same
  // closing.
  function hideSocialNetworks(): void {
    closeShareModal()
    reportAction(EventActionGoogleAnalytics.SHARE_CLOSE_CLICK, MODAL, { click_text: 'Close' })
  }

  function sendCopyGTM(): void {
    // The copy is not awaited, so the report below does not depend on its outcome.
    void useCopyToClipboard().copy({
      data: copyLink.value,
      notificationText: $t('TOVU_LINK_HAS_BEEN_COPIED'),
      isProfileModalTooltip: false,
    })
    const action = countWord.value === 'all' ? 'Copy all achievements click' : 'Copy one achievement click'
    // The click text is the link itself, including its campaign parameters.
    reportAction(action, MODAL, { click_text: copyLink.value })
  }

  function goToPrivacy(): void {
    reportAction(EventActionGoogleAnalytics.SHARE_PRIVACY_CLICK, CONTAINER, { click_text: 'Privacy settings' })
    void router.push({ name: RouteName.PRIVACY })
  }

  // `isShareModal` ties this to the time during which the modal is open.
  useCloseOnBack(hideSocialNetworks, isShareModal)

  // The nickname is checked once more here: the showcase keeps a hidden nickname for its owner,
  // but this page shows what others would see.
  return {
    showcase,
    countWord,
    status,
    retry,
    nickname: computed(() => (customer.isHiddenNickname ? '' : (showcase.value?.profile.nickname ?? ''))),
    hasPrivacyPage: computed(() => siteConfig.isProfilePrivacySettingsPageEnabled),
    socialSharingProps: computed(() => ({
      shown: isShareModal.value,
      url: copyLink.value,
      networks: networks.value,
      eventAction: shareWord.value,
    })),
    showSocialNetworks,
    hideSocialNetworks,
    sendCopyGTM,
    goToPrivacy,
  }
}
