/*
 * Sorts the catalogue into categories and builds the navigation that leads to them. `findPromos`
 * answers a request for one kind of list, while `getPromotionMenus` lays out tabs and sidebar rows
 * for the same categories. Both use `isIn` to decide what belongs to a category, so a new category
 * needs only an entry in `CATEGORIES` whose id or parts match the `categoryId` of its promotions.
 * Menus refer to a promotion by its `actionUrl`, not by its number.
 */
import { CategoryType } from '@/api/enums/promotions'
import { PromotionsType } from '@/promotions/store/promotionEnums'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { currentCustomer } from '@backend/accounts/customers'
import type { Navigation, NavigationItem } from '@backend/core/defineSubject'
import type { Call } from '@backend/core/sessions'
import { link } from '@backend/frame/menuItems'
import { genericRows } from '@backend/frame/subject'
import { tile } from '@backend/home/subject'
import { CATALOGUE } from './catalogue'
import type { Promo } from './promo'
import { listedPromos, standingOf } from './records'

interface Category {
  id: string
  caption: string
  icon: string
  parts?: Record<string, string>
}

/** One without a promotion in the catalogue is left out. `parts` are the captions of its sub-categories. */
const CATEGORIES: Category[] = [
  {
    id: 'bonuses',
    caption: 'Bonuses',
    icon: CommonIconName.GIFT,
    parts: { sport: 'Sports bonuses', casino: 'Casino bonuses' },
  },
  { id: 'tournaments', caption: 'Tournaments', icon: CommonIconName.CUP },
  { id: 'draws', caption: 'Prize draws', icon: CommonIconName.TICKET },
]

/**
 * A promotion belongs to a category by its own `categoryId` or through one of the parts. The
 * kick-off bonus has 'sport', so it is found under 'sport' directly and under 'bonuses' as a part.
 * 'offers' cuts across the categories and goes by a flag.
 */
function isIn(promo: Promo, listId: string | null): boolean {
  if (listId === PromotionsType.PROMO) return true
  if (listId === 'offers') return !!promo.isOffer
  const parts = CATEGORIES.find(({ id }) => id === listId)?.parts ?? {}
  return promo.categoryId === listId || promo.categoryId in parts
}

export function findPromos(call: Call, type: CategoryType, listId: string | null = null): Promo[] {
  const customer = currentCustomer(call)
  switch (type) {
    case CategoryType.ALL:
      return listedPromos(call)
    case CategoryType.ARCHIVED:
      return listedPromos(call, true)
    case CategoryType.CUSTOMER:
      // The customer's own lists start from the whole catalogue, so a promotion that is no longer
      // listed still appears for someone who took part.
      return CATALOGUE.filter((promo) => standingOf(call, promo, customer) === 'in')
    case CategoryType.CUSTOMER_ARCHIVED:
      return CATALOGUE.filter((promo) => standingOf(call, promo, customer) === 'finished')
    default:
      // Only this branch looks at `listId`; the other types ignore it.
      return listedPromos(call).filter((promo) => isIn(promo, listId))
  }
}

const toItems = (promos: Promo[]) => promos.map(({ actionUrl }) => ({ id: actionUrl }))

function categoryRow(categoryId: string, caption: string, icon: string): NavigationItem {
  // An empty id stands for all promotions: the row gets no route parameters, and its own id ends
  // in 'all'.
  const routeParams = categoryId ? JSON.stringify({ categoryId }) : undefined
  return {
    ...link(`sidebar-promotions-${categoryId || 'all'}`, caption, RouteName.PROMOTIONS, icon),
    props: { routeParams },
  }
}

export function getPromotionMenus(call: Call): Navigation {
  const listed = listedPromos(call)
  // Tested against the whole catalogue, not the listed promotions, so a category keeps its tab and
  // row even while nothing in it is listed.
  const categories = CATEGORIES.filter(({ id }) => CATALOGUE.some((promo) => isIn(promo, id)))

  // Calls itself for each part with an id and a caption only. `parts` is then empty, which ends
  // the recursion after one level. The 'bonuses' tab thus gets a 'sport' and a 'casino' tab below
  // it, each with its own promotions.
  function toTab(id: string, caption: string, parts: Category['parts'] = {}): NavigationItem {
    const own = toItems(listed.filter(({ categoryId }) => categoryId === id))
    const below = Object.entries(parts).map((part) => ({ ...toTab(...part), type: 'CATEGORY' }))
    return { id, caption, props: { type: CategoryType.CUSTOM }, children: [...own, ...below] }
  }

  const rows: NavigationItem[] = [
    categoryRow('', 'All promotions', CommonIconName.SALE),
    { ...categoryRow('customer', 'My promotions', CommonIconName.STAR_ALT), audience: 'customer' },
    ...categories.map(({ id, caption, icon }) => categoryRow(id, caption, icon)),
    categoryRow('archive', 'Archive', CommonIconName.HISTORY),
  ]

  return {
    PROMOTION_CATEGORIES_NAVIGATION: [
      { id: 'all', caption: 'All', props: { type: CategoryType.ALL } },
      {
        id: 'customer',
        caption: 'My promotions',
        audience: 'customer',
        props: { type: CategoryType.CUSTOMER },
        children: toItems(findPromos(call, CategoryType.CUSTOMER)),
      },
      ...categories.map(({ id, caption, parts }) => toTab(id, caption, parts)),
      { id: 'archive', caption: 'Archive', props: { type: CategoryType.ARCHIVED } },
    ],
    SIDEBAR_LEFT_TAB_NAVIGATION: [
      {
        id: 'sidebar-tab-promotions',
        caption: 'Promos',
        order: 1,
        props: { isPromoTab: true, isPromo: true },
        children: [
          { id: 'sidebar-promotions-primary', props: { isPrimary: true }, children: rows },
          { id: 'sidebar-promotions-generic', props: { isGeneric: true }, children: genericRows },
        ],
      },
    ],
    TOP_SHOWCASE_NAVIGATION: [
      { ...tile('actions', 'Promos', CommonIconName.SALE, RouteName.PROMOTIONS), after: 'showcase-today' },
    ],
    PROFILE_NAVIGATION: [
      {
        ...link('profile-promotions', 'Promotions', RouteName.PROMOTIONS, CommonIconName.SALE),
        under: 'profile-rewards',
      },
    ],
    BOTTOM_NAVIGATION: [{ id: RouteName.PROMOTIONS, routeName: RouteName.PROMOTIONS, under: 'home' }],
  }
}
