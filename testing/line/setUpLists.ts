/*
 * Turns wire events into model records through the real factory and draws components from them
 * under a small host page. `setUpLists` has to run first, since building the sports reads the
 * settings store. The helpers returned by `showOnPage` then find elements by test locator and tell
 * which components were drawn again.
 */
import { mount } from '@vue/test-utils'
import { onTestFinished } from 'vitest'
import { defineComponent, h, type VNodeChild } from 'vue'
import { reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { TEST_LOCATORS_PROPERTY } from '@/ui-kit/directives/testLocators'
import { addLineRoutes } from './linePaths'
import { wireEvent, wireList } from './lineResponses'
import { setUpLine } from './setUpLine'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'

/** An application in which rows, headlines and cards can be drawn. */
export async function setUpLists(sportLine?: Parameters<typeof setUpLine>[0]) {
  const { app } = await setUpLine(sportLine)
  useMockedTheme()
  return { router: await setUpRouter(app, addLineRoutes) }
}

export function buildSports(events: Parameters<typeof wireList>[0]) {
  const response = reuseEventsResponse(undefined, wireList(events))
  return new SportlineFactory(response, useSportlineSettingsStore().parseSportlineSettings).build()
}

/** A prematch football match with its parents, named as a card's properties. */
export function sampleListItem(id = 1, fields?: Partial<SportEvent>) {
  // One event goes in, so the first item is the one wanted; an empty list means that the factory
  // left the event out.
  const [item] = flatMapSportElementsList(buildSports([wireEvent(id)]))
  if (!item) throw new Error('The sample event was refused')
  const { sport, region, league, eventElement } = item
  // The fields are laid over a copy after the factory has run, so they must be model values, and
  // nothing that the factory derived from the wire event is worked out again.
  return { sport, region, league, sportEventElement: { sportEvent: { ...eventElement.sportEvent, ...fields } } }
}

/** Draws under a page that may provide things, with the test locators on. `redrawn` collects automation ids. */
export function showOnPage(render: () => VNodeChild, setUpPage?: () => unknown) {
  const redrawn: string[] = []
  // `setUpPage` runs during the page's own setup, where `provide` is allowed, and what it provides
  // reaches the components drawn by `render`. Reactive values read directly in `render` belong to
  // this page, so a change to them redraws the page itself.
  const Page = defineComponent(() => {
    setUpPage?.()
    return () => h('div', [render()])
  })
  const page = mount(Page, {
    global: {
      plugins: [(app) => Object.assign(app.config.globalProperties, { [TEST_LOCATORS_PROPERTY]: true })],
      mixins: [
        {
          // As a global mixin this runs for every component under the page. It fires on updates
          // and not on the first mount, so `redrawn` starts empty, and a component updated twice
          // is listed twice. Components whose root is not an HTML element with an automation id
          // are passed over.
          updated(this: { $el: Node }) {
            if (this.$el instanceof HTMLElement && this.$el.dataset.autoId) redrawn.push(this.$el.dataset.autoId)
          },
        },
      ],
    },
  })
  onTestFinished(() => page.unmount())

  // Gives an empty list when nothing matches, whereas `get` below throws.
  const all = (name: string) => page.findAll(`[data-test-el="${name}"]`)
  return {
    page,
    redrawn,
    all,
    get: (name: string) => page.get(`[data-test-el="${name}"]`),
    texts: (name: string) => all(name).map((element) => element.text()),
  }
}
