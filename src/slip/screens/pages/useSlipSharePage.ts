/*
 * Presents the bet share held in the share store and offers ways to pass it on: copying, the share
 * sheet or saving the picture. When the sheet cannot open, the first thing available is copied or
 * saved instead. Successful copies and shares, and started downloads, are reported with the log
 * data the store keeps.
 */
import { computed, onMounted, ref } from 'vue'
import { onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { logger } from '@/kernel/logging/logger'
import { useAppRouter } from '@/routing/useAppRouter'
import { type ShareLogRecord, useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipShareStore } from '@/slip/core/sharing/useSlipShareStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { isShareDismissed, shareWithOptions } from '@/ui-kit/sharing/shareWithOptions'

export function useSlipSharePage() {
  const { $t } = useI18n()
  const share = useSlipShareStore()
  const router = useAppRouter()
  const { copy } = useCopyToClipboard()
  const { sharedBetSlipBookingCodeEnabled, sharedBetSlipLinkEnabled } = useSlipSiteConfigSettings()
  const { logShareSuccess, logLinkCopied, logSharedBetImageDownload } = useSlipEventLogging()

  // A setting that is off and a value that is empty both end as undefined, so later checks have
  // one case to deal with.
  const code = computed(() => (sharedBetSlipBookingCodeEnabled.value && share.bookingCode) || undefined)
  const link = computed(() => (sharedBetSlipLinkEnabled.value && share.shareLink) || undefined)
  // Despite its name, `imageUrl` is used as bare base64 data, which needs this prefix to work as
  // an address.
  const picture = computed(() => (share.imageUrl ? `data:image/png;base64,${share.imageUrl}` : undefined))

  // A count and not a flag, since redraws can overlap: with two running it goes 1, 2, 1, 0, and
  // the page stays busy until the second has ended.
  const redrawCount = ref(0)

  /** A save can also end without a message and without anything to share. */
  const hasFailed = computed(
    () => share.errorMessage !== null || (share.shareModalShown && !share.isPending && !share.shareSuccessLogData),
  )

  async function redrawPicture(showAmount: boolean) {
    redrawCount.value += 1
    await share.regenerateSharePicture(showAmount)
    redrawCount.value -= 1
  }

  function report(log: (record: ShareLogRecord) => void) {
    if (share.shareSuccessLogData) log(share.shareSuccessLogData)
  }

  async function copyText(data: string, notificationText: string) {
    if (await copy({ data, notificationText })) report(logLinkCopied)
  }

  const copyCode = (text: string) => copyText(text, $t('TOVU_BET_SHARE_CODE_COPIED'))
  const copyLink = (text: string) => copyText(text, $t('TOVU_LINK_HAS_BEEN_COPIED'))

  /** Where no sheet opens, as in most desktop browsers, the customer still gets something to pass on. */
  function shareWithoutSheet(error: unknown) {
    // Closing the sheet is the customer's own choice, so nothing is copied or saved after it.
    if (isShareDismissed(error)) return
    logger.warn('The share sheet did not open', error)
    // Just one of the three happens, with the link first and the picture last.
    if (link.value) void copyLink(link.value)
    else if (code.value) void copyCode(code.value)
    else if (picture.value) savePicture(picture.value)
  }

  function openShareSheet() {
    const message = code.value && $t('TOVU_BET_SHARE_MESSAGE', { code: code.value })
    shareWithOptions(
      { subject: $t('TOVU_BET_SHARE_CAPTION'), message, url: link.value, files: picture.value ? [picture.value] : [] },
      () => report(logShareSuccess),
      shareWithoutSheet,
    )
  }

  function savePicture(href: string) {
    // Not put into the page, where the handler of links would take it for a document to open.
    Object.assign(document.createElement('a'), { href, download: `bet-${code.value ?? 'slip'}.png` }).click()
    report(logSharedBetImageDownload)
  }

  // The page shows a share that was started elsewhere; after a reload there is none.
  onMounted(() => share.shareModalShown || router.back())
  // The share lives in a store and would outlast the page, so leaving cancels it.
  onComponentDeactivated(share.cancelShare)

  return {
    share,
    code,
    link,
    picture,
    isRedrawing: computed(() => redrawCount.value > 0),
    hasFailed,
    redrawPicture,
    copyCode,
    copyLink,
    openShareSheet,
    savePicture,
    goBack: () => router.back(),
  }
}
