import type { BaseInputEvents, InputFilledEvents, InputIconEvents } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps, InputIconProps } from '@/forms/inputs/core/inputProps'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import type { MaskOptions } from '@/forms/inputs/mask/maskPattern'
import type { InternationalNumber } from './internationalNumber'

export interface PhoneInputProps extends BaseInputProps, InputHintProps, InputIconProps {
  /** The dialling code, without the plus. */
  prefix?: string
  /** Those that the number may have. One that is entered with another than `prefix` is reported whole. */
  diallingCodes?: readonly string[]
  /** Shows the dialling code as text inside the field, instead of on a button. */
  isStaticPrefix?: boolean
  /** A `CountryCode`; it chooses the flag and the standard mask. */
  countryCode?: string
  /** Lays the number into a pattern. */
  mask?: Partial<MaskOptions>
  /** Shown instead of the number while disabled. */
  disablePlaceholder?: string
  /** The address of a picture beside the field. */
  logo?: string
  /** The length at which a number without a mask is filled. */
  maxSymbols?: number
}

/** The value events carry the national number alone, under the name "<name>/suffix". */
export interface PhoneInputEvents extends BaseInputEvents, InputIconEvents, InputFilledEvents {
  'prefix-click': []
}

export interface ForeignNumberEvents {
  /** The number was entered with another dialling code. The field leaves it to its owner to take both over. */
  'foreign-number': [number: InternationalNumber]
}
