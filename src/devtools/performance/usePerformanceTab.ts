import { useIntervalFn } from '@vueuse/core'
import { computed, ref, shallowRef, watch } from 'vue'
import { escapeRegExp } from '@/kernel/text/regExps'
import { SECOND_MS } from '@/kernel/time/durations'
import { getPublicPath } from './getPublicPath'
import { raiseResourceTimingBuffer } from './resourceTimingBuffer'
import { getResourceTimings } from './resourceTimings'

interface ResourceRecord {
  name: string
  size: number
  time: number
  /** Not asked for by a script element of the page. */
  async: boolean
}

/** The scripts that lie directly in the public folder. */
const getDefaultPattern = () => `${escapeRegExp(getPublicPath())}[^/?#]+\\.js`

const toRecord = ({
  name,
  transferSize = 0,
  responseEnd,
  startTime,
  initiatorType,
}: PerformanceResourceTiming): ResourceRecord => ({
  // A game's or a bank's page opens to whoever has its address, so of a frame only the host is shown.
  name: initiatorType === 'iframe' ? new URL(name).origin : name,
  size: transferSize,
  time: responseEnd - startTime,
  async: initiatorType !== 'script',
})

function sumUp(records: readonly ResourceRecord[]) {
  const sum = (field: 'size' | 'time', isAsync: boolean) =>
    records.filter((record) => record.async === isAsync).reduce((total, record) => total + record[field], 0)
  const [initialSize, asyncSize] = [sum('size', false), sum('size', true)]
  return {
    date: new Date().toLocaleTimeString(),
    totalSize: initialSize + asyncSize,
    initialSize,
    asyncSize,
    initialTime: sum('time', false),
    asyncTime: sum('time', true),
  }
}

export function usePerformanceTab() {
  // The start alone fills the browser's own buffer, and nothing that loads later would show.
  raiseResourceTimingBuffer()
  const resources = shallowRef(getResourceTimings())
  const filterPattern = ref(getDefaultPattern())
  const records = shallowRef<readonly ResourceRecord[]>([])
  const totalScores = shallowRef(sumUp([]))

  useIntervalFn(() => {
    const latest = getResourceTimings()
    if (latest.length !== resources.value.length) resources.value = latest
  }, SECOND_MS)

  watch(
    [resources, filterPattern],
    () => {
      // A half-typed pattern throws here, and the table stays as it was.
      const pattern = new RegExp(filterPattern.value)
      records.value = resources.value.filter(({ name }) => pattern.test(name)).map(toRecord)
      totalScores.value = sumUp(records.value)
    },
    { immediate: true },
  )

  const totalResourcesCount = computed(() => resources.value.length)
  const excludedResourcesCount = computed(() => totalResourcesCount.value - records.value.length)
  return { filterPattern, records, totalScores, totalResourcesCount, excludedResourcesCount }
}
