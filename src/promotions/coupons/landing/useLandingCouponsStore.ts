import { defineStore } from 'pinia'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getTempCoupons } from '@/api/operations/bonuses/offers'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { isCouponNumber } from '@/promotions/coupons/couponAnswers'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'

/** The coupons that a link from outside has named. They stay once the link's id has left the address. */
export const useLandingCouponsStore = defineStore('landing-coupons-store', () => {
  const coupons = useCustomerLoad(
    async (encryptedCustomerId: string) => {
      const answer = await getTempCoupons(useGraphqlClient(), { options: { encryptedCustomerId } })
      return readNullableList(answer?.coupons, isCouponNumber)
    },
    { initial: [] },
  )
  return {
    coupons: coupons.data,
    status: coupons.status,
    error: coupons.error,
    fetchTempCoupons: coupons.load,
    retry: coupons.retry,
  }
})
