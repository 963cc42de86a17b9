import type { CmsValues } from './markup/fillPlaceholders'
import type { CmsActionParams } from './useCmsHtmlTransformer'

export interface CmsContentProps {
  /** The key of the text. */
  cmsKey?: string
  /** The keys and parameters of a spintax block. */
  cmsData?: { keys?: readonly string[]; params?: CmsValues }
  /** Shows the text that the server builds from its templates. */
  spintaxCms?: boolean
  /** Loads with the low priority, and shows no failure. */
  silent?: boolean
  /** Shows a loader until the first load has ended. */
  loader?: boolean
  /** No space around the text. */
  noPadding?: boolean
  /** Class names for the first section element. */
  sectionClasses?: readonly string[]
  /** The test locator of the links. */
  linkTestEl?: string
  /** The anchor in the page's address is left to the owner. */
  stopHashAutoScroll?: boolean
}

export type CmsContentEvents = {
  loaded: [content: string | undefined]
  action: [name: string, params: CmsActionParams]
}
