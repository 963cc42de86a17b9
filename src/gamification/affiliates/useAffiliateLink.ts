/*
 * Builds the partner's personal link from the configured address and the customer's login, and
 * copies it with a notification.
 */
import { computed } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'

/**
 * The login joins an existing query: a base ending in ?a=1 gets &wm=5, one without a query gets
 * ?wm=5. Encoding keeps special characters from breaking the parameter.
 */
export const getAffiliateLink = ({ base, login }: { base: string; login: string }) =>
  `${base}${base.includes('?') ? '&' : '?'}wm=${encodeURIComponent(login)}`

export function useAffiliateLink() {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const { copy } = useCopyToClipboard()
  /** Empty while a part of it is missing: such a link would bring the partner nothing. */
  const affiliateLink = computed(() => {
    const { linkCdnUrl: base } = siteConfig
    const { login } = customer
    return base && login ? getAffiliateLink({ base, login }) : ''
  })

  return {
    affiliateLink,
    // The link is read at the click, so it is the current one.
    copyLink: () => copy({ data: affiliateLink.value, notificationText: $t('TOVU_LINK_HAS_BEEN_COPIED') }),
  }
}
