import { onMounted, useId, useTemplateRef, watch, type EmitFn } from 'vue'
import type { VSelectOption } from '@/forms/selects/VSelectOption'
import type { ScrollOperations } from '@/ui-kit/scroll/useVScrollbar'
import { usePreselectionScroll } from './usePreselectionScroll'

/** Above this a list fills its greatest height, so more or fewer rows do not move it. */
const LONG_LIST_SIZE = 20

export interface DropdownMenuProps {
  options?: readonly VSelectOption[]
  selectedValue?: string
  /** The row that Enter would choose. */
  preselectedListIndex?: number
  /** What the rows were filtered by. */
  searchQuery?: string
  /** In pixels. */
  maxHeight?: number
  /** The light look, whatever the theme. */
  forcedLightTheme?: boolean
  /** The list has opened upwards. */
  isDirectionTop?: boolean
  /** The values are country codes, shown with their flags. */
  isCountrySelector?: boolean
  /** What a screen reader calls the list. */
  name?: string
  /** The id by which the select's button refers to the list. */
  listId?: string
}

export interface DropdownMenuEvents {
  change: [value: string]
  mounted: []
  'clear-search-query': []
  'list-size-updated': []
  'option-hover': [index: number]
  'reached-bottom': []
}

export function useDropdownMenu(props: DropdownMenuProps, emit: EmitFn<DropdownMenuEvents>) {
  const id = props.listId ?? useId()
  const scrollbar = useTemplateRef<ScrollOperations>('scrollbar')
  const { scrollToRow, isScrolling } = usePreselectionScroll(id, () => scrollbar.value)
  let hoveredIndex: number | undefined

  function onOptionHover(index: number) {
    if (isScrolling()) return
    hoveredIndex = index
    emit('option-hover', index)
  }

  watch(
    () => props.options?.length ?? 0,
    (size, previousSize) => Math.min(size, previousSize) <= LONG_LIST_SIZE && emit('list-size-updated'),
  )

  watch(
    () => props.preselectedListIndex ?? -1,
    (index) => {
      if (index < 0) return
      const target = props.options?.[index] ? index : 0
      if (target === hoveredIndex) return
      hoveredIndex = undefined
      scrollToRow(target)
    },
  )

  onMounted(() => emit('mounted'))

  return { id, onOptionHover }
}
