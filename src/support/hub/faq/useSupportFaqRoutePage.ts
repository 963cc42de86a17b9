/*
 * Serves the older FAQ page with its grouped questions. Mounting loads the groups into the store,
 * and the page shows a filtered copy that follows the search text. Visits, opened questions and
 * fruitless searches are reported on the way, the last of these only when the page is left.
 */
import { type FaqGroup, useSupportFaqStore } from './useSupportFaqStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { hasMatch, useSearchText } from './useSearchText'
import { computed, onBeforeUnmount, onMounted } from 'vue'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import type { FaqItem } from '@/api/types/support/support'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import { getPlainText } from '@/kernel/html/getPlainText'

/** A shorter search that finds nothing is not worth a report. */
const LONGEST_UNREPORTED_SEARCH = 3

export function useSupportFaqRoutePage() {
  const store = useSupportFaqStore()
  const router = useAppRouter()
  const { pushSupportAnalytics } = useSupportAnalytics()
  const { searchText, setSearchText, highlightedText } = useSearchText()

  // Items are filtered first and emptied groups dropped afterwards. If one of two questions in
  // group A matches and none in group B, the result is A with that one question. The store's own
  // groups stay whole, so clearing the search brings everything back.
  const filteredCategories = computed(() =>
    store.faqCategories
      .map(({ name, items }) => ({
        name,
        items: items.filter(({ title, text }) => hasMatch(searchText.value, title, text)),
      }))
      .filter(({ items }) => items.length > 0),
  )

  async function load() {
    // A falsy result ends the load before a goal is reported or the flag is set.
    if (!(await store.fetchCategories())) return
    // The flag starts as false in the store. If nothing else has set it, the first successful load
    // only sets it, and the next one reports the goal.
    if (store.isYandexMetrikaAllowed) reachSupportGoal({ FAQ: { openFAQPage: true } })
    store.setIsYandexMetrikaAllowed(true)
  }

  function openItem({ title }: FaqItem, { name }: FaqGroup) {
    reachSupportGoal({ FAQ: { openArticle: { [name]: title } } })
    pushSupportAnalytics({ event_action: 'Support article click', click_text: title, event_label: name })
  }

  onMounted(() => {
    // Replaced, not pushed: Back would only lead to the same dead end.
    if (!useSiteConfigStore().faqEnabled) void router.replace({ name: RouteName.ERROR_FORBIDDEN_403 })
    void load()
  })
  // This has to happen before the unmount: useSearchText clears the text in onUnmounted, which
  // runs later, and nothing would be left to report.
  onBeforeUnmount(() => {
    // A text of three characters goes unreported, one of four is reported.
    const isFruitless = searchText.value.length > LONGEST_UNREPORTED_SEARCH && filteredCategories.value.length === 0
    if (isFruitless) reachSupportGoal({ FAQ: { searchFAQ: { [searchText.value]: false } } })
  })

  // As plain text: the head escapes it.
  useSeoMetaParameters(
    computed(() => ({
      faqAnswers: {
        value: store.faqCategories
          .flatMap(({ items }) => items)
          .map(({ title, text }) => ({ text: title, answer: getPlainText(text) })),
      },
    })),
  )

  return {
    status: computed(() => store.faqCategoriesStatus),
    filteredCategories,
    searchText,
    setSearchText,
    highlightedText,
    load,
    openItem,
  }
}
