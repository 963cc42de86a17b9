import type { Place } from '@/api/types/auth/formOptions'

export interface AddressOption {
  id: string
  /** The street and number, or the city. */
  primaryText: string
  /** The region and the country; may be empty. */
  secondaryText: string
  /** Both in one line. */
  fullText: string
}

export function mapAddressPredictionToAddressOption({ placeId, mainText, secondaryText }: Place): AddressOption {
  return {
    id: placeId,
    primaryText: mainText,
    secondaryText: secondaryText ?? '',
    fullText: secondaryText ? `${mainText}, ${secondaryText}` : mainText,
  }
}
