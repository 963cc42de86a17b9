/*
 * Keeps the column chosen for each block and hands it down the component tree by provide and
 * inject. A choice is stored under the block's basis key, the market type and its size are derived
 * from it together with the block's columns and types, and rows read the resulting entry back by
 * the same key. The providing composable must run in the setup of an ancestor of the components
 * that inject.
 */
import { computed, inject, type InjectionKey, provide, type Ref, shallowReactive, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { MarketColumn, MarketType, MarketTypeSign } from '@/sportline/data/model/market'
import {
  getMarketColumnsFromMarketColumnsInfo,
  getMarketTypesFromMarketColumnsInfo,
  type MarketColumnsInfo,
} from './marketColumnsInfo'
import { selectMarketTypeByColumn } from './selectMarketTypeByColumn'

export interface SelectedColumnEntry {
  /**
   * Unset until a column is chosen, although the size and sign already follow the first column by
   * then.
   */
  selectedColumnId?: string
  /** The number of runner columns of the market type that the block shows. */
  selectedColumnSize?: number
  selectedColumnSign?: MarketTypeSign
  columns: readonly MarketColumn[]
}

/** A value for each block, under its basis key. */
type ByBasisKey<Value> = Readonly<Ref<ReadonlyMap<string, Value>>>
type ElementsSource = OptionalSource<readonly (MarketColumnsInfo | null | undefined)[]>
type SelectColumn = (choice: { basisKey: string; columnId: string }) => void

export const ProvideSelectedColumnKey: InjectionKey<ByBasisKey<SelectedColumnEntry>> = Symbol(
  'sportline-selected-column-map',
)
export const ProvideSelectColumnMethodKey: InjectionKey<SelectColumn> = Symbol('sportline-select-column')

const NO_COLUMNS: readonly MarketColumn[] = []

/**
 * Rebuilds the whole map whenever the elements or anything read by `getValue` change. Elements
 * without a key are left out, and of two with the same key the later one wins.
 */
function mapByKey<Value>(
  elements: ElementsSource,
  getValue: (element: MarketColumnsInfo, key: string) => Value,
): ByBasisKey<Value> {
  return computed(() => {
    const values = new Map<string, Value>()
    for (const element of toValue(elements) ?? []) {
      if (element?.key) values.set(element.key, getValue(element, element.key))
    }
    return values
  })
}

export const createColumnsMapRef = (elements: ElementsSource) =>
  mapByKey(elements, getMarketColumnsFromMarketColumnsInfo)

export const createMarketTypesMapRef = (elements: ElementsSource) =>
  mapByKey(elements, getMarketTypesFromMarketColumnsInfo)

export function createSelectedMarketTypesMapRef(
  elements: ElementsSource,
  columnsMap: ByBasisKey<readonly MarketColumn[]>,
  marketTypesMap: ByBasisKey<readonly MarketType[]>,
  selectedColumnIds: ReadonlyMap<string, string>,
) {
  // The other columns may not stand in here, so a block that has none of the chosen column's types
  // gets undefined, and with it no size or sign.
  return mapByKey(elements, (_, key) =>
    selectMarketTypeByColumn({
      columns: columnsMap.value.get(key) ?? [],
      allMarketsTypes: marketTypesMap.value.get(key) ?? [],
      selectedColumnId: selectedColumnIds.get(key),
    }),
  )
}

/** Shares each block's chosen column with its rows and headings, for as long as the calling component lives. */
export function useProvideSelectedColumn({ sportlineElements }: { sportlineElements: ElementsSource }) {
  // Held apart from the elements, so a choice outlives new element data as long as the block keeps
  // its key. It is reactive, so setting an id recomputes the maps below.
  const selectedColumnIds = shallowReactive(new Map<string, string>())
  const selectedMarketTypes = createSelectedMarketTypesMapRef(
    sportlineElements,
    createColumnsMapRef(sportlineElements),
    createMarketTypesMapRef(sportlineElements),
    selectedColumnIds,
  )
  const selectedColumnMap = mapByKey(sportlineElements, (element, key): SelectedColumnEntry => {
    const type = selectedMarketTypes.value.get(key)
    return {
      selectedColumnId: selectedColumnIds.get(key),
      selectedColumnSize: type?.columns,
      selectedColumnSign: type?.sign,
      columns: getMarketColumnsFromMarketColumnsInfo(element),
    }
  })
  // The id is not checked against the block's columns. For an unknown one the market type is taken
  // from the first column, while the entry still reports the id as given.
  const selectColumn: SelectColumn = ({ basisKey, columnId }) => void selectedColumnIds.set(basisKey, columnId)

  provide(ProvideSelectedColumnKey, selectedColumnMap)
  provide(ProvideSelectColumnMethodKey, selectColumn)

  return { selectedMarketTypes, selectedColumnMap, selectColumn }
}

/** The same for a single block. */
export function useProvideMarketColumn({
  isMarketTypesSelectionEnabled,
  marketsColumns,
  marketsTypes,
  basisKey,
}: {
  isMarketTypesSelectionEnabled: OptionalSource<boolean>
  marketsColumns: OptionalSource<readonly MarketColumn[]>
  marketsTypes: OptionalSource<readonly MarketType[]>
  basisKey: OptionalSource<string>
}) {
  // Passed as a getter, so that changes of the key, columns or types are tracked. Without a key
  // the map stays empty and injecting components find no entry.
  useProvideSelectedColumn({
    sportlineElements: () => [
      { key: toValue(basisKey), marketsColumns: toValue(marketsColumns), marketTypes: toValue(marketsTypes) },
    ],
  })
  return {
    canSelectMarketType: computed(() => !!toValue(isMarketTypesSelectionEnabled) && !!toValue(marketsColumns)?.length),
  }
}

export function useInjectSelectedColumn({ basisKey }: { basisKey: OptionalSource<string> }) {
  // The explicit default lets a component work without a provider, and without Vue's warning: its
  // values are then undefined and its columns an empty list.
  const entries = inject(ProvideSelectedColumnKey, undefined)

  // The key is read at each evaluation, so a row whose basis key changes moves on to the other
  // block's entry.
  function getEntry() {
    const key = toValue(basisKey)
    return key ? entries?.value.get(key) : undefined
  }

  // The entries are made anew with every poll. A computed for each value keeps that from redrawing the rows.
  return {
    selectedColumnId: computed(() => getEntry()?.selectedColumnId),
    selectedColumnSize: computed(() => getEntry()?.selectedColumnSize),
    selectedColumnSign: computed(() => getEntry()?.selectedColumnSign),
    columns: computed(() => getEntry()?.columns ?? NO_COLUMNS),
  }
}

export function useInjectSelectColumnMethod({ basisKey }: { basisKey: OptionalSource<string> }) {
  const select = inject(ProvideSelectColumnMethodKey, undefined)

  // Does nothing when there is no key or no provider.
  function selectColumn(columnId: string) {
    const key = toValue(basisKey)
    if (key) select?.({ basisKey: key, columnId })
  }

  return { selectColumn }
}
