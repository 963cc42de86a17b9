/*
 * Builds the sign-in, verification and deposit steps as display data from the store's state. Each
 * step compares its own status field with the value that completes it and, for the last two, the
 * value that means work is under way. The list is computed, so it follows new states from the
 * store, and it is undefined while the site config has the fast track off.
 */
import { computed } from 'vue'
import { DepositStatus, VerificationStatus, VipFastTrackStatus } from '@/api/enums/loyalty'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { FastTrackStatusType } from './FastTrackStatusType'
import { useVipFastTrackStore } from './useVipFastTrackStore'

export interface FastTrackStep {
  type: FastTrackStatusType
  title: string
  label: string
}

/**
 * For the deposit step, DEPOSIT_SUCCESS gives COMPLETE, DEPOSIT_PENDING gives IN_PROGRESS, and
 * NEEDS_DEPOSIT falls through to DEFAULT.
 */
function getStepState<Status>(status: Status, complete: Status, inProgress?: Status): FastTrackStatusType {
  if (status === complete) return FastTrackStatusType.COMPLETE
  // The first check on status matters for the sign-in step, which passes no inProgress: without
  // it, an unloaded status would equal the missing argument and show as in progress.
  return status && status === inProgress ? FastTrackStatusType.IN_PROGRESS : FastTrackStatusType.DEFAULT
}

/** The three steps, while the site offers the fast track. */
export function useVipFastTrackList() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const siteConfig = useSiteConfigStore()
  const store = useVipFastTrackStore()

  const amount = computed(() => {
    const { depositAmount, depositCurrency } = store.userData ?? {}
    // A missing or zero amount leaves the label's amount empty. A null currency is turned into
    // undefined for the formatter.
    return depositAmount ? formatMoney(depositAmount, { currency: depositCurrency || undefined }) : ''
  })

  const progressList = computed((): { list: FastTrackStep[] } | undefined => {
    if (!siteConfig.isVipFastTrackEnabled) return undefined
    const { status, verificationStatus, depositStatus } = store.userData ?? {}
    return {
      list: [
        {
          type: getStepState(status, VipFastTrackStatus.AVAILABLE),
          title: $t('TOVU_LANDING_VIP_FASTTRACK_SIGN_IN_TITLE'),
          label: $t('TOVU_LANDING_VIP_FASTTRACK_LOGIN_LABEL'),
        },
        {
          type: getStepState(verificationStatus, VerificationStatus.VERIFIED, VerificationStatus.VERIF_PENDING),
          title: $t('TOVU_LANDING_VIP_FASTTRACK_COMPLETE_VERIFICATION_TITLE'),
          label: $t('TOVU_LANDING_VIP_FASTTRACK_VERIFY_IDENTITY_LABEL'),
        },
        {
          type: getStepState(depositStatus, DepositStatus.DEPOSIT_SUCCESS, DepositStatus.DEPOSIT_PENDING),
          title: $t('TOVU_LANDING_VIP_FASTTRACK_MAKE_A_DEPOSIT_TITLE'),
          label: $t('TOVU_LANDING_VIP_FASTTRACK_FUND_ACCOUNT_LABEL', { amount: amount.value }),
        },
      ],
    }
  })

  return { progressList }
}
