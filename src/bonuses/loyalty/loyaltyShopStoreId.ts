/** For screens that read the shop's state without creating its store. */
export const LOYALTY_SHOP_STORE_ID = 'loyalty-shop'
