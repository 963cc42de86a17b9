import type { JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import type { ImageSource } from '@/ui-kit/images/imageSource'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'
import type { Tag } from '@/vocabulary/Tag'

/** What stands above a message. */
export interface JumbotronPictureProps {
  /** An illustration, shown in place of the icon. */
  image?: ImageSource
  /** The size of the illustration, as a text of the icon scale such as "size-120". */
  alertIconSize?: string
  /** The icon above the heading. */
  icon?: IconName
  /** The size of the icon, which stays within its disc. */
  iconSize?: IconSize
  /** The outcome, which colours the icon. */
  iconKind?: JumbotronIconKind
}

export interface VJumbotronProps extends JumbotronPictureProps {
  /** The heading, as HTML. */
  heading?: string
  /** The element of the heading. */
  headingTag?: Tag
  /** The text, as HTML. */
  text?: string
  /** How the text is aligned. */
  textPosition?: 'left' | 'center' | 'right'
  /** It stands inside a modal window, which gives it its margins. */
  isModal?: boolean
  /** The footer takes the full width of a wide modal window too. */
  isFooterFullWidth?: boolean
  /** The look of something that is still being decided. */
  isPending?: boolean
}
