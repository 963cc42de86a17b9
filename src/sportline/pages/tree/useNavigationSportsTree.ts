/*
 * Shares one polling loop for the full sports tree among the components that show it. Each
 * component registers as a reader while it is active, and the store runs the background update as
 * long as at least one reader is left. The tree itself is read through a shared ref, not returned
 * by the store.
 */
import { defineStore } from 'pinia'
import { useNavigationSportsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useFullSportsListRef, useReloadFullSportsList } from '@/sportline/data/sports-tree/sportsTreeAccessors'

const useNavigationSportsStore = defineStore('sportline-navigation-sports', () => {
  const { timeout: period } = useNavigationSportsSportlineUpdateTimeout()
  const reload = useReloadFullSportsList(period)
  const poll = usePolledAction({ name: 'sportsList', period, load: ({ silent }) => reload(silent) })
  // A set rather than a counter, so registering the same reader twice still takes a single
  // removal.
  const readers = new Set<symbol>()

  function setReading(reader: symbol, isReading: boolean): void {
    if (isReading) readers.add(reader)
    else readers.delete(reader)
    const isWanted = readers.size > 0
    // Acts just when the wanted state changes. With two menus open, the second leaves polling as
    // it is, and closing one keeps it going for the other.
    if (isWanted !== poll.isBackgroundUpdateEnabled.value) void poll.setBackgroundUpdateEnabled(isWanted)
  }

  return { setReading }
})

/** For a menu made of the sports tree: loads the tree and keeps it fresh while the component is shown. */
export function useNavigationSportsTree() {
  const { setReading } = useNavigationSportsStore()
  // A symbol is unique to each call, so two instances of the same component count as two readers.
  const reader = Symbol('sports tree reader')
  onComponentActivated(() => setReading(reader, true))
  onComponentDeactivated(() => setReading(reader, false))
  return useFullSportsListRef()
}
