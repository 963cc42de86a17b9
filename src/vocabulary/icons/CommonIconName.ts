import { CoinIconName } from './CoinIconName'
import { EsportIconName } from './EsportIconName'
import { LegacyIconName } from './LegacyIconName'
import { SocialIconName } from './SocialIconName'
import { SportIconName } from './SportIconName'
import { SystemIconName } from './SystemIconName'

// Both tables have the key SUPPORT_OUTLINE; the system icon wins.
const mergeFamilies = () => ({
  ...LegacyIconName,
  ...SystemIconName,
  ...SportIconName,
  ...EsportIconName,
  ...CoinIconName,
  ...SocialIconName,
})

/**
 * The table that screens take icon names from. The build replaces `CommonIconName.CROSS` by its text, so the table
 * itself is loaded only by code that searches it.
 */
export const CommonIconName = /* @__PURE__ */ mergeFamilies()

export type CommonIconName = (typeof CommonIconName)[keyof typeof CommonIconName]
