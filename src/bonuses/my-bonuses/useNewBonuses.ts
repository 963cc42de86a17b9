import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useProfileBonusesStore } from './useProfileBonusesStore'

const describe = ({ bonusId, bonusState }: CustomerBonus) => `${bonusId} ${bonusState}`

/**
 * For a press whose answer does not name the bonus that it brings, or may get lost. Asks at once which bonuses there are,
 * and gives a function that asks for those that have come or started since.
 */
export function useNewBonuses(): () => Promise<CustomerBonus[]> {
  const store = useProfileBonusesStore()

  async function load() {
    await store.fetchBonuses()
    return [...store.sportBonuses, ...store.egsBonuses]
  }

  const earlier = load().then((bonuses) => new Set(bonuses.map(describe)))
  earlier.catch(reportQuietly)

  return async () => {
    const known = await earlier
    return (await load()).filter((bonus) => !known.has(describe(bonus)))
  }
}
