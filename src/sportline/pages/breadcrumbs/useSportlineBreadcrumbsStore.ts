import { defineStore } from 'pinia'
import { useSportlinePageIdentifier } from '@/sportline/data/navigation/pageState'
import { useSportlineTreeElementForPageIdentifier } from '@/sportline/pages/addresses/useSportlineTreeElementForPageIdentifier'

/** Where in the sports tree the customer is. Every guard of the line's pages tells it. */
export const useSportlineBreadcrumbsStore = defineStore('sportline-breadcrumbs', () => {
  const { pageIdentifier, setPageIdentifier } = useSportlinePageIdentifier()
  const { sportElement, regionElement, leagueElement } = useSportlineTreeElementForPageIdentifier({ pageIdentifier })
  return { pageIdentifier, setPageIdentifier, sportElement, regionElement, leagueElement }
})
