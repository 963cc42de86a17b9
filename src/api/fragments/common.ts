/*
 * Collects the small selections that the other fragments build on: pictures, money, page cursors,
 * sport references and avatars. They are at the bottom of the import order and import no other
 * fragment module, which keeps the modules free of cycles. A field added here is asked for
 * wherever the fragment is spread.
 */
import type { Fragment } from '@/api/documents/buildDocument'

/** A picture in three densities, each also as WebP. */
export const tovuImageFields: Fragment = {
  name: 'TovuImageFields',
  on: 'TovuImage',
  select: 'src x1 x2 x3 x1webp x2webp x3webp',
}

export const tovuMoneyFields: Fragment = {
  name: 'TovuMoneyFields',
  on: 'TovuMoney',
  select: 'currency value',
}

/**
 * No flag for further items is selected, so a reader has only these numbers to tell whether a list
 * goes on.
 */
export const paginationCursorItemFields: Fragment = {
  name: 'PaginationCursorItemFields',
  on: 'PaginationCursorItem',
  select: 'limit offset total',
}

export const referenceDataFields: Fragment = {
  name: 'ReferenceDataFields',
  on: 'ReferenceData',
  select: 'id urlName',
}

/**
 * The four levels share one shape, so code can read the `id` and `urlName` of whichever level is
 * filled in.
 */
export const sportReferenceFields: Fragment = {
  name: 'SportReferenceFields',
  on: 'SportReference',
  select: `
    event { ...ReferenceDataFields }
    league { ...ReferenceDataFields }
    region { ...ReferenceDataFields }
    sport { ...ReferenceDataFields }
  `,
  fragments: [referenceDataFields],
}

export const avatarFields: Fragment = {
  name: 'AvatarFields',
  on: 'Avatar',
  select: 'image { ...TovuImageFields } background name isDefault',
  fragments: [tovuImageFields],
}
