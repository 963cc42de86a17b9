/*
 * Selects casino games at several sizes, along with the groups, categories, pictures and limits
 * they are made of. EgsGameFields is the full form with all the pictures selected here. The list
 * form starts from a base without pictures and adds its own choice of them, so long lists stay
 * smaller. The top winners combine the full game with money and an avatar.
 */
import type { Fragment } from '@/api/documents/buildDocument'
import { avatarFields, tovuImageFields, tovuMoneyFields } from './common'

export const egsGameCategoriesFields: Fragment = {
  name: 'EgsGameCategoriesFields',
  on: 'EgsCategory',
  select: 'id name iconUrl url type nameEn ntBadge',
}

/**
 * `iconUrls` is an object with a dark and a light address, unlike the single `iconUrl` of a
 * category.
 */
export const egsGroupFields: Fragment = {
  name: 'EgsGroupFields',
  on: 'EgsGroup',
  select: 'id name url iconUrls { dark light } metaDescription type ntBadge blockType color labels',
}

/**
 * Each picture asks for seven addresses, so all five come to 35 for one game. That is why the list
 * form writes out its own pictures instead of spreading this.
 */
export const egsImagesFields: Fragment = {
  name: 'EgsImagesFields',
  on: 'EgsImages',
  select: `
    preview { ...TovuImageFields }
    background { ...TovuImageFields }
    phoneGamePage { ...TovuImageFields }
    squareImage { ...TovuImageFields }
    jackpot { ...TovuImageFields }
  `,
  fragments: [tovuImageFields],
}

export const egsLimitsFields: Fragment = {
  name: 'EgsLimitsFields',
  on: 'EgsLimits',
  select: `
    min { ...TovuMoneyFields }
    max { ...TovuMoneyFields }
  `,
  fragments: [tovuMoneyFields],
}

/**
 * EgsGameListBaseFields repeats this selection except for `images`. A new field that lists need as
 * well has to be added to both. This one also reaches achievements and top winners, which spread
 * it.
 */
export const egsGameFields: Fragment = {
  name: 'EgsGameFields',
  on: 'EgsGame',
  select: `
    id name url
    group { ...EgsGroupFields }
    description metaDescription isFavorite hasDemo isNew
    images { ...EgsImagesFields }
    categories { ...EgsGameCategoriesFields }
    statistics { name value }
    isOneWalletSystem typeId openMethod isUnavailable blockType
    jackpot { amount { ...TovuMoneyFields } }
    availability { status players { current total } }
    limits { ...EgsLimitsFields }
    providerId isVpnAllowed shortDescription ntBadge exclusive gameUnavailableModalEnabled
    gameUnavailableSnackbarEnabled
  `,
  fragments: [egsGroupFields, egsImagesFields, egsGameCategoriesFields, tovuMoneyFields, egsLimitsFields],
}

/** A game without its pictures. */
export const egsGameListBaseFields: Fragment = {
  name: 'EgsGameListBaseFields',
  on: 'EgsGame',
  select: `
    id name url
    group { ...EgsGroupFields }
    description metaDescription isFavorite hasDemo isNew
    categories { ...EgsGameCategoriesFields }
    statistics { name value }
    isOneWalletSystem typeId openMethod isUnavailable blockType
    jackpot { amount { ...TovuMoneyFields } }
    availability { status players { current total } }
    limits { ...EgsLimitsFields }
    providerId isVpnAllowed shortDescription ntBadge exclusive gameUnavailableModalEnabled
    gameUnavailableSnackbarEnabled
  `,
  fragments: [egsGroupFields, egsGameCategoriesFields, tovuMoneyFields, egsLimitsFields],
}

/** A game as lists show it: without the background picture. */
export const egsGamePhoneListFields: Fragment = {
  name: 'EgsGamePhoneListFields',
  on: 'EgsGame',
  select: `
    ...EgsGameListBaseFields
    images {
      preview { ...TovuImageFields }
      phoneGamePage { ...TovuImageFields }
      squareImage { ...TovuImageFields }
      jackpot { ...TovuImageFields }
    }
  `,
  fragments: [egsGameListBaseFields, tovuImageFields],
}

/**
 * Carries the full game for each winner, so the same game is described again whenever it occurs
 * twice in the list. `publicId` and `isCurrentUser` belong to the player, not to the win.
 */
export const egsTopWinnerFields: Fragment = {
  name: 'EgsTopWinnerFields',
  on: 'EgsTopWinner',
  select: `
    egsGame { ...EgsGameFields }
    winAmount { ...TovuMoneyFields }
    player { name login nickname avatar { ...AvatarFields } publicId isCurrentUser }
  `,
  fragments: [egsGameFields, tovuMoneyFields, avatarFields],
}
