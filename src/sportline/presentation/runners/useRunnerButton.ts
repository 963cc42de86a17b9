import './runner.css'
import { toRef } from 'vue'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { isTestLocatorsEnabled } from '@/ui-kit/directives/testLocators'
import { runnerDataTestElement } from './runnerMarks'
import { runnerComponentPropsToRefs, type RunnerProps } from './runnerProps'
import { useRunner } from './useRunner'
import { useRunnerPriceDirection } from './useRunnerPriceDirection'

interface RunnerVariant {
  autoId: string
  /** How long a price move stays marked, in ms. */
  timeout?: number
  /** It draws the tutorial's sample selections as selected. */
  showsPermanentSelection?: boolean
  ignoresPermanentMarks?: boolean
}

const NO_TEST_IDS: Partial<typeof runnerDataTestElement> = {}

/**
 * The button that all runner components draw. They share this function instead of a wrapper, and get their test hooks
 * as attributes instead of directives, so that a runner is one component with nothing to run per element.
 */
export function useRunnerButton(props: RunnerProps, variant: RunnerVariant) {
  const state = useRunner(runnerComponentPropsToRefs(props))
  const { isBetUp, isBetDown } = useRunnerPriceDirection({ price: state.price, timeout: variant.timeout })
  const { $t } = useI18n()
  const hasTestHooks = isTestLocatorsEnabled()

  // The visible label may be a bare handicap, or missing.
  function getAccessibleName(): string | undefined {
    const { runner } = props
    return runner ? `${runner.name}, ${state.isLocked.value ? $t('JSP_SPORT_EVENT_PAUSE') : runner.value}` : undefined
  }

  function getTestHooks() {
    return {
      'data-auto-id': variant.autoId,
      'data-test-el': runnerDataTestElement.runner,
      'data-test-attr-locked': state.isLocked.value,
      'data-test-attr-selected': state.isSelected.value,
      'data-test-attr-live': props.sportlineType === SportlineType.Live,
      'data-test-attr-prematch': props.sportlineType === SportlineType.Prematch,
    }
  }

  const hasLock = toRef(() => state.isLocked.value && !state.isEmpty.value)
  const buttonAttrs = toRef(() => {
    const isSelected = state.isSelected.value
    const looksSelected = isSelected || (!!variant.showsPermanentSelection && state.isPermanentSelected.value)
    const { isPermanentBetUp, isPermanentBetDown }: RunnerProps = variant.ignoresPermanentMarks ? {} : props
    return {
      class: {
        runner: true,
        'runner--selected': looksSelected,
        'runner--locked': hasLock.value,
        'runner--empty': state.isEmpty.value,
        'runner--up': isBetUp.value || isPermanentBetUp,
        'runner--down': isBetDown.value || isPermanentBetDown,
      },
      disabled: state.isLocked.value && !isSelected,
      'aria-label': getAccessibleName(),
      'aria-pressed': looksSelected,
      'data-sportline-runner': '',
      ...(hasTestHooks && getTestHooks()),
    }
  })

  return { ...state, hasLock, buttonAttrs, testIds: hasTestHooks ? runnerDataTestElement : NO_TEST_IDS }
}
