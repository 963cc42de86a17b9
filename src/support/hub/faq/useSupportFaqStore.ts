import type { FaqCategory, FaqItem } from '@/api/types/support/support'
import { getFAQCategories, getFAQItems } from '@/api/operations/support/support'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { keepReadable, listOf, optional, readNullableList } from '@/kernel/guards/readAnswer'
import { isArray, isString } from '@/kernel/guards/guards'
import { defineStore } from 'pinia'
import { useLoad } from '@/kernel/load/useLoad'
import { ref } from 'vue'
import { setterOf } from '@/kernel/values/setterOf'

export interface FaqGroup {
  name: string
  items: FaqItem[]
}

/** Groups stand in the order in which their names first occur. An item stands in each group that it names. */
export function groupFaqItems(items: readonly FaqItem[]): FaqGroup[] {
  const groups = new Map<string, FaqItem[]>()
  for (const item of items) {
    for (const name of item.categories) if (name) groups.set(name, [...(groups.get(name) ?? []), item])
  }
  return Array.from(groups, ([name, members]) => ({ name, items: members }))
}

async function loadTopics(): Promise<FaqCategory[]> {
  const answer = await getFAQCategories(useGraphqlClient())
  return readNullableList(answer?.categories, { urlId: isString, title: isString, items: optional(isArray) }).map(
    (topic) => ({
      ...topic,
      items: keepReadable(topic.items, { urlId: isString, title: isString, content: isString }),
    }),
  )
}

async function loadGroups(silent?: boolean): Promise<FaqGroup[]> {
  const answer = await getFAQItems(useGraphqlClient(), { options: {} }, { silent })
  return groupFaqItems(
    readNullableList(answer?.items, { title: isString, text: isString, categories: listOf(isString) }),
  )
}

/** The FAQ in its two shapes: topics with their articles, and the older flat list. */
export const useSupportFaqStore = defineStore('supportFaq', () => {
  const topics = useLoad(loadTopics, { initial: [] })
  const groups = useLoad(loadGroups, { initial: [] })
  const searchText = ref('')
  /** Whether the next visit of the support page or the FAQ page counts as a goal. */
  const isYandexMetrikaAllowed = ref(false)

  return {
    faqs: topics.data,
    faqsStatus: topics.status,
    faqCategories: groups.data,
    faqCategoriesStatus: groups.status,
    searchText,
    isYandexMetrikaAllowed,
    fetchFaqCategories: topics.refresh,
    fetchCategories: groups.refresh,
    categoryByUrlId: (urlId: unknown) => topics.data.value.find((topic) => topic.urlId === urlId),
    setSearchText: setterOf(searchText),
    setIsYandexMetrikaAllowed: setterOf(isYandexMetrikaAllowed),
  }
})
