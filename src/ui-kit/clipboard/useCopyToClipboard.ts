import type { Plugin } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { useTooltipStore } from '@/ui-kit/tooltip/useTooltipStore'
import { copyTextToClipboard } from './copyTextToClipboard'

export interface CopyRequest {
  data: string
  /** Shown for a moment once the text is copied. */
  notificationText?: string
  isProfileModalTooltip?: boolean
}

/** Answers whether the copy worked; only then is the notice shown. */
async function copy({ data, notificationText, isProfileModalTooltip }: CopyRequest): Promise<boolean> {
  try {
    await copyTextToClipboard(data)
  } catch (error) {
    logger.warn('Copy to clipboard error', error)
    return false
  }
  if (notificationText) useTooltipStore().showTooltip({ notificationText, isProfileModalTooltip })
  return true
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
