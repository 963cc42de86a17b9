import { defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { selectShape } from '@/api/site-config/shape'
import { siteConfigShape, type SiteConfigAnswer } from '@/api/site-config/siteConfig'

/** The server's switches, limits, intervals and addresses for this client. */
export const getSiteConfig = defineQuery<NoInput, SiteConfigAnswer>({
  name: 'getSiteConfig',
  path: 'system.siteConfig',
  select: selectShape(siteConfigShape),
})
