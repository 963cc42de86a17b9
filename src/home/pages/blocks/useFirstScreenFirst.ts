import { computed, ref } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import type { HeadlineElement } from '@/sportline/data/top/HeadlineFactory'
import { whenUncovered } from '@/stores/navigation/useIsFirstContentShown'

/** A row is never lower than this. */
const ROW_HEIGHT = 120
/** The header, the tabs, the first headlines and the tab bar. */
const HEIGHT_AROUND_THE_ROWS = 280

interface ShownSport {
  sportElement: HeadlineElement
  rowLimit?: number
}

/** The sports to draw: first only the rows that can fit on the screen, and all once they show. */
export function useFirstScreenFirst(sportElements: () => readonly HeadlineElement[]) {
  const isUncovered = ref(isPrerendering())
  void whenUncovered().then(() => (isUncovered.value = true))

  return computed((): ShownSport[] => {
    if (isUncovered.value) return sportElements().map((sportElement) => ({ sportElement }))

    const shown: ShownSport[] = []
    let rowsLeft = Math.ceil((window.innerHeight - HEIGHT_AROUND_THE_ROWS) / ROW_HEIGHT)
    for (const sportElement of sportElements()) {
      if (rowsLeft <= 0) break
      shown.push({ sportElement, rowLimit: rowsLeft })
      rowsLeft -= sportElement.sportEvents.length
    }
    return shown
  })
}
