/*
 * Fetches the operator's greeting bubbles and keeps them in a store. The list is empty until the
 * first answer is there, and syncChats fetches it again.
 */
import type { InlineChat } from '@/api/types/support/support'
import { getInlineChats } from '@/api/operations/support/support'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { keepReadable, listOf, optional } from '@/kernel/guards/readAnswer'
import { isString } from '@/kernel/guards/guards'
import { defineStore } from 'pinia'
import { useLoad } from '@/kernel/load/useLoad'

async function fetchInlineChats(): Promise<InlineChat[]> {
  const answer = await getInlineChats(useGraphqlClient(), { options: {} }, { silent: true })
  // One check serves the three texts, which may be absent. The urls must be a list of strings,
  // since the path matching goes through them.
  const text = optional(isString)
  return keepReadable(answer?.items, { urls: listOf(isString), text, description: text, subject: text })
}

/** The greeting bubbles that the operator has set up. Loaded once, on first use. */
export const useInlineChatsStore = defineStore('inline-chats', () => {
  const { data: inlineChats, refresh: syncChats } = useLoad(fetchInlineChats, { initial: [] })
  // Not awaited, so the store is usable at once with its empty list.
  void syncChats()

  return { inlineChats, syncChats }
})
