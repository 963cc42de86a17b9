/*
 * Decides whether the markets stand in one column or two. The widths of the holder and of both
 * columns are kept in refs that change only when `recalculateColumnsLayout` runs, on a window
 * resize or when a caller asks for it after a render. From them and from the screen follow the
 * allowed layout types, and from those the layout that is used.
 */
import { computed, ref, type Ref } from 'vue'
import { useDocumentDimensionSafeSubscribe } from '@/native/screen/useDocumentDimensionSafeSubscribe'
import { DetailsLayoutType } from './DetailsLayoutType'

type ElementRef = Readonly<Ref<HTMLElement | null>>

export interface MarketsListElements {
  marketHolder: ElementRef
  firstColumn: ElementRef
  secondColumn: ElementRef
}

interface LayoutSources extends MarketsListElements {
  isListItem: Readonly<Ref<boolean>>
  isOutright: Readonly<Ref<boolean>>
  defaultLayoutType: Readonly<Ref<DetailsLayoutType | null | undefined>>
  isEmptyMarketsList: Readonly<Ref<boolean>>
  isOnlyOneMarket: Readonly<Ref<boolean>>
}

/**
 * Inclusive: a screen of exactly 1250 still gets one column.
 */
const WIDEST_ONE_COLUMN_SCREEN = 1250
const NARROWEST_TWO_COLUMN_HOLDER = 800

const widthOf = (element: ElementRef) => element.value?.clientWidth ?? 0

export function useMarketsListResizableLayout(sources: LayoutSources) {
  const { isListItem, isOutright } = sources
  const { OneColumn, TwoColumn } = DetailsLayoutType
  const holderWidth = ref(0)
  const columnsWidth = ref(0)

  function recalculateColumnsLayout(): void {
    holderWidth.value = widthOf(sources.marketHolder)
    columnsWidth.value = widthOf(sources.firstColumn) + widthOf(sources.secondColumn)
  }

  const { clientDimension, isPortraitOrientation } = useDocumentDimensionSafeSubscribe({
    debounce: 100,
    onWindowResize: recalculateColumnsLayout,
  })

  const isSmallScreen = computed(() => clientDimension.value.clientWidth <= WIDEST_ONE_COLUMN_SCREEN)
  // The holder's width is 0 until the first measurement, so the list starts with one column.
  // Later, a holder of 900 with columns of 450 and 450 may take two, because 900 is not below 900,
  // while a holder of 790 falls under the minimum of 800.
  const isOneColumnOnly = computed(
    () =>
      isSmallScreen.value ||
      isPortraitOrientation.value ||
      (isOutright.value && sources.isOnlyOneMarket.value) ||
      holderWidth.value < Math.max(columnsWidth.value, NARROWEST_TWO_COLUMN_HOLDER),
  )
  const allowedForScreenSizeLayoutTypes = computed(() => (isOneColumnOnly.value ? [OneColumn] : [OneColumn, TwoColumn]))

  // The first allowed type wins. A preferred TwoColumn on a small screen is passed over twice and
  // ends as OneColumn.
  const layoutType = computed(() => {
    const preferred = sources.defaultLayoutType.value ?? (isListItem.value ? OneColumn : TwoColumn)
    const layoutTypesPriority = [preferred, TwoColumn, OneColumn]
    return layoutTypesPriority.find((type) => allowedForScreenSizeLayoutTypes.value.includes(type)) ?? OneColumn
  })

  return {
    allowedToSelectLayoutTypes: computed(() => (isListItem.value ? [] : allowedForScreenSizeLayoutTypes.value)),
    isDisplayOneColumnLayout: computed(
      () => layoutType.value === OneColumn || isOutright.value || sources.isEmptyMarketsList.value,
    ),
    recalculateColumnsLayout,
  }
}
