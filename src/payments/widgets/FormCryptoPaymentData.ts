/*
 * Makes a form widget of the crypto payment block, which shows what its field's options hold and
 * sends no events.
 */
import { computed } from 'vue'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { isArray, isNumber, isRecord } from '@/kernel/guards/guards'
import CryptoPaymentData from '@/payments/crypto/CryptoPaymentData.vue'

export default createFormFieldWidget(CryptoPaymentData, {
  name: 'FormCryptoPaymentData',
  useComponentProps: (props) => ({
    componentProps: computed(() => {
      // Without options the list is empty. Entries that are not records and an `expires` that is
      // not a number are left out.
      const { fields, qrCodeSrc, expires } = props.options ?? {}
      return {
        name: props.name,
        fields: isArray(fields) ? fields.filter(isRecord) : [],
        qrCodeSrc,
        expires: isNumber(expires) ? expires : undefined,
      }
    }),
  }),
  hasEvents: false,
})
