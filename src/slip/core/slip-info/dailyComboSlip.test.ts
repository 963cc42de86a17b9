/*
 * Plays ways of building, breaking and restoring a combo of the day in the slip, and checks
 * whether its boost and its id survive. The set-up adds two steps to the common test bed: a tap on
 * the combo's card and a restart of the page. Adding a selection that is already in the slip takes
 * it out again, and many of the cases rest on that.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { dailyCombos } from '@backend/line/answers/showcases'
import { SELECTIONS } from '@backend/line/fixtures'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { useSlipInfoStore } from './useSlipInfoStore'

const { liveHome, liveOver, prematchHome, prematchAway } = SELECTIONS

async function setUpCombo() {
  const bed = await setUpSlip()

  async function tapCard() {
    // The loop over at most one combo spares a check for an empty list.
    for (const combo of dailyCombos(bed.backend.world, false).dailyComboInfo.slice(0, 1))
      useSlipSelectedEntriesStore().addDailyComboToSlip(combo)
    // Lets Vue's watchers run on the new entries before settle waits for what they set off.
    await nextTick()
    await bed.settle()
  }
  async function restart() {
    await bed.reload()
    await bed.settle()
  }
  return { ...bed, tapCard, restart }
}

type Bed = Awaited<ReturnType<typeof setUpCombo>>

// Each play ends with five entries, so the count alone cannot tell the combo from another five;
// the boost and the id must.
test.each<{ way: string; play(bed: Bed): Promise<unknown>; boost: number | null }>([
  {
    way: 'without the selection from before',
    async play({ add, tapCard }) {
      await add(liveHome)
      await tapCard()
      // The combo joined the earlier selection, which made six entries, and this takes that one
      // out again.
      await add(liveHome)
    },
    boost: 1.15,
  },
  {
    way: 'after a restart and a further selection that was taken back',
    async play({ add, tapCard, restart }) {
      await tapCard()
      await restart()
      await add(liveHome, liveHome)
    },
    boost: 1.15,
  },
  {
    way: 'with one of its own taken out and put back',
    async play({ add, tapCard }) {
      await tapCard()
      await add(prematchHome, prematchHome)
    },
    boost: 1.15,
  },
  {
    way: 'by another tap on its card',
    async play({ add, tapCard, restart, resync }) {
      await add(liveHome)
      await tapCard()
      await restart()
      await add(liveHome)
      await tapCard()
      await resync()
    },
    boost: 1.15,
  },
  {
    way: 'with another selection in the place of one of its own',
    async play({ add, tapCard }) {
      await tapCard()
      // The first takes out one of the combo's own and the second fills the gap. The count is five
      // again, but the combination is another one, so the boost goes.
      await add(prematchHome, liveHome)
    },
    boost: null,
  },
])('the combo of the day $way has the boost $boost', async ({ play, boost }) => {
  await play(await setUpCombo())
  const { slipEventsCount, dailyComboBoost, currentComboDaysId } = useSlipInfoStore()
  // With a boost the expected id is 1; without one the expression gives null for both.
  expect([slipEventsCount, dailyComboBoost, currentComboDaysId]).toEqual([5, boost, boost && 1])
})

test('a combo that meets a rival of one of its own asks before it becomes singles, and comes back without it', async () => {
  const { root, slip, add, tap, tapCard, settle } = await setUpCombo()
  await add(prematchAway)
  await tapCard()
  // The rival and the five of the combo make six singles at 10 each, hence 60.
  expect([root.mainButtonMode, slip.totalStake]).toEqual(['must_accept_changes', 60])
  expect(slip.questionText).toContain('$\u00A060 in all')
  // Taking out the rival leaves the five of the combo, which are one express bet with a single
  // stake of 10.
  await tap(prematchAway)
  await settle()
  expect(slip).toMatchObject({ betMode: SlipTypeId.EXPRESS, totalStake: 10, dailyComboBoost: 1.15, questionText: '' })
})

test('a combo stays the same when the server moves one of its totals to another line', async () => {
  const { slip, backend, itemOf, settle, resync } = await setUpSlip()
  const entries = [liveOver, prematchHome].map((selection) => ({ ...selection, odds: itemOf(selection).odds }))
  useSlipSelectedEntriesStore().addDailyComboToSlip({ comboDaySettingId: 7, entries })
  await nextTick()
  await settle()
  backend.replaceTotal(liveOver, 4.5)
  await resync()
  // The slip reports the moved total as a change, yet keeps the id, although one of the combo's
  // entries is no longer the one that was added.
  expect([slip.entriesHasChanged, slip.currentComboDaysId]).toEqual([true, 7])
})
