/*
 * Groups the live and the coming events by region and hands out the regions of each tree, as a map
 * by key or as a list. Only the first sport of a tree is read for these, while
 * `sportListForDisciplines` joins the two trees whole, live before coming.
 */
import { computed } from 'vue'
import type { RegionElement, SportElement } from '@/sportline/data/model/elements'
import { type SegmentTreesSource, useSegmentTrees } from '@/sportline/data/segments/useSegmentTrees'
import { disciplinesMapFactoryOptions } from './cybersportElements'

/** By the key of the region element, in the order of the answer. */
export type DisciplinesMap = Readonly<Record<string, RegionElement>>

/**
 * Shared, so an empty tree gives the same array each time and not a new one that would look like a
 * change.
 */
const noRegions: readonly RegionElement[] = []
const getRegions = (tree: readonly SportElement[]) => tree[0]?.regions ?? noRegions

function toDisciplinesMap(tree: readonly SportElement[]): DisciplinesMap {
  return Object.fromEntries(getRegions(tree).map((element) => [element.key, element]))
}

/** The live and the coming events, by discipline. */
export function useCybersportResponseMappingStoreComposable(source: SegmentTreesSource) {
  const { liveTree, comingTree, compiledComingTree } = useSegmentTrees(source, {
    entity: 'region',
    factoryOptions: disciplinesMapFactoryOptions,
  })

  return {
    liveDisciplinesMap: computed(() => toDisciplinesMap(liveTree.value)),
    comingDisciplinesMap: computed(() => toDisciplinesMap(comingTree.value)),
    sportListForDisciplines: computed(() => [...liveTree.value, ...comingTree.value]),
    compiledComingDisciplinesList: computed(() => getRegions(compiledComingTree.value)),
  }
}
