/*
 * Mounts the date filter and checks what it emits: the filter behind a tab, the tabs of the short
 * set, and the range after a date is typed in. The cases share one custom range, 10 to 12 May
 * 2099, and the app is set up afresh before each.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { DateTimeFilterTabSet } from '@/sportline/data/date-filter/filterTabs'
import { SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import DateTimeFilter from './DateTimeFilter.vue'
import type { DateTimeFilterProps } from './useDateTimeFilter'

/**
 * Months count from zero, so 4 is May: `startOf(10)` is midnight on 10 May 2099 in local time.
 */
const startOf = (day: number) => new Date(2099, 4, day).getTime()
/**
 * The last millisecond of the day, taken from the next midnight: `endOf(12)` is one millisecond
 * before 13 May.
 */
const endOf = (day: number) => startOf(day + 1) - 1
const custom = { activeKickoffPeriod: Period.CUSTOM, selectedRangeFrom: startOf(10), selectedRangeTo: endOf(12) }

beforeEach(async () => {
  await setUpApp()
  await feedBootAnswers()
})

function mountFilter(props: DateTimeFilterProps = {}) {
  const filter = mount(DateTimeFilter, { props })
  // A function, so that each call finds the tabs as they are rendered at that time.
  const tabs = () => filter.findAll('[role="tab"]')
  return {
    filter,
    tabs,
    tap: (label: string) =>
      tabs()
        .find((tab) => tab.text() === label)
        ?.trigger('click'),
  }
}

test('each tab stands for its filter, and the calendar reopens as it was left', async () => {
  const { filter, tap } = mountFilter(custom)
  // Takes the range out of the props. The calendar tab can then only emit 10 to 12 May if the
  // component has kept the range itself.
  await filter.setProps({ activeKickoffPeriod: Period.ALL, selectedRangeFrom: undefined, selectedRangeTo: undefined })
  for (const label of ['3 h', 'Live now', 'Calendar']) await tap(label)

  // `emitted` gives one list of arguments per event; flattening leaves the payloads in the order
  // of the taps.
  expect(filter.emitted('select-filter')?.flat()).toEqual([
    { activeKickoffPeriod: Period.THREEHOURS },
    { activeKickoffPeriod: Period.ALL, sportlineType: SportlineType.Live },
    { activeKickoffPeriod: Period.CUSTOM, customDateFrom: startOf(10), customDateTo: endOf(12) },
  ])
})

test('the short set has the hours only', () => {
  const { tabs } = mountFilter({ tabSet: DateTimeFilterTabSet.Default })
  expect(tabs().map((tab) => tab.text())).toEqual(['All', '1 h', '3 h', '6 h', '12 h', '24 h'])
})

// A date on the right side of the other end moves one end only. A start of 20 May lies beyond the
// end of 12 May and takes the end along to the 20th; an end of 1 May lies before the start and is
// held at the end of the 10th.
test.each([
  { name: 'from', text: '2099-05-11', range: { from: startOf(11), to: endOf(12) } },
  { name: 'from', text: '2099-05-20', range: { from: startOf(20), to: endOf(20) } },
  { name: 'to', text: '2099-05-15', range: { from: startOf(10), to: endOf(15) } },
  { name: 'to', text: '2099-05-01', range: { from: startOf(10), to: endOf(10) } },
  { name: 'to', text: '', range: undefined },
])('"$text" in the field "$name" keeps the range whole days and in order', async ({ name, text, range }) => {
  const { filter } = mountFilter(custom)
  await filter.get(`input[name="${name}"]`).setValue(text)
  // For the cleared field both sides are undefined, which means that no event was emitted at all.
  expect(filter.emitted('select-range')?.flat()).toEqual(range && [range])
})
