/*
 * Decides from two facts whether a contact can be edited and whether changing it needs
 * verification: whether the profile form already holds a value, and whether the site lists the
 * contact's verification place. Both are read from the stores on each call, so the answers follow
 * a newly loaded form or configuration.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import { ProfileVerificationPlace } from '@/api/enums/verification'
import { hasFieldDefaultValue } from '@/profile/personal-data/fieldDecorations'
import type { Contact } from '@/profile/personal-data/usePersonalDataStageStore'
import { useSimpleRegistrantProfileStore } from '@/profile/personal-data/useSimpleRegistrantProfileStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export const CONTACT_FIELDS: Record<Contact, string> = {
  email: CustomerFieldType.EMAIL,
  phone: CustomerFieldType.PHONE_INPUT,
}

const PLACES: Record<Contact, ProfileVerificationPlace> = {
  email: ProfileVerificationPlace.PROFILE_EMAIL_CHANGE,
  phone: ProfileVerificationPlace.PROFILE_PHONE_CHANGE,
}

/**
 * Gives undefined for a field that is no contact, such as the city.
 */
export function findContact(fieldId: string): Contact | undefined {
  return (['email', 'phone'] as const).find((contact) => CONTACT_FIELDS[contact] === fieldId)
}

/** A missing contact may always be added; one that is on file changes only where the site can verify that. */
export function useContactRules() {
  const siteConfig = useSiteConfigStore()
  const store = useSimpleRegistrantProfileStore()

  const getField = (contact: Contact) => store.profileSchema?.uiSchema.fields?.[CONTACT_FIELDS[contact]]
  // Without a list of places, no place counts as set.
  const isPlaceSet = (contact: Contact) => siteConfig.profileVerificationPlaces?.includes(PLACES[contact]) ?? false

  /** Nothing when the form has no such field. */
  function hasValue(contact: Contact): boolean | undefined {
    const field = getField(contact)
    return field && hasFieldDefaultValue(field)
  }

  return {
    getField,
    // Compared with `false` on purpose: an absent field gives undefined, which is not the same as
    // an empty one. With no place set, an empty phone can be edited, but a filled or absent one
    // cannot.
    isEditable: (contact: Contact) => hasValue(contact) === false || isPlaceSet(contact),
    // An empty phone needs no verification even where the place is set, while a filled one does.
    needsVerification: (contact: Contact) => hasValue(contact) === true && isPlaceSet(contact),
  }
}
