import { BonusCampaignType, BonusCategory, RefuseBonusType } from '@/api/enums/bonuses'
import type {
  BaseBonus,
  Bonus,
  BonusCodeInput,
  BonusCodeResult,
  BonusMatrixResult,
  BonusTransferResult,
  BonusWagersResult,
  CustomerBonus,
  CustomerBonusesInput,
  CustomerBonusesResult,
  DepositBonusesResult,
  DepositBonusOffer,
  EncashBonusDataResult,
  FomoBonusResult,
  RefuseBonusInput,
  RefuseBonusResult,
  WithdrawSportBonusInput,
  WithdrawSportBonusResult,
} from '@/api/types/bonuses'
import type { Acknowledgement } from '@/api/types/common'
import {
  type Customer,
  currentCustomer,
  customerNamed,
  defineCustomerState,
  requireCustomer,
} from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { World } from '@backend/core/world'

interface HeldBonuses {
  wallets: (BaseBonus | Bonus)[]
  bonuses: CustomerBonus[]
  depositOffers: DepositBonusOffer[]
  fomoBonus: FomoBonusResult['bonus']
}

const useBonuses = defineCustomerState((): HeldBonuses => ({
  wallets: [],
  bonuses: [],
  depositOffers: [],
  fomoBonus: null,
}))

function closeCampaign(customer: Customer, campaignId: BaseBonus['campaignId']) {
  const held = useBonuses(customer)
  held.wallets = held.wallets.filter((wallet) => wallet.campaignId !== campaignId)
  held.bonuses = held.bonuses.filter((bonus) => bonus.campaignId !== campaignId)
}

/** Moves a wallet whose wagering is complete to the main balance, and answers how much that was. */
function release(world: World, customer: Customer, isWanted: (wallet: BaseBonus) => boolean): number {
  const wallet = useBonuses(customer).wallets.find(isWanted)
  if (!wallet?.walletBalanceNumber || (wallet.progress ?? 0) < 1) return 0
  closeCampaign(customer, wallet.campaignId)
  changeBalance(world, customer, wallet.walletBalanceNumber)
  return wallet.walletBalanceNumber
}

/** Nobody has a bonus until a test hands one out. */
export const bonuses = defineSubject({
  name: 'bonuses',

  operations: {
    getBonusWagers: (_: unknown, call): BonusWagersResult => ({
      bonuses: useBonuses(requireCustomer(call)).wallets.map((wallet) => ({
        ...wallet,
        __typename: 'bonusId' in wallet ? 'Bonus' : 'SportBonus',
      })),
    }),

    getAvailableBonusesForTransfer(_: unknown, call): BonusTransferResult {
      const { wallets } = useBonuses(requireCustomer(call))
      const total = (list: BaseBonus[]) => list.reduce((sum, wallet) => sum + (wallet.walletBalanceNumber ?? 0), 0)
      return {
        frozen: [],
        totalBonusAmount: total(wallets),
        totalTransferAmount: total(wallets.filter(({ progress }) => (progress ?? 0) >= 1)),
        currencyCode: wallets[0]?.currency ?? null,
      }
    },

    getFomoBonus(_: unknown, call): FomoBonusResult {
      const customer = currentCustomer(call)
      const bonus = customer ? useBonuses(customer).fomoBonus : null
      return { hasBonus: bonus !== null, bonus }
    },

    getBonuses: (_: unknown, call): DepositBonusesResult => ({
      bonuses: useBonuses(requireCustomer(call)).depositOffers,
      isBonusChooserShownBeforeDeposits: false,
    }),

    getCustomerBonuses({ campaignType }: CustomerBonusesInput, call): CustomerBonusesResult {
      const held = useBonuses(requireCustomer(call)).bonuses
      const listOf = (type: BonusCampaignType) =>
        held.filter((bonus) => bonus.campaignType === type && (campaignType ?? type) === type)
      return { sport: listOf(BonusCampaignType.SPORT), egs: listOf(BonusCampaignType.EGS), hideOnBoardingPage: true }
    },

    withdrawBonusCBC(_: unknown, call): Acknowledgement {
      const amount = release(call, requireCustomer(call), ({ category }) => category === BonusCategory.CBC)
      if (!amount) throw new OperationError('WAGER_RESULT_TRANSFER_ERROR', 'This bonus has not been wagered yet.')
      return { result: 'OK' }
    },

    doWithdrawSportBonus: ({ campaignId }: WithdrawSportBonusInput, call): WithdrawSportBonusResult => ({
      withdrawnAmount: release(call, requireCustomer(call), (wallet) => wallet.campaignId === campaignId),
      unwithdrawnAmount: 0,
    }),

    doRefuseBonus({ bonusId, preview }: RefuseBonusInput, call): RefuseBonusResult {
      const customer = requireCustomer(call)
      const bonus = useBonuses(customer).bonuses.find((held) => held.bonusId === bonusId)
      if (!bonus) throw new OperationError('BONUS_NOT_FOUND', 'There is no such bonus.')
      if (!preview) closeCampaign(customer, bonus.campaignId)
      const { bonusAmount: writeOffAmount, currency } = bonus
      return { result: 'OK', refuseType: RefuseBonusType.ONLY_WRITEOFF, writeOffAmount, currency }
    },

    getBonusMatrix: (): BonusMatrixResult => ({ data: [] }),

    doActivateBonusCode({ bonusCode }: BonusCodeInput, call): BonusCodeResult {
      const offer = useBonuses(requireCustomer(call)).depositOffers.find((held) => held.bonusCode === bonusCode)
      if (!offer) throw new OperationError('BONUS_CODE_NOT_FOUND', 'There is no such bonus code.')
      const { campaignName: name, actionUrl, categoryId } = offer
      return { result: 'OK', campaign: { name, actionUrl, categoryId } }
    },

    getEncashBonusData: (): EncashBonusDataResult => ({ min: 100, max: 0, oneCoin: 0.01, result: 'OK' }),

    doEncashBonus(): Acknowledgement {
      throw new OperationError('NOT_ENOUGH_POINTS', 'You do not have enough points.')
    },
  },

  controls: {
    /** Sends no event: the client learns of them with its next load. */
    setBonuses(world: World, held: Partial<HeldBonuses>, username?: string) {
      Object.assign(useBonuses(customerNamed(world, username)), held)
    },
  },

  siteConfig: {
    bonuses: { sportBonusWalletEnabled: true },
    webSockets: { isCbcBonusWithdrawalAmountEnabled: true, isOnDepositEnabled: true },
  },
})
