/*
 * Splits a list of questions into two columns and keeps one open id for both, so opening a
 * question in either column closes the one open in the other. Opening reports a goal with the
 * login state of that moment.
 */
import { computed, ref } from 'vue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { getVisitorKind, reportVipGoal } from './vipAnalytics'

export interface LandingFaqItem {
  /** From 1. */
  id: number
  title: string
  description: string
}

/**
 * Ids start from 1, so 0 matches no question and can mean that all are closed.
 */
const NONE = 0

/** Two columns that share one open item. */
export function useLandingSectionFaq(getList: () => readonly LandingFaqItem[]) {
  const { isLoggedIn } = useIsLoggedIn()
  const openedItemId = ref(NONE)
  // Five questions split into 3 and 2, as the odd one goes to the first column. The split point is
  // counted once, at setup.
  const firstColumnLength = Math.ceil(getList().length / 2)

  function toggleItem(id: number, title_faq_item: string) {
    // A press on the open question closes it and returns before the report, so only openings
    // count.
    if (openedItemId.value === id) {
      openedItemId.value = NONE
      return
    }
    reportVipGoal(YandexEvent.Z_FAQ_ARTICLE_VIP, {
      click_on_faq_item: getVisitorKind(isLoggedIn.value),
      title_faq_item,
    })
    openedItemId.value = id
  }

  return {
    faqListFirst: computed(() => getList().slice(0, firstColumnLength)),
    faqListSecond: computed(() => getList().slice(firstColumnLength)),
    openedItemId,
    toggleItem,
  }
}
