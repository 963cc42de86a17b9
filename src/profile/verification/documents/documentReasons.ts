/*
 * Picks the verification reasons that a customer may choose for a document. The server's list is
 * narrowed by the site configuration, and ids are turned into text on the way.
 */
import { ProfileVerificationPlace } from '@/api/enums/verification'
import type { VerificationReason } from '@/api/types/customer/verification'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * The values are text, so an id has to pass through String first: a numeric 3 would match no case,
 * while "3" matches EMAIL_CHANGE.
 */
export enum DocumentReason {
  VERIFICATION = '1',
  PURSE_CHANGE = '2',
  EMAIL_CHANGE = '3',
  PHONE_NUMBER_CHANGE = '4',
  OTHER = '7',
  IDENTIFICATION = '9',
  INN_SET = '10',
  PROFILE_SOCIAL_LINK_CHANGE = '11',
  PROFILE_PHONE_CHANGE = '12',
  PROFILE_EMAIL_CHANGE = '13',
}

export interface OfferedReason {
  id: string
  localizedName: string
}

/** A contact that the personal data page changes by itself is no reason that the customer could choose. */
export function isDocumentReasonVisible(
  id: string,
  isProfileV2Enabled = false,
  places: readonly ProfileVerificationPlace[] = [],
): boolean {
  switch (id) {
    case DocumentReason.PROFILE_PHONE_CHANGE:
    case DocumentReason.PROFILE_EMAIL_CHANGE:
      return false
    case DocumentReason.EMAIL_CHANGE:
      // Both conditions are needed to hide it: with the new profile on but PROFILE_EMAIL_CHANGE
      // not among the places, the reason stays on offer.
      return !(isProfileV2Enabled && places.includes(ProfileVerificationPlace.PROFILE_EMAIL_CHANGE))
    case DocumentReason.PHONE_NUMBER_CHANGE:
      return !(isProfileV2Enabled && places.includes(ProfileVerificationPlace.PROFILE_PHONE_CHANGE))
    default:
      return true
  }
}

export function getOfferedReasons(reasons: readonly VerificationReason[]): OfferedReason[] {
  const { profileV2Enabled, profileVerificationPlaces } = useSiteConfigStore()
  // An entry without an id or a name is dropped, since the select could not send or label it. The
  // server's order is kept.
  return reasons.flatMap(({ id, localizedName }) =>
    id && localizedName && isDocumentReasonVisible(String(id), profileV2Enabled, profileVerificationPlaces)
      ? { id: String(id), localizedName }
      : [],
  )
}
