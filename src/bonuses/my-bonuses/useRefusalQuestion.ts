import type { RefuseBonusResult } from '@/api/types/bonuses/bonuses'
import { useI18n } from '@/stores/i18n/useI18n'
import { askFirst } from '@/stores/press/askFirst'
import { usePress } from '@/stores/press/usePress'
import { useRefuseBonusTranslations } from './useRefuseBonusTranslations'

export interface RefusalTexts {
  title: string
  confirmMessage: string
}

interface RefusalQuestion {
  /** Asks the server what the refusal would cost. */
  preview(): Promise<RefuseBonusResult>
  /** Until the first yes, nothing is asked or said once the customer has gone on. */
  isStillHere(): boolean
  ask(texts: RefusalTexts): Promise<boolean>
  /** The cost could not be learnt, so nothing is refused. */
  onFailure(error: Error): unknown
}

const LOSSES = ['writeOffAmount', 'freebetAmount', 'freespinCount'] as const

function isDearer(now: RefuseBonusResult, agreed: RefuseBonusResult): boolean {
  const takesMore = LOSSES.some((loss) => (now[loss] ?? 0) > (agreed[loss] ?? 0))
  return takesMore || (now.returnDepositAmount ?? 0) < (agreed.returnDepositAmount ?? 0)
}

/**
 * Tells whether the customer agrees to what a refusal costs. The refusal itself names no amount, and the bonus may grow on
 * another device while the question is open, so the cost is looked up again after each yes.
 */
export function useRefusalQuestion() {
  const { $t } = useI18n()
  const { getRefuseTranslations } = useRefuseBonusTranslations()

  async function settleCost({ preview, isStillHere, ask }: RefusalQuestion): Promise<boolean> {
    let agreed: RefuseBonusResult | undefined
    const isAwaited = () => !!agreed || isStillHere()

    for (;;) {
      const cost = await askFirst(preview).catch((error) => {
        if (isAwaited()) throw error
      })
      if (!cost || !isAwaited()) return false
      if (agreed && !isDearer(cost, agreed)) return true

      const { title, confirmMessage } = getRefuseTranslations(cost)
      const news = agreed ? `${$t('TOVU_BONUSES_REFUSE_COST_CHANGED')} ` : ''
      if (!(await ask({ title, confirmMessage: news + confirmMessage }))) return false
      agreed = cost
    }
  }

  const onFailure = (error: Error, question: RefusalQuestion) => question.onFailure(error)
  // A logout ends it, also when the page has gone.
  const { press } = usePress(settleCost, { onRefused: onFailure, onUnknown: onFailure })

  async function agreeToRefusal(question: RefusalQuestion): Promise<boolean> {
    const outcome = await press(question)
    return outcome?.status === 'done' && outcome.result
  }

  return { agreeToRefusal }
}
