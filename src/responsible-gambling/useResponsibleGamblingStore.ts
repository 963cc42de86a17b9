import { defineStore } from 'pinia'
import { watch } from 'vue'
import type { PostponeActionType } from '@/api/enums/customer'
import type { LimitAmounts, PlayTime } from '@/api/types/customer/limits'
import { useRouterStore } from '@/routing/useRouterStore'
import { registerAuthHooks } from '@/stores/auth/authHooks'
import { onLogout } from '@/stores/auth/logoutHooks'
import { isPinFlowRouteName } from '@/vocabulary/routes/pinFlowRoutes'

export interface ExclusionRequest {
  months: number
  /** The period was chosen from the site's options. */
  isChosen: boolean
  reason?: string
}

/** An action on the account that lies ahead, unless it is a break that has begun. */
export interface PlannedAction {
  type: PostponeActionType
  /** By the server's clock. */
  startsAt?: number
}

/** What each page can ask the server for. */
export interface Changes {
  /** The limits that the customer has changed, and no others. */
  deposit: Partial<LimitAmounts>
  bet: Partial<LimitAmounts>
  exclusion: ExclusionRequest
  /** Without a time the reminder is switched off. */
  playTime: { time?: PlayTime }
  /** The action that the customer takes back. */
  plan: PlannedAction
}

/** Holds the change that waits for the customer's PIN, in memory only, under its kind. */
export const useResponsibleGamblingStore = defineStore('responsible-gambling', () => {
  const router = useRouterStore()
  let waiting: Partial<Changes> = {}
  /** Of the page that wants the change back. */
  let pageName: string | undefined

  function dropChange() {
    waiting = {}
  }

  function holdChange<Kind extends keyof Changes>(kind: Kind, change: Changes[Kind]) {
    waiting = { [kind]: change }
    pageName = router.currentRouteName
  }

  /** Gives it once, and only to a page of its kind. */
  function takeChange<Kind extends keyof Changes>(kind: Kind): Changes[Kind] | undefined {
    const change = waiting[kind]
    dropChange()
    return change
  }

  // Whoever goes elsewhere instead must not find it sent on their next visit to the page.
  watch(
    () => router.currentRouteName,
    (name) => name === pageName || isPinFlowRouteName(name) || dropChange(),
    { flush: 'sync' },
  )
  registerAuthHooks({ dropResponsibleGamblingChanges: dropChange })
  onLogout(dropChange)

  return { holdChange, takeChange }
})
