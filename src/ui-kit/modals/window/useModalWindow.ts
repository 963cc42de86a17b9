/*
 * Derives the title, icons and style of a window's header bar, which exists as soon as a title or
 * an icon does.
 */
import { computed } from 'vue'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { DefaultModalProps } from './modalProps'

/**
 * Not an empty string, so it counts as a title and keeps the bar in place without any icon.
 */
const NON_BREAKING_SPACE = '\u00A0'

/** What the header bar of a window shows. */
export function useModalWindow(props: DefaultModalProps) {
  const hasPageHeader = computed(() => props.isAlert || props.isFullHeight)

  const title = computed(
    () => props.topBarText || (hasPageHeader.value && !props.isTopBarHidden ? NON_BREAKING_SPACE : undefined),
  )
  const prefixIconName = computed(() => {
    if (props.isCloseAsBack) return CommonIconName.ARROW_LEFT
    return props.isFullHeight && props.isCloseAllowed ? CommonIconName.CROSS : undefined
  })
  // The prefix goes first: a closable full-height window has its cross on the left and none here.
  const suffixIconName = computed(() =>
    props.isCloseAllowed && !props.isHideSuffix && !prefixIconName.value ? CommonIconName.CROSS : undefined,
  )

  return {
    title,
    prefixIconName,
    suffixIconName,
    headerStyle: computed(() => props.headerType ?? (hasPageHeader.value ? 'default' : 'tertiary')),
    hasHeaderBar: computed(() => !!(title.value || prefixIconName.value || suffixIconName.value)),
  }
}
