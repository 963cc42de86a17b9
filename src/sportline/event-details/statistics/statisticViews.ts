import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

// Most visits never open the statistics, so they stay out of the page's own script.

export const SportEventStatistic = getAsyncComponent(() => import('./matches/SportEventStatistic.vue'))

export const SportlineEventPostMatchStatistic = getAsyncComponent(
  () => import('./post-match/SportlineEventPostMatchStatistic.vue'),
)

export const PostMatchHeadline = getAsyncComponent(() => import('./headline/PostMatchStatisticHeadline.vue'))
