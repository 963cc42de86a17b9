/*
 * Backs the page that shows the customer's personal link. It starts loading the page's two
 * articles at once and copies the link on request, reporting both the click and the success to
 * analytics.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useLoad } from '@/kernel/load/useLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCmsStore } from '@/support/cms/useCmsStore'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { reportOptionClick } from './accessOptionPages'

const ARTICLE_KEYS = ['TOVU_ACCESS_PERSONAL_LINK_FIRST_DESCR', 'TOVU_ACCESS_PERSONAL_LINK_SECONDARY_DESCR']

export function useAccessPersonalLinkRoutePage() {
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const cms = useCmsStore()
  const { copy } = useCopyToClipboard()
  // Promise.all rejects as soon as one article fails, so a single failure fails the whole load,
  // and a retry asks for both again.
  const articles = useLoad(() => Promise.all(ARTICLE_KEYS.map((key) => cms.fetchCmsContentTranslation({ key }))))

  async function onCopy() {
    reportOptionClick(CommonEvent.ACTION_BUTTON, 'Copy')
    const notificationText = $t('TOVU_LINK_HAS_BEEN_COPIED')
    // The click is already reported at this point, whatever comes of it. The popup event follows
    // only a copy that succeeded.
    if (!(await copy({ data: customer.personalLink, notificationText, isProfileModalTooltip: false }))) return
    useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, {
      event_action: 'Profile website access copied personal link system popup',
    })
  }

  void articles.load()

  return { personalLink: computed(() => customer.personalLink), status: articles.status, retry: articles.retry, onCopy }
}
