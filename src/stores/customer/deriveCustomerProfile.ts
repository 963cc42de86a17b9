/*
 * Turns the customer's record into computed identity, contact and account values for display and
 * for sending back. Simple fields get their defaults from the shared makers; phone, personal link
 * and analytics values are reshaped here. The phone starts as one text and branches into a prefix
 * and suffix pair, a masked pair and two display texts.
 */
import { computed } from 'vue'
import { AffiliatePartnerStatus } from '@/api/enums/referral'
import { emailPattern } from '@/kernel/text/emailPattern'
import type { CustomerDataLayer } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { customerFields, type CustomerRecord } from './customerFields'
import { formatPhone, maskPhone, parseCustomerPhone } from './customerPhone'

/** Who the customer is, how to reach them and where their account stands. */
export function deriveCustomerProfile(record: CustomerRecord) {
  const { flag, text, count } = customerFields(record)
  const email = text('email')
  const phoneText = text('phone')
  // The other phone values start from the same text. "+7912" gives prefix "7" and suffix "912",
  // while "N/A" has no leading 7 and stays whole as the suffix, which is how formatPhone can still
  // recognise it and return an empty text.
  const phone = computed(() => parseCustomerPhone(phoneText.value))

  // Where `||` is used, as for lastDepositedSystemId, 0 and an empty text read as null too. The
  // postpone values have no default, so they stay undefined without a record.
  return {
    login: text('customerLogin'),
    fullName: text('fullName'),
    firstName: text('firstName'),
    nickname: text('nickname'),
    userLanguageTag: text('userLanguageTag'),

    email,
    emailSubscription: count('emailSubscription'),
    haveValidEmailValue: computed(() => new RegExp(emailPattern).test(email.value)),
    phone,
    phoneDecoded: computed(() => parseCustomerPhone(maskPhone(phoneText.value))),
    /** Without the prefix 7. */
    phoneDecodedString: computed(() => formatPhone(phone.value.suffix)),
    phoneDecodedStringFull: computed(() => formatPhone(phoneText.value)),

    country: text('country'),
    countryName: text('countryName'),
    city: text('city'),
    address: text('address'),
    isCountryConfirmed: flag('isCountryConfirmed'),
    isExAllowedCountry: flag('exAllowedCountry'),
    isForbiddenCountry: flag('forbiddenCountry'),

    isRegistrationFinish: flag('isRegistrationFinish'),
    isSimpleRegistrant: flag('isSimpleRegistrant'),
    isNewlyRegistered: flag('newlyRegistered'),
    isHiddenBalance: flag('isHiddenBalance'),
    lastDepositedSystemId: computed(() => record.value?.lastDepositedSystemId || null),
    responsibleGamingLimits: computed(() => record.value?.responsibleGamingLimits ?? []),
    postponeActionType: computed(() => record.value?.postponeActionType),
    postponeActionTimeMs: computed(() => record.value?.postponeActionTimeMs),

    isVip: flag('isVip'),
    isPreVip: flag('isPrevip'),
    vipStatus: count('vipStatus'),
    affiliatePartnerStatus: computed(() => record.value?.affiliatePartnerStatus ?? AffiliatePartnerStatus.NO),
    personalLink: computed(() => {
      const name = record.value?.personalDomainData?.name ?? ''
      return !name || name.startsWith('http') ? name : `https://${name}`
    }),

    isAppsFlyerEnabled: flag('isAppsFlyerEnabled'),
    isAppsFlyerDepositQualified: flag('isAppsFlyerDepositQualified'),
    shortComments: computed(() => record.value?.shortComments ?? []),
    customerDataLayer: computed((): CustomerDataLayer => {
      // The empty object lets the destructuring work before a record is there; the four values are
      // then undefined.
      const { pS, rN, pA, tPMT } = record.value?.dataLayer ?? {}
      // Null and a missing value both become the text "undefined", whereas 0 is kept as "0".
      const toText = (value?: string | number | null) => String(value ?? undefined)
      return { ps: toText(pS), rn: toText(rN), pa: toText(pA), tpmt: toText(tPMT) }
    }),
  }
}
