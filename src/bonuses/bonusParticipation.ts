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
    if (!toAbstractError(error).code.equals('IDENTIFICATION_NEEDED')) return reportQuietly(error)
    void useIdentificationNeededModal().showIdentificationNeededModal()
  }
}
