/*
 * Decides what a customer has to do before a provider link may be removed, and whether each action
 * is done. The functions are pure: they work on facts passed in and read no store, so a caller
 * must gather fresh facts for each question. The list holds one action for a contact and one for
 * the password, in that order.
 */
import { OAuthProvider } from '@/api/enums/auth'

export enum UnlinkActionKind {
  CreatePassword = 'CREATE_PASSWORD',
  ConfirmPassword = 'CONFIRM_PASSWORD',
  AddAndVerifyContact = 'ADD_AND_VERIFY_CONTACT',
  VerifyContact = 'VERIFY_CONTACT',
}

export enum ContactType {
  Phone = 'phone',
  Email = 'email',
}

/** Something that the customer must do before a link may go, so that they can still log in afterwards. */
export interface UnlinkAction {
  kind: UnlinkActionKind
  contactType?: ContactType
}

export interface CustomerFacts {
  hasPassword: boolean
  isEmailVerified: boolean
  isPhoneVerified: boolean
  hasEmail?: boolean
  hasPhone?: boolean
}

/**
 * Verified contacts come before those merely present, and within each pair the email comes first.
 * An unverified email with a verified phone thus gives the phone. A verified contact still yields
 * VERIFY_CONTACT, which then counts as done at once.
 */
export function pickContactAction(facts: CustomerFacts, fallback: ContactType): UnlinkAction {
  const verify = (contactType: ContactType) => ({ kind: UnlinkActionKind.VerifyContact, contactType })
  if (facts.isEmailVerified) return verify(ContactType.Email)
  if (facts.isPhoneVerified) return verify(ContactType.Phone)
  if (facts.hasEmail) return verify(ContactType.Email)
  if (facts.hasPhone) return verify(ContactType.Phone)
  return { kind: UnlinkActionKind.AddAndVerifyContact, contactType: fallback }
}

export function getRequiredActions({ provider, ...facts }: CustomerFacts & { provider: string }): UnlinkAction[] {
  return [
    pickContactAction(facts, provider === OAuthProvider.TELEGRAM ? ContactType.Phone : ContactType.Email),
    { kind: facts.hasPassword ? UnlinkActionKind.ConfirmPassword : UnlinkActionKind.CreatePassword },
  ]
}

/**
 * An existing password is not enough for CONFIRM_PASSWORD, which needs a challenge id. Both
 * contact kinds are done when the contact is verified, and a missing contactType is judged by the
 * email.
 */
export function isActionSatisfied(
  { kind, contactType }: UnlinkAction,
  facts: CustomerFacts & { passwordChallengeId: string | null },
): boolean {
  if (kind === UnlinkActionKind.CreatePassword) return facts.hasPassword
  if (kind === UnlinkActionKind.ConfirmPassword) return facts.passwordChallengeId !== null
  return contactType === ContactType.Phone ? facts.isPhoneVerified : facts.isEmailVerified
}
