/*
 * Works out which messages go with the start of a game for real money: the rake on wins, free
 * spins that are left, the highest stake a bonus pays for, and the offer to make when money runs
 * low. Free spins come first and cut the rest short. Nothing here changes a balance or a bonus;
 * the functions only read the customer's state.
 */
import { STAKES } from './reels'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import { countsMainStakes, type HeldBonus, isEmptied } from '@backend/bonuses/heldBonuses'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { ModalType } from '@/api/enums/casino'
import { waitingWithdrawalsOf } from '@backend/history/transactions'
import type { Game } from '@backend/casino/catalogue/game'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { CustomerConfig } from '@/api/enums/customer'
import { bonusStakeLimitOf, findCasinoWager, findFreeSpins } from '@backend/bonuses/spins'

const LEAST_STAKE = Math.min(...STAKES)
const WIN_RAKE_PERCENT = 5

/** The games whose rake the customer has asked not to hear of again. */
export const useAcknowledgedRakes = defineCustomerState(() => new Set<string>())

/**
 * While a held bonus does not count main stakes, the main balance is ignored and the offer shows
 * once that bonus is emptied. Otherwise the main balance decides: 0.05 is below the least stake of
 * 0.1 and shows the offer, 0.1 does not. A held bonus then takes precedence over waiting
 * withdrawals in choosing the modal.
 */
function lowBalanceOffer(customer: Customer, wager?: HeldBonus): EgsStartGameData['lowBalanceModal'] {
  if (wager && !countsMainStakes(wager)) {
    const show = isEmptied(wager)
    const resultWagerAfterTimestamp = show ? wager.expiredAt : null
    const modalType = ModalType.CLOSE_BONUS
    return { show, modalType, walletType: 'CASINO', minBalance: LEAST_STAKE, resultWagerAfterTimestamp }
  }
  const withoutBonus = waitingWithdrawalsOf(customer).length > 0 ? ModalType.CANCEL_WITHDRAWAL : ModalType.DEPOSIT
  return {
    show: customer.wallet.balance < LEAST_STAKE,
    modalType: wager ? ModalType.DEPOSIT_OR_BONUS : withoutBonus,
    walletType: 'MAIN',
    minBalance: LEAST_STAKE,
  }
}

/** What a start for real money tells the customer, from the state of their bonuses and balance. */
export function noticesFor(customer: Customer, game: Game): EgsStartGameData {
  const { currency } = customer.wallet
  const hasRake = game.id === GAMES.winRake.id && !useAcknowledgedRakes(customer).has(game.id)
  const notices = {
    winRake: hasRake ? WIN_RAKE_PERCENT : null,
    hideLimitModalOnGamePage: !!customer.config[CustomerConfig.HIDE_LIMIT_MODAL_ON_GAME_PAGE],
  }

  const freeSpins = findFreeSpins(customer, game.id)
  // Free spins that are used up count as none. While some are left, the bonus limit and the low
  // balance offer are left out, since such a spin debits nothing.
  if (freeSpins?.left) {
    const { amount, count, left } = freeSpins
    return { ...notices, freeSpinInfo: { amount, currency, count, left } }
  }

  const wager = findCasinoWager(customer)
  const bonusLimit = bonusStakeLimitOf(customer)
  // A limit under the least stake could pay for no spin at all, so it is reported as null and
  // without a popup.
  const paysFromBonus = bonusLimit >= LEAST_STAKE
  return {
    ...notices,
    bonusId: wager?.bonusId,
    maxBetLimit: paysFromBonus ? { amount: bonusLimit, currency } : null,
    showBonusMaxBetLimitPopup: paysFromBonus,
    lowBalanceModal: lowBalanceOffer(customer, wager),
  }
}
