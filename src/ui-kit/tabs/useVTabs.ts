/*
 * Turns the strip's properties into what it draws: tabs, role and classes. Each item is split into
 * content for the strip and properties for its button. The chosen index is then read back from
 * those buttons.
 */
import { computed } from 'vue'
import type { TabId, VTabsProps } from './tabsProps'

export function useVTabs<Id extends TabId>(props: VTabsProps<Id>) {
  // Only the first item decides, and an empty icon object counts as none.
  const isIconStrip = computed(() => Object.keys(props.items?.[0]?.icon ?? {}).length > 0)

  // What follows `...item` wins over the item's own value, even when the strip passes undefined.
  // Ids are compared strictly, so 1 does not match '1'.
  const tabs = computed(() =>
    (props.items ?? []).map(
      ({ label, icon, badge, isPromotionsHighlighted, isChampionship: _flag, locator, ...item }) => ({
        id: item.id,
        label,
        icon,
        badge,
        isPromotionsHighlighted,
        locator: locator ?? { el: 'tab', id: item.id, active: item.id === props.activeId },
        button: {
          ...item,
          // An icon says nothing to a screen reader.
          ariaLabel: item.ariaLabel ?? (isIconStrip.value ? label : undefined),
          active: item.id === props.activeId,
          isNavigation: props.isNavigation,
          type: props.type,
          flexible: props.fullWidth,
          jTabButtonKind: props.jTabButtonKind,
          single: props.single,
          isRoundedFrame: props.isRoundedFrameButton,
        },
      }),
    ),
  )

  // The index is -1 when no id matches, and an empty wrapper class falls back to the strip's own.
  return {
    tabs,
    isIconStrip,
    activeIndex: computed(() => tabs.value.findIndex(({ button }) => button.active)),
    role: computed(() => (props.isNavigation ? 'navigation' : 'tablist')),
    wrapperClass: computed(
      () =>
        props.swiperWrapperClass || [
          'tabs__wrapper',
          { 'tabs__wrapper--gap': props.withGap, 'tabs__wrapper--rounded-frame': props.isRoundedFrameButton },
        ],
    ),
  }
}
