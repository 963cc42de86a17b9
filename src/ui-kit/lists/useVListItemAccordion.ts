import { computed, inject, ref, useId, watch, type EmitFn } from 'vue'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { ListItemBodyProps } from './listItemProps'
import { ListItemAccordionKind } from './listOptions'
import { accordionSharedState, type AccordionId } from './useVList'

/** Of a standard row's properties it heeds the title, the icon, the switch and the suffix text, and ignores the rest. */
export interface VListItemAccordionProps extends ListItemBodyProps {
  /** Tells the row from the others in its list. */
  id?: AccordionId
  type?: ListItemAccordionKind
  /** Ticks a promotion's row. */
  isDone?: boolean
  /** Opens the row, at first and whenever it turns true. */
  open?: boolean
  /** The owner alone decides, through `open`. */
  isDynamicOpen?: boolean
  /** No card behind the row. */
  noBackground?: boolean
  /** More space below. */
  isBigMargin?: boolean
  /** Has no effect. */
  countryCode?: string
  /** Has no effect. */
  isActive?: boolean
  /** Has no effect. */
  isRounded?: boolean
  /** Has no effect. */
  noHover?: boolean
  /** Has no effect. */
  isInsideList?: boolean
}

export type VListItemAccordionEvents = {
  click: [value: true]
  change: [isOpen: boolean]
  'click-disabled': [value: true]
}

export function getAccordionIconName({ type, isDone, iconName }: VListItemAccordionProps) {
  if (type !== ListItemAccordionKind.PROMO) return iconName
  return isDone ? CommonIconName.CHECK_FILLED : CommonIconName.FAKE_CHECKBOX
}

export function useVListItemAccordion(props: VListItemAccordionProps, emit: EmitFn<VListItemAccordionEvents>) {
  const list = inject(accordionSharedState, undefined)
  const sharedList = list?.independentItems ? undefined : list
  const fallbackId = useId()
  const rowId = computed(() => props.id ?? fallbackId)
  const ownFlag = ref(false)

  const isOpen = computed(() => {
    if (props.isDynamicOpen) return !!props.open
    if (!sharedList) return ownFlag.value
    const openItem = sharedList.openItem.value
    return openItem === undefined ? props.id !== undefined && !!props.open : openItem === rowId.value
  })

  function flip() {
    ownFlag.value = !ownFlag.value
    sharedList?.updateOpenItem(isOpen.value ? undefined : rowId.value)
    emit('change', isOpen.value)
  }

  /** Forced by `true` only, so that it can serve as a click handler. */
  function toggle(isForced?: unknown) {
    if (isForced === true) return flip()
    if (props.haveSwitcher && props.isSwitchDisabled) return emit('click-disabled', true)
    emit('click', true)
    flip()
  }

  function followOpen(open = false) {
    if (props.isDynamicOpen) flip()
    else if (!props.haveSwitcher) return open ? flip() : undefined
    else if (!sharedList) ownFlag.value = open
    else if (open !== isOpen.value) sharedList.updateOpenItem(open ? rowId.value : undefined)
  }

  watch(() => props.open, followOpen, { immediate: !props.isDynamicOpen })

  return { isOpen, toggle }
}
