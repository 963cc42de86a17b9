/** Stands for a missing price or name. */
export const DASHES = '--'

/** Finds the runner buttons in a page. */
export const RUNNER_ELEMENT_SELECTOR = '[data-sportline-runner]'

export const runnerDataTestElement = {
  runner: 'sportline-runner',
  name: 'sportline-runner-name',
  handicap: 'sportline-runner-handicap',
  price: 'sportline-runner-price',
  mask: 'sportline-runner-mask',
  lockIcon: 'sportline-runner-lock-icon',
} as const
