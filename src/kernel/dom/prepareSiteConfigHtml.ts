const BODY_CONTENT = /<body(?:\s[^>]*)?>(.*)<\/body\s*>/is

/** Site-configuration texts come as fragments or as whole documents; of a document only the body's content is wanted. */
export function prepareSiteConfigHtml(html: string): string {
  return BODY_CONTENT.exec(html)?.[1] ?? html
}
