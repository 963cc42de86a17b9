import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useBenefitProgramStore } from './loyalty/useBenefitProgramStore'
import { useBonusStore } from './wallets/useBonusStore'

/** What the bonuses need at start and after each login. */
export default async function loadAccountBonuses(): Promise<void> {
  // The customer may have left while this file was loading.
  if (!useIsLoggedIn().isLoggedIn.value) return
  const bonuses = useBonusStore()
  useBenefitProgramStore()
  await Promise.all([bonuses.getBonusWalletTransferAmount(), bonuses.fetchBonusWagers(), bonuses.fetchFomoBonus()])
}
