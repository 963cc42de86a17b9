/*
 * Works out a window's classes, its accessible name and its ways to close from the props. The
 * overlay, the key and Back each check a condition of their own and then go through `close`, which
 * emits only while `isCloseAllowed` holds. The window itself stays open until the owner reacts to
 * that event.
 */
import { computed, type EmitFn, onBeforeUnmount, type Ref } from 'vue'
import { decodeHtmlEntities } from '@/kernel/html/htmlEntities'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useI18n } from '@/stores/i18n/useI18n'
import { noteUncovering } from '@/ui-kit/taps/vSpends'
import type { DefaultModalEvents, DefaultModalProps } from './modalProps'

function getShape({ isFullHeight, isFullScreen, isAlert, isCentered }: DefaultModalProps) {
  // Size wins over placement: an alert of full height is a page, yet still gets `modal--alert`.
  if (isFullHeight || isFullScreen) return 'page'
  return isAlert || isCentered ? 'card' : 'sheet'
}

export function useDefaultModal(
  props: DefaultModalProps,
  emit: EmitFn<DefaultModalEvents>,
  root: Readonly<Ref<HTMLElement | null>>,
) {
  const { $t } = useI18n()

  const modifiers = computed(() => [
    `modal--${getShape(props)}`,
    props.width && `modal--width-${props.width}`,
    props.height && `modal--height-${props.height}`,
    props.maxHeight && `modal--max-height-${props.maxHeight}`,
    {
      'modal--alert': props.isAlert,
      'modal--min-height': props.hasMinHeight,
      'modal--full-screen': props.isFullScreen,
      'modal--padding-top-big': props.isPaddingTopBig,
      'modal--in-modal': props.isInModal || props.isInnerModal,
      'modal--custom-background': props.customBackground,
      'modal--see-through': props.customBackground === 'transparent',
    },
  ])

  const accessibleName = computed(() => {
    // Tags go before entities are decoded, so an encoded less-than sign stays as text. If nothing
    // is left, the translated label is used.
    const html = props.topBarText || props.header || ''
    return decodeHtmlEntities(html.replace(/<[^>]*>/g, '')).trim() || $t('TOVU_DIALOG_LABEL')
  })

  function close() {
    if (props.isCloseAllowed) emit('close')
  }

  // Before unmounting, as the template ref is null afterwards.
  onBeforeUnmount(() => root.value && noteUncovering(root.value))

  function closeByOverlay() {
    if (props.isOverlayCloseAllowed) close()
  }

  /** Escape and Back do only what a tap could. */
  function canTapClose(): boolean {
    const hasCloseControl = props.isCloseAsBack || props.isFullHeight || !props.isHideSuffix
    return !!props.isCloseAllowed && (hasCloseControl || !!props.isOverlayCloseAllowed)
  }

  /** Only the innermost window hears the key. */
  function closeByKey(event: KeyboardEvent) {
    event.stopPropagation()
    // A handler further in that has called `preventDefault` keeps the window open.
    if (!event.defaultPrevented && canTapClose()) close()
  }

  useCloseOnBack(close, () => canTapClose() && !props.isCloseConsent)

  return { modifiers, accessibleName, close, closeByOverlay, closeByKey }
}
