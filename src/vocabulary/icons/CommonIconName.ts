import { CoinIconName } from './CoinIconName.ts'
import { EsportIconName } from './EsportIconName.ts'
import { LegacyIconName } from './LegacyIconName.ts'
import { SocialIconName } from './SocialIconName.ts'
import { SportIconName } from './SportIconName.ts'
import { SystemIconName } from './SystemIconName.ts'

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
