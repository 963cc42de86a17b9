import type { ModalHeight, ModalWidth, OverlayType } from '@/stores/dialogs/dialogEnums'
import type { DialogButton } from '@/stores/dialogs/dialogRecord'
import type { JumbotronPictureProps } from '@/ui-kit/modals/jumbotron/jumbotronProps'
import type { ScrollbarColorScheme } from '@/ui-kit/modals/modalOptions'

/** A window is a bottom sheet, unless it is centred, an alert or of full height. */
export interface DefaultModalProps extends JumbotronPictureProps {
  /** The heading of the message, as HTML. */
  header?: string
  /** The text of the message, as HTML. */
  content?: string
  /** The title in the header bar. */
  topBarText?: string
  /** The buttons below the message. */
  buttons?: readonly DialogButton[]
  /** Offers a close control and emits `close`; on by default. */
  isCloseAllowed?: boolean
  /** A tap on the overlay asks to close. */
  isOverlayCloseAllowed?: boolean
  /** The close control is a back arrow on the left. */
  isCloseAsBack?: boolean
  /** Closing it agrees to what it asks, which the back button must not do. */
  isCloseConsent?: boolean
  /** No control on the right of the header. */
  isHideSuffix?: boolean
  /** No placeholder title in alert and full-height windows. */
  isTopBarHidden?: boolean
  /** The style of the header bar. */
  headerType?: string
  /** Dims the page; on by default. */
  isOverlayVisible?: boolean
  /** The look of the overlay. */
  overlayType?: OverlayType
  /** A card in the middle of the screen, with a page's header. */
  isAlert?: boolean
  /** The width of a card; a sheet and a page take the whole column. */
  width?: ModalWidth
  /** A fixed height. */
  height?: ModalHeight
  /** A cap on the height. */
  maxHeight?: ModalHeight
  /** A card in the middle of the screen. */
  isCentered?: boolean
  /** Never lower than about half the screen. */
  hasMinHeight?: boolean
  /** A page that covers the app's column. */
  isFullHeight?: boolean
  /** Centres the content of a full-height window. */
  isFullHeightCentered?: boolean
  /** Covers the whole viewport, also beside the column and under the system bars. */
  isFullScreen?: boolean
  /** Keeps the overlay inside the window's own root. */
  isProfileLayout?: boolean
  /** A narrow column of content. */
  isSmallWidthContent?: boolean
  /** Leaves more of the page visible above the window. */
  isPaddingTopBig?: boolean
  /** Stays within the window that it is rendered in. */
  isInModal?: boolean
  /** Square corners. */
  noBorderRadius?: boolean
  /** No spacing around the content. */
  noPadding?: boolean
  /** No spacing above the content. */
  noTopPadding?: boolean
  /** The buttons take the full width. */
  isFooterFullWidth?: boolean
  /** Never higher than most of the screen. */
  limitMaxHeight?: boolean
  /** An inner modal is open over this window. */
  hasInnerModal?: boolean
  /** That inner modal covers this window whole. */
  hasInnerModalFullHeight?: boolean
  /** This window is an inner modal of another. */
  isInnerModal?: boolean
  /** The id of the window element. */
  innerModalContainerId?: string
  /** A CSS background; "transparent" makes the window see-through. */
  customBackground?: string
  /** The content scrolls in the kit's scroll container, which takes scroll requests and reports the bottom. */
  isScrollBarEnabled?: boolean
  /** The colours of the scroll bar. */
  scrollbarColorScheme?: ScrollbarColorScheme
  /** The content does not scroll. */
  hasNoScroll?: boolean
  /** Emits `scroll-reached-bottom`. */
  useScrollListener?: boolean
  /** A new value starts the scroll container afresh, at the top. */
  modalKey?: string | number
  /** Names the window to tests. */
  dataTestId?: string
}

export type DefaultModalEvents = {
  close: []
  'button-click': [index: number]
  'scroll-reached-bottom': []
  'suffix-click': []
}

export interface DefaultModalSlots {
  /** Replaces the whole content area. */
  default?: () => unknown
  /** Replaces the header bar. */
  header?: () => unknown
  /** Replaces the message, inside the usual spacing. */
  'inner-content'?: () => unknown
  icon?: () => unknown
  /** Goes between the text and the buttons. */
  content?: () => unknown
  /** Replaces the buttons. */
  footer?: () => unknown
  /** Stays below the scrolling area. */
  'sticky-footer'?: () => unknown
}

export interface ModalScrolling {
  scrollTop(): void
  scrollUpdate(): void
  scrollToElement(element: Element): void
}

/** For a component that hands the scroll operations on to the one inside it. */
export function delegateScrolling(getInner: () => ModalScrolling | null | undefined): ModalScrolling {
  return {
    scrollTop: () => getInner()?.scrollTop(),
    scrollUpdate: () => getInner()?.scrollUpdate(),
    scrollToElement: (element) => getInner()?.scrollToElement(element),
  }
}
