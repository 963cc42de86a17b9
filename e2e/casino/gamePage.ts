import type { Game } from '@backend/casino/catalogue/game'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { openApp } from '../support/openApp'
import { expect } from '../support/test'
import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'

/** The game page as a customer works it. `game` is the provider's page inside the frame. */
export function gamePage(page: Page, backend: Backend) {
  const game = page.frameLocator('iframe[name="egsGame"]')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const gameButton = (name: string | RegExp) => game.getByRole('button', { name })
  const spinButton = gameButton(/spin|deal/i)

  /** `wins` is a multiple of the stake. */
  async function spin(wins: number) {
    backend.setNextWins(wins)
    await spinButton.click()
    await expect(game.locator('#message')).toHaveText(wins ? /^You won/ : 'No win this time')
  }

  async function play(label = 'Play') {
    await button(label).click()
    await expect(spinButton).toBeVisible()
  }

  /** Runs a script as the provider's page. */
  const runInGame = (script: string) => game.locator('body').evaluate((_, code) => void setTimeout(code), script)

  return {
    game,
    button,
    gameButton,
    spinButton,
    spin,
    play,
    runInGame,
    frame: page.locator('iframe[name="egsGame"]'),
    toggle: button('Quick access'),
    open: (chosen: Game = GAMES.slot) => openApp(page, gamePathOf(chosen)),
    starts: () => backend.inputsOf('startEgsGame'),
  }
}
