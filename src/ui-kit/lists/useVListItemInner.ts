import { computed, type Slots } from 'vue'
import { hasSlot } from '@/kernel/dom/hasSlot'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { VListItemInnerProps } from './listItemProps'

export function useVListItemInner(props: VListItemInnerProps, slots: Slots) {
  const hasProgressValue = computed(() => (props.progressValue ?? 0) > 0)
  const suffixLabel = computed(() => props.counter || props.suffixText)
  const suffixIcon = computed(() =>
    props.haveExpand || hasProgressValue.value ? CommonIconName.EXPAND_RIGHT : props.iconSuffixName,
  )

  return {
    // Slots are not reactive, so this is no computed.
    hasPrefix: () => !!(props.iconName || props.iconCdnSrc) || hasSlot(slots, 'prefix'),
    hasSuffix: computed(
      () => !!(props.badgeLabel || suffixLabel.value || suffixIcon.value || props.haveSwitcher || props.buttonLabel),
    ),
    hasProgress: computed(() => !props.isRewardCenter && (!!props.haveProgress || hasProgressValue.value)),
    /** A row that leads somewhere is a button, unless it is a link or holds a control. */
    isButton: computed(() => !!props.haveExpand && !props.href && !props.haveSwitcher && !props.buttonLabel),
    suffixLabel,
    suffixIcon,
  }
}
