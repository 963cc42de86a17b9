/*
 * Keeps at most one article of the current book open and scrolls to it. The book follows the first
 * id of the address; the open article follows the book, the third id, the reader's taps and the
 * hash. An empty `openArticleId` means that all are closed.
 */
import { computed, nextTick, onMounted, onScopeDispose, ref, watch } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { sleep } from '@/kernel/async/sleep'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'
import { findRulesNode, flattenRules } from './rulesTree'
import { useRulesStore } from './useRulesStore'

/** Lets the article that was open give up its room first. */
const SCROLL_DELAY_MS = 200

export function useRulesContentList() {
  const bus = useEventsBus()
  const route = useAppRoute()
  const router = useAppRouter()
  const rules = useRulesStore()
  const { performOnLoad } = useOnAppContentLoadedCallback()

  const book = computed(() => findRulesNode(rules.navigation, route.params.levelOneId))
  const openArticleId = ref('')

  // A new book opens the first article of its first chapter; where there is none, the open id
  // stays as it was.
  watch(
    book,
    () => {
      openArticleId.value = book.value?.children?.[0]?.children?.[0]?.id ?? openArticleId.value
    },
    { immediate: true },
  )
  // At set-up this runs second, so an article named in the address wins over the first of the
  // book.
  watch(
    () => route.params.levelThreeId,
    (id) => {
      openArticleId.value = findRulesNode(flattenRules(rules.navigation), id)?.id ?? openArticleId.value
    },
    { immediate: true },
  )

  async function reveal(id: string) {
    openArticleId.value = id
    await nextTick()
    await nextAnimationFrame()
    await sleep(SCROLL_DELAY_MS)
    // During the wait the reader may have closed this article or opened another, and the page may
    // be gone; the scroll is then dropped.
    if (openArticleId.value === id && document.getElementById(id))
      bus.emit(BusEvent.SCROLL_TO_ELEMENT_ID, { id, smooth: true })
  }

  function toggleArticle(id: string) {
    if (openArticleId.value === id) {
      openArticleId.value = ''
      return
    }
    void reveal(id)
    // Replaces the entry, so that going back does not step through the articles that were opened.
    void router.replace({ name: route.name, params: route.params, query: route.query, hash: `#${id}` })
  }

  function openNamedArticle() {
    const id = route.hash.slice(1)
    if (!id) return
    // On the way back the layout returns to where the reader was, which may be far down the article.
    if (getHistoryState()?.scrollTop) openArticleId.value = id
    else void reveal(id)
  }

  onMounted(() => performOnLoad(openNamedArticle))
  // A scroll that is still due must not move the next page.
  onScopeDispose(() => (openArticleId.value = ''))

  return { book, openArticleId, toggleArticle }
}
