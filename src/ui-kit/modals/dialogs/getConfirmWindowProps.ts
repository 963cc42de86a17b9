/*
 * Translates a dialog record into the props of the window that draws it. Most values pass through
 * as they are; a few change their name, such as `title` to `header`, `confirmMessage` to `content`
 * and `fullHeight` to `isFullHeight`.
 */
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import type { DefaultModalProps } from '@/ui-kit/modals/window/modalProps'
import { IconSize } from '@/vocabulary/icons/IconSize'

/** The window that draws a dialog record. */
export function getConfirmWindowProps(modal: DialogOptions): DefaultModalProps {
  // An option that the record leaves out arrives as undefined, for which Vue uses the prop's
  // default if the window declares one. An empty `iconName` is also turned into undefined. The
  // icon size follows the height only when none is given: 80 for a full-height dialog, otherwise
  // 60.
  return {
    image: modal.image,
    alertIconSize: modal.alertIconSize,
    icon: modal.iconName || undefined,
    iconSize: modal.iconSize ?? (modal.fullHeight ? IconSize.SIZE_80 : IconSize.SIZE_60),
    iconKind: modal.iconKind,
    header: modal.title,
    content: modal.confirmMessage,
    topBarText: modal.topBarText,
    buttons: modal.buttons,
    width: modal.width,
    height: modal.height,
    maxHeight: modal.maxHeight,
    isFullHeight: modal.fullHeight,
    isFullHeightCentered: modal.isFullHeightCentered,
    isCloseAllowed: modal.isCloseAllowed,
    isOverlayCloseAllowed: modal.isOverlayCloseAllowed,
    isCloseConsent: modal.isCloseConsent,
    isHideSuffix: modal.isHideSuffix,
    isTopBarHidden: modal.isTopBarHidden,
    isInnerModal: modal.isInnerModal,
    isCentered: modal.isCentered,
    isProfileLayout: modal.isProfileLayout,
    noTopPadding: modal.noTopPadding,
    isFooterFullWidth: modal.isFooterFullWidth,
    isSmallWidthContent: modal.isSmallWidthContent,
    limitMaxHeight: modal.limitMaxHeight,
    customBackground: modal.customBackground,
    overlayType: modal.overlayType,
    headerType: modal.headerType,
    dataTestId: modal.dataTestId,
  }
}
