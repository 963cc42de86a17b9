import { computed, type EmitFn } from 'vue'
import { getClickableAttributes } from '@/kernel/dom/getClickableAttributes'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { ListItemExtendedKind, type ListItemExtendedSubtitleColor } from './listOptions'

export interface VListItemExtendedProps {
  /** The text of the row. */
  title?: string
  /** What stands before the title. */
  kind?: ListItemExtendedKind
  /** The icon of the icon kinds. */
  iconName?: IconName
  /** Its size; the kind decides by default. */
  iconSize?: IconSize
  /** The colour behind the icon. */
  iconBackground?: 'orange' | 'mint' | 'pink' | 'blue' | 'yellow' | 'red'
  /** A quiet icon instead of the accent. */
  isColorlessIcon?: boolean
  /** The first text under the title. */
  subTitleFirst?: string
  subTitleFirstColor?: ListItemExtendedSubtitleColor
  /** The second text under the title. */
  subTitleSecond?: string
  /** Stands in for the subtitles of a disabled logo row. */
  unavailableMessage?: string
  /** Such a row keeps its first subtitle instead. */
  hideUnavailableMessage?: boolean
  /** The state of the checkbox or the switch. */
  isChecked?: boolean
  /** Dims the row and locks its switch; taps are still reported. */
  isDisabled?: boolean
  /** A switch at the end. */
  hasSwitcher?: boolean
  /** A chevron at the end. */
  haveExpand?: boolean
  /** The lower row of a settings page. */
  isSetting?: boolean
  /** Cuts each text to one line. */
  isOnlyOneLine?: boolean
  /** Makes the row a button that the keyboard reaches. */
  isClickable?: boolean
}

export type VListItemExtendedEvents = {
  click: [event: MouseEvent]
  'click-checkbox': [event: MouseEvent]
  'click-switcher': [event: MouseEvent]
}

export function useVListItemExtended(props: VListItemExtendedProps, emit: EmitFn<VListItemExtendedEvents>) {
  const isCheckbox = computed(() => props.kind === ListItemExtendedKind.CHECKBOX)
  const isLogoDisabled = computed(() => !!props.isDisabled && props.kind === ListItemExtendedKind.LOGO)

  const icon = computed(() => ({
    name: props.kind === ListItemExtendedKind.NOTIFICATION ? CommonIconName.NOTIFICATION_DOT : props.iconName,
    size:
      props.iconSize ??
      (props.kind === ListItemExtendedKind.ICON_WITH_BACKGROUND ? IconSize.SIZE_32 : IconSize.SIZE_24),
  }))

  const innerAttributes = computed(() => {
    if (props.hasSwitcher) return {}
    const attributes = {
      ...getClickableAttributes(!!props.isClickable),
      'aria-disabled': props.isDisabled || undefined,
    }
    return isCheckbox.value ? { ...attributes, role: 'checkbox', 'aria-checked': !!props.isChecked } : attributes
  })

  function onClick(event: MouseEvent) {
    // A cancelled click on the switch's own input would undo the state that its owner has just given it.
    if (!(event.target instanceof HTMLInputElement)) event.preventDefault()
    if (isCheckbox.value) emit('click-checkbox', event)
    else emit('click', event)
  }

  return {
    icon,
    innerAttributes,
    isLogoDisabled,
    hasSubtitles: computed(() => !!(props.subTitleFirst || props.subTitleSecond) || isLogoDisabled.value),
    hasSuffix: computed(() => !!props.haveExpand && !props.isDisabled),
    onClick,
  }
}
