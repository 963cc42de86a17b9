/** The element that a polymorphic component renders. */
export enum Tag {
  DIV = 'div',
  SPAN = 'span',
  INPUT = 'input',
  BUTTON = 'button',
  A = 'a',
  SVG = 'svg',
  I = 'i',
  LABEL = 'label',
  UL = 'ul',
  OL = 'ol',
  LI = 'li',
  H1 = 'h1',
  H2 = 'h2',
  H3 = 'h3',
  H4 = 'h4',
  H5 = 'h5',
  H6 = 'h6',
  P = 'p',
  SECTION = 'section',
  ARTICLE = 'article',
  TEXTAREA = 'textarea',
  DL = 'dl',
  DT = 'dt',
  DD = 'dd',
  /**
   * Not a native element like the others: it names the link component of Vue Router.
   */
  ROUTER_LINK = 'router-link',
}

/**
 * Compares exact texts, so 'div' passes and 'DIV' does not. The type argument unknown lets
 * includes take any value without a cast.
 */
export function isTag(value: unknown): value is Tag {
  return Object.values<unknown>(Tag).includes(value)
}
