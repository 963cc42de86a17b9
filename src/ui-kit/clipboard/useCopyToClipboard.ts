import type { Plugin } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { useTooltipStore } from '@/ui-kit/tooltip/useTooltipStore'
import { copyTextToClipboard } from './copyTextToClipboard'

export interface CopyRequest {
  data: string
  /** Shown for a moment once the text is copied. */
  notificationText?: string
  isProfileModalTooltip?: boolean
}

/** Answers whether the copy worked. If it did not, the customer is told. */
async function copy({ data, notificationText, isProfileModalTooltip }: CopyRequest): Promise<boolean> {
  const isCopied = await copyTextToClipboard(data).then(
    () => true,
    () => false,
  )
  const text = isCopied ? notificationText : useI18n().$t('TOVU_COPY_FAILED')
  if (text) useTooltipStore().showTooltip({ notificationText: text, isProfileModalTooltip })
  return isCopied
}

export function useCopyToClipboard() {
  return { copy }
}

/** Offers the same copy to templates, as `$copyToClipboard`. */
export const CopyToClipboardPlugin: Plugin = {
  install(app) {
    app.config.globalProperties.$copyToClipboard = copy
  },
}

declare module 'vue' {
  interface ComponentCustomProperties {
    $copyToClipboard: typeof copy
  }
}
