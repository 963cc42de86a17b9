/** What a list that comes in pages notes about them. Any reactive record can carry it, such as one that a store keeps. */
export interface PagedList {
  /** Where the next page begins. Without it the list is complete. */
  readonly next?: unknown
  isLoading?: boolean
  /** The last page did not come. `next` stands, so it can be asked for again. */
  isPageFailed?: boolean
}

/** Loads a page into a list, unless one is on its way. `hold` gets the answer if the list still ends where it did. */
export async function loadPage<Page>(
  list: PagedList,
  request: () => Promise<Page | undefined>,
  hold: (page: Page) => void,
): Promise<void> {
  if (list.isLoading) return
  const { next } = list
  list.isLoading = true
  list.isPageFailed = false
  try {
    const page = await request()
    // First, for a list that is still too short asks for its next page the moment this one is held.
    list.isLoading = false
    if (page && list.next === next) hold(page)
  } catch (error) {
    list.isLoading = false
    list.isPageFailed = true
    throw error
  }
}
