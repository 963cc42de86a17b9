/*
 * Looks up categories in the two-level navigation and combines them with the loaded promotions
 * into blocks for the list. The navigation gives the order and the names, while the promotions
 * decide which groups and which entries appear.
 */
import { CategoryType } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import type { NavigationItem } from '@/stores/navigation/navigationItem'

export const CUSTOMER_CATEGORY_ID = 'customer'

export interface CategoryRequest {
  categoryId?: string | null
  categoryType?: CategoryType
}

export interface CategoryBlock {
  id: string
  /** Action URLs, in the order of the navigation. May be empty. */
  value: string[]
  name: string
  /** The top-level category; the block's own id for one of those. */
  parentId: string
  /** That top-level category has sub-categories. */
  hasCategory: boolean
}

export function findCategory(categories: readonly NavigationItem[], id?: string): NavigationItem | undefined {
  const hasId = (item: NavigationItem) => item.id === id
  // A top-level category wins over a sub-category with the same id; among sub-categories the last
  // match counts. Deeper levels are not searched.
  return categories.find(hasId) ?? categories.flatMap(({ children }) => children?.filter(hasId) ?? []).at(-1)
}

export function toCategoryRequest({ id, props }: NavigationItem): CategoryRequest {
  // A type that the enum does not have becomes undefined instead of being passed on.
  return { categoryId: id, categoryType: Object.values(CategoryType).find((type) => type === props?.type) }
}

export function getCategoryBlocks(
  categories: readonly NavigationItem[],
  promotions: ReadonlyMap<string, Promotion>,
  activeId: string,
): CategoryBlock[] {
  const running = [...promotions.values()].filter(({ isArchived }) => !isArchived)
  // A group needs at least one promotion that is not archived. The customer's group is let through
  // without that, as promotions carry the id of their own category.
  const groupIds = new Set([CUSTOMER_CATEGORY_ID, ...running.map(({ categoryId }) => categoryId)])

  const blocks = categories.flatMap((category) => {
    const children = category.children ?? []
    const hasCategory = children.some(({ type }) => type === 'CATEGORY')
    return [category, ...children.filter((child) => child.children?.length)]
      .filter(({ id }) => groupIds.has(id))
      .map((item) => ({
        id: item.id,
        value: (item.children ?? []).map(({ id }) => id).filter((id) => promotions.has(id)),
        name: item.caption ?? '',
        parentId: category.id,
        hasCategory,
      }))
  })

  // The active id is tried as a top-level category, then as a single block; when neither fits, all
  // blocks are returned, so callers must tell that case apart themselves.
  const own = blocks.filter(({ parentId }) => parentId === activeId)
  if (own.length > 0) return own
  const single = blocks.find(({ id }) => id === activeId)
  return single ? [single] : blocks
}
