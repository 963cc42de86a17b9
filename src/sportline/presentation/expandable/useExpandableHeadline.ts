/*
 * Derives what a foldable block's headline needs from three sources: its key, its open state and
 * its event count. The sources are read again at each evaluation, so the results follow the host's
 * props. Nothing is stored here: a tap only emits the wanted state, and the headline changes once
 * the host passes a new one back.
 */
import { computed, toRef, toValue } from 'vue'
import { isString } from '@/kernel/guards/guards'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import type { ExpandToggle } from './expandedBlocks'

export interface ExpandableHeadlineProps {
  /** The block's key, when it can be folded. */
  expandKey?: string | null
  /** The block is open. */
  isExpanded?: boolean
  /** The number of the block's events. */
  countEvents?: number
}

export type ExpandableHeadlineEvents = { 'toggle-expand-state': [toggle: ExpandToggle] }

const COUNT_KEYS = [
  'TOVU_SPORT_EVENTS_COUNT_ONE',
  'TOVU_SPORT_EVENTS_COUNT_TWO',
  'TOVU_SPORT_EVENTS_COUNT_FEW',
] as const

export function useExpandableHeadline(
  block: {
    expandKey: OptionalSource<string>
    isExpanded: OptionalSource<boolean>
    countEvents: OptionalSource<number>
  },
  emit: (event: 'toggle-expand-state', toggle: ExpandToggle) => void,
) {
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const getCount = () => toValue(block.countEvents) ?? 0
  // A null or missing key makes the block fixed: it shows no counter here and its taps emit
  // nothing.
  const isExpandable = toRef(() => isString(toValue(block.expandKey)))

  return {
    isExpandable,
    /** The word alone, in the form that suits the count. */
    eventsCountLabel: computed(() => $t(LanguageMicroSettings.plural(COUNT_KEYS, getCount(), i18n.locale))),
    isShowEventsCounters: toRef(() => isExpandable.value && !toValue(block.isExpanded) && getCount() > 0),
    toggleExpandState() {
      // Emits the state to move to, not the current one. A missing isExpanded counts as folded, so
      // the first tap then asks for true.
      if (isExpandable.value) emit('toggle-expand-state', { value: !toValue(block.isExpanded) })
    },
  }
}
