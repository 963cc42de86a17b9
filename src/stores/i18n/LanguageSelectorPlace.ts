/** Where the language page was opened from. The entry point records it, and the analytics of the choice name it. */
export enum LanguageSelectorPlace {
  HEADER = 'header',
  FOOTER = 'footer',
  SETTINGS = 'settings',
  HAMBURGERMENU = 'hamburgerMenu',
}
