import { removeLoadingMarkup } from '@/platform/loadingMarkup'
import { findPlugin } from '@/platform/shellPlugins'

/** Uncovers the application: both the shell's splash screen and the page's own go. Safe to repeat. */
export function hideSplashscreen(): void {
  removeLoadingMarkup()
  findPlugin('splash')?.hide()
}
