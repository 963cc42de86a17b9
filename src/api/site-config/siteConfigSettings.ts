import type { Shaped } from './shape'
import type { settingBlocks } from './siteConfig'

type Intersection<Union> = (Union extends unknown ? (all: Union) => void : never) extends (all: infer All) => void
  ? All
  : never

/** The single settings of all blocks, by their own names. */
export type SiteConfigSettings = Shaped<Intersection<(typeof settingBlocks)[keyof typeof settingBlocks]>>

/** The name of an on/off setting, such as those that protect routes. */
export type SiteConfigFlag = {
  [Name in keyof SiteConfigSettings]-?: NonNullable<SiteConfigSettings[Name]> extends boolean ? Name : never
}[keyof SiteConfigSettings]
