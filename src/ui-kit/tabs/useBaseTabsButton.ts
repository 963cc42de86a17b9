import { computed } from 'vue'
import { Tag } from '@/vocabulary/Tag'
import type { TabsButtonProps } from './tabsProps'

/** The element of a tab and its attributes: a link in a navigation strip, a tab otherwise. */
export function useBaseTabsButton(props: TabsButtonProps) {
  return {
    tag: computed(() => (props.isNavigation ? Tag.A : Tag.BUTTON)),
    attributes: computed(() => ({
      disabled: props.disabled || undefined,
      'aria-label': props.ariaLabel,
      ...(props.isNavigation
        ? {
            href: props.href,
            'aria-current': props.active ? 'page' : undefined,
            'aria-disabled': props.disabled || undefined,
          }
        : { type: 'button', role: 'tab', 'aria-selected': !!props.active }),
    })),
  }
}
