/*
 * Reads the chosen promotion category from the address and matches it to a navigation item and to
 * the archived and customer categories.
 */
import { computed, type Ref } from 'vue'
import { CategoryType } from '@/api/enums/promotions'
import { isString } from '@/kernel/guards/guards'
import { findCategory } from '@/promotions/store/promotionCategories'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useAppRoute } from '@/routing/useAppRouter'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The category in the list's address. It stays while another page is shown, whose parameter has the same name. */
export function usePromotionsRoute() {
  const route = useAppRoute()
  const store = usePromotionsStore()
  const navigation = useNavigationItemsStore()

  const isListRoute = computed(() => route.name === RouteName.PROMOTIONS)
  // Vue hands the getter its last result. After the list at category 5, another page still gives
  // 5, even if its own categoryId is 9. Back on the list, an absent or repeated parameter gives an
  // empty string.
  const categoryId: Readonly<Ref<string>> = computed((previous = '') => {
    if (!isListRoute.value) return previous
    return isString(route.params.categoryId) ? route.params.categoryId : ''
  })
  const navigationItem = computed(() => findCategory(navigation.promotionCategoriesNavigationItems, categoryId.value))

  // Without a category in the address both flags are false, whatever id the store gives for the
  // type.
  const isOfType = (type: CategoryType) =>
    !!categoryId.value && categoryId.value === store.categoryIdByCategoryType(type).value

  return {
    isListRoute,
    categoryId,
    navigationItem,
    isArchivedCategory: computed(() => isOfType(CategoryType.ARCHIVED)),
    isCustomerCategory: computed(() => isOfType(CategoryType.CUSTOMER)),
    sendYM: () => store.promotionsSendYM({ categoryName: navigationItem.value?.caption }),
  }
}
