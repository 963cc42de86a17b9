/** Adds to the link's own query, which stands before a hash. */
function withCampaign(link: string, source: string, medium: string, campaign: string): string {
  // An empty link stays empty instead of turning into a bare query.
  if (!link) return ''
  const [address = ''] = link.split('#')
  const query = new URLSearchParams({ utm_source: source, utm_medium: medium, utm_campaign: campaign })
  // '/join?c=7#top' has a query already, so the campaign follows an '&', and slice puts '#top'
  // back at the end.
  return `${address}${address.includes('?') ? '&' : '?'}${query}${link.slice(address.length)}`
}

export const getCopyLinkUrl = (referralUrl: string) => withCampaign(referralUrl, 'direct', 'none', 'referral_copy_link')

export const getSharingUrl = (referralUrl: string, network: string) =>
  withCampaign(referralUrl, network.toLowerCase(), 'share', 'referral_social')
