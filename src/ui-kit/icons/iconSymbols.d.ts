declare module 'virtual:icon-symbols' {
  /** The drawings of all icons as one text, made by build/icons. Their ids are "icon-<name>-<hash>". */
  export function loadIconSymbols(): Promise<string>
}
