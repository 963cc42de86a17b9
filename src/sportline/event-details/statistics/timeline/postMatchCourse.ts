/*
 * Prepares the two views of a finished match's course: a timeline cut into blocks, which a mouse
 * can drag sideways, and a list of incidents that starts closed. Both recompute their marks when
 * the record in `props` changes.
 */
import { computed, ref } from 'vue'
import type { PostMatchProps } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { useMatchStatisticsTeams } from '@/sportline/event-details/statistics/matchTeams'
import { getIncidentListMarks, getTimeBlocks } from './timelineMarks'
import { useSwipeByDragAndDropComposable } from './useSwipeByDragAndDropComposable'

export function usePostMatchStatisticTimeline(props: Readonly<PostMatchProps>) {
  const { teams } = useMatchStatisticsTeams(() => props.postMatchStatistic)
  // `container` has to be bound to the scrolling element, or a drag moves nothing.
  const { container, swipeByDnDonMouseDown: onMouseDown } = useSwipeByDragAndDropComposable()
  return { teams, times: computed(() => getTimeBlocks(props.postMatchStatistic)), container, onMouseDown }
}

export function usePostMatchStatisticIncidentsList(props: Readonly<PostMatchProps>) {
  const { teams } = useMatchStatisticsTeams(() => props.postMatchStatistic)
  return { isOpen: ref(false), teams, marks: computed(() => getIncidentListMarks(props.postMatchStatistic)) }
}
