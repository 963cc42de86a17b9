// Classes that components add for the layouts of old iOS hosts.
export const IOS_LEGACY_CLASS_MODAL_HEADER = 'modal-header_fixed'
/**
 * A separate class, not an extension of `modal-header_fixed`: the suffix ends each name, so a
 * selector for one does not match the other.
 */
export const IOS_LEGACY_CLASS_MODAL_HEADER_STICKIED = 'modal-header--stickied_fixed'
export const IOS_LEGACY_CLASS_MODAL_HEADER_PREFIX = 'modal-header__prefix_fixed'
export const IOS_LEGACY_CLASS_MODAL_HEADER_TITLE = 'modal-header__title_fixed'
export const IOS_LEGACY_CLASS_TRANSPARENT_TOP_BAR = 'transparent-top-bar_fixed'
export const IOS_LEGACY_CLASS_TOP_BAR = 'top-bar_fixed'
export const IOS_LEGACY_CLASS_MAIN_COMPONENT = 'main-component_fixed'

export const IOS_LEGACY_CLASS_TABS_BUTTON_ACTIVE = 'tabs-button--active_fixed'
export const IOS_LEGACY_CLASS_COUNTRIES_SELECTOR_LIST = 'countries-selector__list_fixed'
/**
 * The block is `countries-selector-item`, with a hyphen, whereas the list belongs to
 * `countries-selector`; a search for `countries-selector__` finds only the list.
 */
export const IOS_LEGACY_CLASS_COUNTRIES_SELECTOR_ITEM_CODE = 'countries-selector-item__code_fixed'
export const IOS_LEGACY_CLASS_PHONE_INPUT_PREFIX_TEXT = 'phone-input__prefix-text_fixed'
export const IOS_LEGACY_CLASS_PAYMENTS_DEPOSITS_WITHDRAWAL_BUTTON = 'payments-deposits__withdrawal-button_fixed'
