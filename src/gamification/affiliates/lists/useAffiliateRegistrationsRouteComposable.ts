/*
 * Drives the list of customers a partner has brought in, both as a full page and as a widget. The
 * tab and the date range go to the server through the affiliate store, while the bonus code is
 * filtered here among the customers already held. Rows and the counter are derived from the store,
 * so they follow each new answer. Setting it up starts the first load at once.
 */
import { computed, ref } from 'vue'
import { DateRangeDefaultDay } from '@/api/enums/referral'
import type { AffiliatedCustomer } from '@/api/types/gamification/affiliate'
import { reportPartnerAction } from '@/gamification/affiliates/affiliateAnalytics'
import { useDateRangeFilterOptions } from '@/gamification/affiliates/dateRanges'
import { useAffiliateStore } from '@/gamification/affiliates/useAffiliateStore'
import { useMigrationNotice } from '@/gamification/affiliates/useMigrationNotice'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import type { TabItem } from '@/ui-kit/tabs/tabsProps'
import { eventActionProfilePartnerAccountBonusCodeButtonClick } from '@/vocabulary/analytics/eventLabels'
import { getAffiliateFullTimeFormat } from './operationTexts'

/**
 * Values of the code filter that are not real codes.
 */
enum BonusCodes {
  ALL = 'all',
  /** Came by the link, without a code. */
  WM = '-',
}

enum AffiliatedTabsFilter {
  ALL = 'ALL',
  DEPOSITARY = 'DEPOSITARY',
}

const COUNTER_TEXTS = [
  'TOVU_PLURAL_REGISTRATIONS_ONE',
  'TOVU_PLURAL_REGISTRATIONS_TWO',
  'TOVU_PLURAL_REGISTRATIONS_MANY',
] as const

/**
 * An empty code is treated like a missing one, so both fall under the dash.
 */
const codeOf = ({ bonusCode }: AffiliatedCustomer) => bonusCode || BonusCodes.WM

/**
 * Takes a function so that the rows follow when the component's mode changes.
 */
export function useAffiliateRegistrationsRouteComposable(isWidget: () => boolean) {
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const store = useAffiliateStore()

  const activeTab = ref<string>(AffiliatedTabsFilter.ALL)
  const range = ref<string>(DateRangeDefaultDay.ThirtyDays)
  const code = ref<string>(BonusCodes.ALL)

  const tabs = computed((): TabItem<string>[] => [
    { id: AffiliatedTabsFilter.ALL, label: $t('TOVU_AFFILIATE_ALL_REGISTRATIONS') },
    { id: AffiliatedTabsFilter.DEPOSITARY, label: $t('TOVU_AFFILIATE_DEPOSITARY') },
  ])

  // The chosen code stays on offer also when the other tab has no customer with it.
  const codeOptions = computed(() =>
    [...new Set([BonusCodes.ALL, ...(store.affiliatedCustomers ?? []).map(codeOf), code.value])].map((value) => ({
      value,
      label: value === BonusCodes.ALL ? $t('TOVU_AFFILIATE_ALL_BONUS_CODES') : value,
    })),
  )

  /** A customer is known to the partner only by a number. */
  const items = computed(() => {
    const matching = store.affiliatedCustomers?.filter(
      (customer) => code.value === BonusCodes.ALL || codeOf(customer) === code.value,
    )
    // The widget shows the store's latest customers, untouched by the code filter. Before the
    // first answer the list is empty.
    const shown = (isWidget() ? store.lastRegisteredAffiliatedCustomers : matching) ?? []
    // Numbers count down: three rows are named 3, 2 and 1. They are positions in the shown list,
    // so the same customer can get another number under another filter.
    return shown.map((customer, index) => ({
      name: $t('TOVU_AFFILIATE_CUSTOMER_NUMBER', { number: String(shown.length - index) }),
      code: codeOf(customer),
      time: getAffiliateFullTimeFormat(customer.createdAt),
    }))
  })

  // Counts the rows on show, after the code filter, and picks the plural form for the current
  // locale.
  const counter = computed(() => {
    const count = items.value.length
    return $t(LanguageMicroSettings.plural(COUNTER_TEXTS, count, i18n.locale), { count: String(count) })
  })

  const isDepositedOnly = () => activeTab.value === AffiliatedTabsFilter.DEPOSITARY
  // The code is sent empty on purpose: the answer then covers all codes, and codeOptions can offer
  // each of them.
  const reload = () =>
    store.fetchAffiliateCustomers({ isDepositedOnly: isDepositedOnly(), range: range.value, bonusCode: '' })

  function selectTab(id: string) {
    // Must come first, since both the report and the reload read the active tab.
    activeTab.value = id
    reportPartnerAction(
      isDepositedOnly() ? 'With deposit' : 'All registrations',
      eventActionProfilePartnerAccountBonusCodeButtonClick,
    )
    void reload()
  }

  function selectCode(value: string) {
    // The rows change at once through the computed filter; the reload only brings the same
    // question up to date.
    code.value = value
    void reload()
  }

  function selectRange(value: string) {
    range.value = value
    // Drops the code, which may not occur in the new range, and does the reload. The range must be
    // set before this call.
    selectCode(BonusCodes.ALL)
  }

  void reload()
  // The widget leaves the migration notice to the full page.
  if (!isWidget()) useMigrationNotice()

  return {
    tabs,
    activeTab,
    dateRangeFilterOptions: useDateRangeFilterOptions(),
    range,
    code,
    codeOptions,
    items,
    counter,
    reload,
    selectTab,
    selectCode,
    selectRange,
  }
}
