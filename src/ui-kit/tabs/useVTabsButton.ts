/*
 * Hands a tab's properties on without the two that have no effect on the button.
 */
import { computed } from 'vue'
import type { TabsButtonProps } from './tabsProps'

export interface VTabsButtonProps extends TabsButtonProps {
  /** Has no effect. */
  jTabButtonKind?: string
}

/** The properties that `KTabsButton` gets. */
export function useVTabsButton(props: VTabsButtonProps) {
  return computed<TabsButtonProps>(() => {
    // The rest pattern reads every property, so a change of any one computes this again.
    const { jTabButtonKind: _kind, ntBadge: _badge, ...buttonProps } = props
    return { ...buttonProps, disabled: props.disabled || undefined }
  })
}
