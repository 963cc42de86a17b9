import { computed, ref } from 'vue'
import type { TestLocator } from '@/ui-kit/directives/vDataTest'
import type { VCheckboxIconSize } from '@/ui-kit/switches/VCheckboxIconSize'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

export interface TermsAcceptionCheckboxProps {
  /** Starts with the full text. */
  open?: boolean
  /** Has a short text, and a button that shows the full one. */
  expandable?: boolean
  /** The name and the id of the box. */
  name?: string
  /** The ticked state. */
  checked?: boolean
  disabled?: boolean
  /** Shown while the box is not ticked. */
  error?: string
  /** The place in the tab order. */
  tabIndex?: number | string
  /** The test locator of the box. */
  inputDataTest?: TestLocator
  /** Takes the focus when it is or becomes true. */
  autofocus?: boolean
  /** No outer spacing. */
  noPadding?: boolean
  /** The size of the box. */
  size?: VCheckboxIconSize
  /** Never shows the error line. */
  isHintHidden?: boolean
}

export function useTermsAcceptionCheckbox(props: TermsAcceptionCheckboxProps) {
  const isExpanded = ref(!props.expandable || !!props.open)

  const checkboxProps = computed(() => {
    const { open: _open, expandable: _expandable, ...boxProps } = props
    return { ...boxProps, id: props.name }
  })
  const chevronProperties = computed(() => ({
    name: isExpanded.value ? CommonIconName.EXPAND_UP : CommonIconName.EXPAND_DOWN,
    size: IconSize.SIZE_24,
  }))

  function toggleExpand() {
    if (props.expandable) isExpanded.value = !isExpanded.value
  }

  return { isExpanded, toggleExpand, checkboxProps, chevronProperties }
}
