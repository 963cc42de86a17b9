/*
 * Checks that the customer still sees the true result when the server carries a request out but
 * its answer is lost twice. The table pairs each operation with a `press` that performs it through
 * the app's own stores or composables, and with the value that has to come out. One test body runs
 * them all: it sets up a new backend, plants the fault, presses, and compares. Preparing calls
 * inside a `press` run with the fault already in place, but it hits only the named operation.
 */
import { expect, test } from 'vitest'
import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import { Rating } from '@/api/enums/promotions'
import { ProgramRewardType } from '@/api/enums/referral'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useBonusCodeInputRouteComponent } from '@/bonuses/code/useBonusCodeInputRouteComponent'
import { useLoyaltyShopStore } from '@/bonuses/loyalty/shop/useLoyaltyShopStore'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useEgsFavoriteGamesStore } from '@/casino/lobby/catalog/useEgsFavoriteGamesStore'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { useAffiliateStore } from '@/gamification/affiliates/useAffiliateStore'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { BONUS_CODE } from '@backend/bonuses/campaigns'
import { SHOP_OFFERS } from '@backend/bonuses/loyalty/shop'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { SEEDED } from '@backend/history/seedHistory'
import { PROMOS } from '@backend/promotions/catalogue'
import type { Backend } from '@backend/startBackend'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { settled } from '@testing/settled'

interface Press {
  /**
   * Names the request that loses its answers, the inputs looked up afterwards, and the test in its
   * title.
   */
  operation: string
  /** Presses, and gives what the customer is shown then. */
  press(backend: Backend): Promise<unknown>
  /**
   * Compared with `toEqual`, so it may hold matchers where the exact value is not known
   * beforehand.
   */
  shows: unknown
}

/**
 * The claim needs both ids, and the reward's id finds its status again in the answer.
 */
const REWARD = { id: 61, achievementId: 6 }

/**
 * The table is built when the module loads, before any setup has run, so stores are fetched inside
 * `press` and not out here.
 */
const PRESSES: Press[] = [
  {
    operation: 'doWithdrawalCancel',
    // Gives the server's balance after the cancellation, so money that did not come back, or came
    // back twice, would miss the expected sum.
    press: (backend) =>
      useCustomerHistoryStore()
        .doWithdrawalCancel({
          paymentId: SEEDED.withdrawal,
          cancelSource: WithdrawalCancelSource.TRANSACTION_LIST_ITEM,
        })
        .then(() => backend.balanceOf()),
    shows: 1150,
  },
  {
    operation: 'doRegisterCustomerOrder',
    async press() {
      const shop = useLoyaltyShopStore()
      // The offers have to be loaded first, because an order with a lost answer is recognised by
      // its price.
      await shop.fetchCustomerOffers()
      return shop.doCustomerOrder({ orderId: SHOP_OFFERS.lootbox.id })
    },
    shows: { orderId: expect.any(Number), order: { lootboxDetails: { type: SHOP_OFFERS.lootbox.lootboxType } } },
  },
  {
    operation: 'withdrawBonusCBC',
    press(backend) {
      backend.grantBonus('Wagered', { kind: 'casino-money', amount: 25 })
      // The withdrawal call names no bonus, so the state on the server has to make this one ready
      // for transfer.
      backend.patchBonus('Wagered', { step: BonusStep.TRANSFER })
      return useBonusStore().doWithdrawBonusCBC()
    },
    shows: 25,
  },
  {
    operation: 'doRefuseBonus',
    press(backend) {
      const bonusId = backend.grantBonus('Unwanted', { kind: 'casino-money', amount: 25 })
      const refusal = { bonusId, campaignType: BonusCampaignType.EGS, preview: false }
      // The word only stands for a promise that resolved; a rejected refusal fails the test before
      // it is reached.
      return useProfileBonusesStore()
        .refuseBonus(refusal)
        .then(() => 'gone')
    },
    shows: 'gone',
  },
  {
    operation: 'doActivateBonusCode',
    async press() {
      const page = mountKeptAlive(useBonusCodeInputRouteComponent).result
      // Lets the work started by mounting finish before the form is sent.
      await settled()
      await page.formSubmit({ formData: { bonusCode: BONUS_CODE }, errors: null, customErrors: null, field: '' })
      return page.isSuccessState.value
    },
    shows: true,
  },
  {
    operation: 'doConfirmCashback',
    async press() {
      await useCashbackStore().confirmCashback()
      return useCashbackStore().isCashbackParticipatingConfirmed
    },
    shows: true,
  },
  {
    operation: 'doPromotionRate',
    async press() {
      const store = usePromotionsStore()
      // Both the id sent and the rating read back come from the loaded promotion; without it the
      // id would be the text "undefined".
      await store.loadPromotionDetails(PROMOS.sportBonus.actionUrl)
      await store.promotionRate({ id: String(store.promotion?.id), rating: Rating.POSITIVE })
      return store.promotion?.customerRating
    },
    shows: Rating.POSITIVE,
  },
  { operation: 'doConfirmations', press: () => useReferralProgramStore().confirmation(), shows: true },
  {
    operation: 'doRewarding',
    async press() {
      const store = useReferralProgramStore()
      await store.getRefDetails()
      await store.chooseReward({ type: ProgramRewardType.FREEBET, referralId: '900001' })
      // Read from the store's details and not from the call's result, so the list the customer
      // sees has to have caught up.
      return store.programDetails?.referrals?.find(({ customerId }) => customerId === '900001')?.status
    },
    shows: 'COMPLETED',
  },
  {
    operation: 'doCreateBonusCode',
    async press() {
      // Activation is a separate request that the fault does not touch; only the creation of the
      // code loses its answers.
      await useAffiliateStore().doActivation({ termsAccepted: true })
      return useAffiliateStore().createBonusCode('SUMMER')
    },
    shows: true,
  },
  {
    operation: 'addFavoriteGame',
    press: () =>
      useEgsFavoriteGamesStore()
        .addFavoriteGames([GAMES.slot.id])
        .then(() => 'kept'),
    shows: 'kept',
  },
  {
    operation: 'doAchievementReward',
    async press() {
      const claimed = await useAchievementsStore().doAchievementReward(REWARD.id, REWARD.achievementId)
      // A missing reward gives undefined, which the matcher does not accept, while either of the
      // two statuses will do.
      return claimed?.rewards?.find(({ id }) => id === REWARD.id)?.status
    },
    shows: expect.stringMatching(/REQUESTED|RECEIVED/),
  },
]

test.each(PRESSES)(
  '$operation: a lost answer is looked up before anything is said',
  async ({ operation, press, shows }) => {
    const { backend } = await setUpPromotions()
    // Planted after the setup, so that none of its requests can use the fault up.
    backend.addFault({ operation, drop: 'after', times: 2 })
    expect(await press(backend)).toEqual(shows)
    expect(useDialogsStore().queue).toEqual([])
    // Guards against a press that never sends the operation and so would pass without meeting the
    // fault.
    expect(backend.inputsOf(operation)).not.toEqual([])
  },
)
