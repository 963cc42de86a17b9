import type { RegistrationForm } from '@/api/types/auth/registration'
import type { Sparse } from '@/api/types/common'
import type { FormParam } from '@/api/types/forms'

export type ProfileForm = Pick<RegistrationForm, 'uiFormSchema' | 'formValidationSchema' | 'schemaId' | 'formStep'>

export interface UpdateProfileFieldsInput {
  schemaId?: string | null
  formParams: FormParam[]
}

export type UpdateProfileFieldsResult = Sparse<{ result: string; registrationForm: RegistrationForm }>

export interface EmailChangeInput {
  email: string
  /** The token of a passed PIN check. */
  profileSessionToken?: string
}

/** A sign-in through an outside provider. */
export interface ProviderLink {
  providerLinkId: number
  /** An `OAuthProvider`. */
  provider: string
  providerName?: string | null
  status?: string | null
  /** Who the customer is at the provider, as shown to people. */
  humanProviderId?: string | null
}

export interface RemoveProviderLinkInput {
  providerLinkId: number
  profileSessionToken: string
  passwordChallengeId: string
}
