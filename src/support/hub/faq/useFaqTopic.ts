import type { FaqCategory } from '@/api/types/support/support'
import { useSupportFaqStore } from './useSupportFaqStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { computed, watch } from 'vue'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The topic that the address names. When it lacks what the page is to show, the not-found page follows. */
export function useFaqTopic(isFound: (topic: FaqCategory) => boolean = () => true) {
  const store = useSupportFaqStore()
  const siteConfig = useSiteConfigStore()
  const router = useAppRouter()
  const route = useAppRoute()
  const { name: ownRouteName } = route

  const topic = computed(() => store.categoryByUrlId(route.params.category))
  // Replaced, not pushed: Back would only lead to the same dead end.
  const leaveFor = (name: string) => void router.replace({ name })

  async function load() {
    if (store.faqs.length === 0 && !(await store.fetchFaqCategories())) return
    const isMissing = !topic.value || !isFound(topic.value)
    if (isMissing && route.name === ownRouteName) leaveFor(RouteName.ERROR_NOT_FOUND_404)
  }

  watch(
    () => route.path,
    () =>
      route.name === ownRouteName && (siteConfig.isFaqBlockEnabled ? load() : leaveFor(RouteName.ERROR_FORBIDDEN_403)),
    { immediate: true },
  )

  return { topic, status: computed(() => store.faqsStatus), load }
}
