import type { WidgetPage } from '@backend/widgets/widgetPage'

/** Stands in for the provider's widget: it lists the matches at the address that it is given, and reports taps. */
export const virtualSportWidget: WidgetPage = {
  body: `
    <style>
      section + section { padding-top: var(--Space3); margin-top: var(--Space3); border-top: 1px solid var(--Line) }
      h2 { margin: 2px 0 var(--Space2); font: var(--FontBody); white-space: pre-line }
      section div { display: flex; gap: 6px }
      section button { display: flex; flex: 1; align-items: center; justify-content: space-between; padding: 0 10px }
      button small { color: inherit }
      button.quiet[aria-pressed=true] { color: var(--OnBrand); background: var(--BrandDefault) }
    </style>
    <main></main>`,

  script: `
    const main = document.querySelector('main')
    const create = (tag, textContent) => Object.assign(document.createElement(tag), { textContent })
    let selectedKeys = []
    let shownSport

    function mark() {
      for (const button of main.querySelectorAll('button')) {
        button.ariaPressed = String(selectedKeys.includes(button.dataset.key))
      }
    }

    function drawBet({ shortName, ...bet }) {
      const button = create('button')
      button.className = 'quiet'
      button.append(create('small', shortName), bet.odds)
      button.dataset.key = bet.selectionKey
      button.ariaLabel = bet.outcomeName + ', ' + bet.odds
      button.onclick = ({ ctrlKey }) => {
        const isOn = button.ariaPressed === 'true'
        button.ariaPressed = String(!isOn)
        emit('widget-bets-changed', { added: isOn ? [] : [bet], removed: isOn ? [bet] : [], modifiers: { ctrlKey } })
      }
      return button
    }

    function drawMatch({ teams, kickoff, bets }) {
      const start = new Date(kickoff).toLocaleTimeString('en-GB', { timeStyle: 'short' })
      const prices = create('div')
      prices.append(...bets.map(drawBet))
      const section = create('section')
      section.append(create('small', 'Kick-off ' + start), create('h2', teams.join('\\n')), prices)
      return section
    }

    on('widget-sync-config', async ({ sport, url }) => {
      shownSport = sport
      const matches = await (await fetch(url + '?sport=' + encodeURIComponent(sport))).json()
      if (sport !== shownSport) return
      main.replaceChildren(...(matches.length ? matches.map(drawMatch) : ['The next round starts soon.']))
      mark()
      emit('widget-state-changed', { loaded: true, height: document.body.offsetHeight })
    })

    on('slip-selected-mappings-changed', ({ mappings }) => {
      selectedKeys = mappings.map(({ selectionKey }) => selectionKey)
      mark()
    })

    showTheme(query.get('theme') === 'light')
    emit('widget-sync-config')`,
}
