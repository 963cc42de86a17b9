/*
 * Serves the page of a single FAQ topic. The topic comes from the address through useFaqTopic, the
 * shared search text narrows its articles, and a click reports the article and then opens its own
 * page.
 */
import { useAppRouter } from '@/routing/useAppRouter'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { useFaqTopic } from './useFaqTopic'
import { hasMatch, useSearchText } from './useSearchText'
import { computed } from 'vue'
import type { FaqArticle } from '@/api/types/support/support'
import { reachSupportGoal } from '@/support/hub/reachSupportGoal'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'

export function useSupportFaqCategory() {
  const router = useAppRouter()
  const { pushSupportAnalytics } = useSupportAnalytics()
  const { topic, status, load } = useFaqTopic()
  const search = useSearchText()

  // An article stays when its title or its content matches the trimmed text. While no topic is
  // found the list is empty, so the page need not handle undefined.
  const filteredItems = computed(
    () =>
      topic.value?.items.filter(({ title, content }) => hasMatch(search.searchText.value.trim(), title, content)) ?? [],
  )

  function onClick({ title, urlId }: FaqArticle) {
    reachSupportGoal({ FAQ: { openArticle: title } })
    pushSupportAnalytics({ event_action: 'Support article click', click_text: title, event_label: topic.value?.title })
    // The navigation is not awaited, so the scroll event below goes out at once.
    void router.push({ name: RouteName.FAQ_CATEGORY_ITEM, params: { category: topic.value?.urlId, item: urlId } })
    useEventsBus().emit(BusEvent.MODAL_CONTENT_SCROLL_TOP, {})
  }

  useSeoMetaParameters(computed(() => ({ categoryTitle: topic.value?.title ?? '' })))

  return { ...search, status, filteredItems, load, onClick }
}
