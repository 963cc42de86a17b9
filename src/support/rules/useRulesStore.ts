/*
 * Holds the rule books from the server as nodes, in an empty list until the first load. A load
 * replaces the whole list, as a shallow ref needs to notify its readers.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getRules } from '@/api/operations/support/cms'
import { readRuleBooks, type RulesNode } from './rulesTree'

export const useRulesStore = defineStore('rules', () => {
  const client = useGraphqlClient()
  /** The rule books, in the server's order. */
  const navigation = shallowRef<readonly RulesNode[]>([])

  async function getRulesNavigation(silent = false): Promise<void> {
    // When the request rejects, nothing is assigned and the last list stays.
    navigation.value = readRuleBooks(await getRules(client, {}, { silent }))
  }

  return { navigation, getRulesNavigation }
})
