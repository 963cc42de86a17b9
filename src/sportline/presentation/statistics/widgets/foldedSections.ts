import { inject, type InjectionKey, provide } from 'vue'

const FOLDED_SECTIONS: InjectionKey<() => boolean> = Symbol('folded-sections')

/** Decides whether the statistics sections below this component start closed. */
export function provideFoldedSections(isFolded: () => boolean): void {
  provide(FOLDED_SECTIONS, isFolded)
}

export function injectFoldedSections(): () => boolean {
  return inject(FOLDED_SECTIONS, () => false)
}
