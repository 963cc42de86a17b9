import { computed, shallowRef, watchEffect } from 'vue'
import { DateTime } from '@/kernel/time/DateTime'
import { createInitialDateRange, type DateTimeRange } from '@/sportline/data/date-filter/dateTimeRanges'
import { DateTimeFilterTabId, DateTimeFilterTabSet, type FocusedInput } from '@/sportline/data/date-filter/filterTabs'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import type { SportlineType } from '@/sportline/data/model/sportlineEnums'
import type { TabsType } from '@/ui-kit/tabs/tabsProps'
import { getFilterSelectFilterPayload, getFilterTabId, useDateTimeFilterTabsSet } from './dateTimeFilterTabs'

export interface DateTimeFilterProps {
  /** The chosen period; all events by default. */
  activeKickoffPeriod?: SportlineFilterKickoffPeriod
  /** The live type selects the live tab. */
  activeSportlineType?: SportlineType
  /** The full set by default. */
  tabSet?: DateTimeFilterTabSet
  /** The start of the custom range. */
  selectedRangeFrom?: number | null
  /** The end of the custom range. */
  selectedRangeTo?: number | null
  /** The end of the custom range that takes the focus. */
  focused?: FocusedInput
  /** The look of the tabs. */
  tabsType?: TabsType
  /** For a parent that has side padding of its own. */
  doRemovePaddings?: boolean
}

export function useDateTimeFilter(
  props: DateTimeFilterProps,
  on: { selectFilter: (filter: SportDateTimeFilter) => void; selectRange: (range: DateTimeRange) => void },
) {
  const { tabs } = useDateTimeFilterTabsSet({ tabSet: () => props.tabSet ?? DateTimeFilterTabSet.Full })
  const activeTabId = computed(() =>
    getFilterTabId(props.activeKickoffPeriod ?? SportlineFilterKickoffPeriod.ALL, props.activeSportlineType),
  )

  /** Outlives a visit to another tab, so that the calendar reopens as it was left. */
  const lastRange = shallowRef<DateTimeRange>()
  watchEffect(() => {
    const { selectedRangeFrom: from, selectedRangeTo: to } = props
    if (from && to) lastRange.value = { from, to }
  })
  const getRange = () => lastRange.value ?? createInitialDateRange()

  function selectTab(tabId: DateTimeFilterTabId) {
    on.selectFilter(getFilterSelectFilterPayload(tabId, { ...props, lastSelectedCustomRange: getRange() }))
  }

  /** A start beyond the end takes the end along. */
  function selectFrom(from?: number) {
    if (from) on.selectRange({ from, to: Math.max(getRange().to ?? 0, DateTime.roundToDayEnd(from)) })
  }

  function selectTo(to?: number) {
    if (to) on.selectRange({ from: getRange().from, to })
  }

  return {
    tabs,
    activeTabId,
    range: computed(() => (activeTabId.value === DateTimeFilterTabId.DATE_RANGE ? getRange() : null)),
    selectTab,
    selectFrom,
    selectTo,
  }
}
