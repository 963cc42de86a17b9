// The floor of the cold start: the least that a Vue page can do to print the same odds.
import { createApp, h } from 'vue'
import type { PlannedRequest } from './plan'

interface Event {
  name: string
  markets?: { runners: { name: string; price: number }[] }[]
}

const send = async ({ url, ...init }: PlannedRequest) => (await fetch(url, init)).text()

function row({ name, markets }: Event) {
  const runners = markets?.[0]?.runners ?? []
  return h('li', [
    name,
    ...runners.map((each) => h('button', { 'data-sportline-runner': '' }, `${each.name} ${each.price}`)),
  ])
}

const [startUp, odds] = window.plan.requests
JSON.parse(await send(startUp))
const events: Event[] = JSON.parse(await send(odds)).events.events

createApp({ render: () => h('ul', events.slice(0, window.plan.eventCount).map(row)) }).mount('#app')
