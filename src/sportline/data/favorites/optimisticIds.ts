import { type MaybeRefOrGetter, type Ref, shallowRef, toValue } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'

export type IdList = readonly string[]

export interface IdState {
  id: string
  state: boolean
}

export function updatePreparedToActionList({ id, state, currentList }: IdState & { currentList: IdList }) {
  if (currentList.includes(id) === state) return { isChanged: false, list: currentList }
  return { isChanged: true, list: state ? [...currentList, id] : currentList.filter((other) => other !== id) }
}

/** The ids whose addition or removal is under way. They hold a star in its new state until the server's list agrees. */
export function usePendingToFavoriteStoreComposable() {
  const preparedToAdd = shallowRef<IdList>([])
  const preparedToRemove = shallowRef<IdList>([])

  function setPreparedState(isRemove: boolean, change: IdState): void {
    const target: Ref<IdList> = isRemove ? preparedToRemove : preparedToAdd
    const { isChanged, list } = updatePreparedToActionList({ ...change, currentList: target.value })
    if (isChanged) target.value = list
  }

  function clearPrepared(): void {
    preparedToAdd.value = []
    preparedToRemove.value = []
  }

  return {
    preparedToAdd,
    preparedToRemove,
    setPreparedState,
    setPrepareToAddState: (change: IdState) => setPreparedState(false, change),
    setPrepareToRemoveState: (change: IdState) => setPreparedState(true, change),
    clearPrepared,
  }
}

type IdSources = Record<
  'preparedToAdd' | 'preparedToRemove' | 'pendingIds' | 'favoritesIdsList',
  MaybeRefOrGetter<IdList | null>
>

/** The ids that wear a star. Every row reads this list, so it stays the same record while its content does. */
export function useOptimisticFavoriteIds({ preparedToAdd, preparedToRemove, pendingIds, favoritesIdsList }: IdSources) {
  const optimisticFavoriteIdsList = computedByContent((): IdList => {
    const ids = new Set([favoritesIdsList, preparedToAdd, pendingIds].flatMap((source) => toValue(source) ?? []))
    for (const id of toValue(preparedToRemove) ?? []) ids.delete(id)
    return [...ids]
  })
  return { optimisticFavoriteIdsList }
}
