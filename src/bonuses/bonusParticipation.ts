import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doPromotionParticipation } from '@/api/operations/promotions/details'
import type { ParticipationInput } from '@/api/types/bonuses/bonuses'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useIdentificationNeededModal } from '@/stores/dialogs/useIdentificationNeededModal'

/** Takes part in a bonus campaign. Never rejects: the next read of the bonuses tells how it went. */
export async function bonusParticipation(options: ParticipationInput): Promise<void> {
  try {
    await doPromotionParticipation(useGraphqlClient(), { options })
  } catch (error) {
    const { code } = toAbstractError(error)
    // No read of the bonuses would tell why nothing has changed.
    if (code.equals('BETS_SELF_EXCLUSION_ERROR')) return useErrorHandler().handleError(error)
    if (!code.equals('IDENTIFICATION_NEEDED')) return reportQuietly(error)
    void useIdentificationNeededModal().showIdentificationNeededModal()
  }
}
