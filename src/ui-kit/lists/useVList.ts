/*
 * Shares one open row among the accordion rows of a list through provide and inject. Rows read
 * `openItem` but change it through `updateOpenItem`, where `undefined` means that no row holds the
 * place.
 */
import { provide, readonly, ref, type InjectionKey, type Ref } from 'vue'

export type AccordionId = string | number

export interface AccordionSharedState {
  /** The one open row of the list. */
  openItem: Readonly<Ref<AccordionId | undefined>>
  independentItems: boolean
  updateOpenItem(id: AccordionId | undefined): void
}

export const accordionSharedState: InjectionKey<AccordionSharedState> = Symbol('accordionSharedState')

export function useVList(props: { independentItems?: boolean }): void {
  const openItem = ref<AccordionId>()

  // `independentItems` is read once here, so later changes of the prop do not reach the rows.
  provide(accordionSharedState, {
    openItem: readonly(openItem),
    independentItems: !!props.independentItems,
    updateOpenItem: (id) => (openItem.value = id),
  })
}
