declare module 'virtual:icon-references' {
  /** From icon name to the reference of its symbol in the page's sprite; made by build/icons. */
  const references: Record<string, string>
  export default references
}
