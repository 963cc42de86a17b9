/*
 * Damages a backend answer one field at a time and checks that the guard and the code behind it
 * agree. A broken answer may be refused by isSingleEventResponse; if it is accepted, the adapter,
 * the runner grid and the SEO data must cope with it. A field that the guard lets through too
 * freely thus shows up as a failure.
 */
import { listFields, withField, wrongValuesOf } from '@testing/brokenData'
import { EVENT_REQUEST, setUpEventPage } from '@testing/line/setUpEventPage'
import { expect, test } from 'vitest'
import { DetailsAdapter } from '@/sportline/data/factories/DetailsAdapter'
import { isSingleEventResponse } from '@/sportline/data/wire/eventResponse'
import { getSportEventSeoMetaInfo } from '@/sportline/pages/addresses/getSportEventSeoMetaInfo'
import { fillRunnerGrid } from '@/sportline/presentation/market-columns/useMarketRunners'
import { EVENTS } from '@backend/line/fixtures'

test.each([EVENTS.live, EVENTS.outright])(
  'whatever is wrong with a field of "$name", the event is refused or can be laid out and linked to',
  async ({ id }) => {
    const { backend } = await setUpEventPage()
    const response = await fetch(`${backend.origin}${EVENT_REQUEST}?eventId=${id}&flags=reg,urlv2,smgv2,orn2,cmg`)
    const answer: unknown = await response.json()
    // Counts the accepted answers, so that the test cannot pass merely because the guard refused
    // nearly everything.
    let accepted = 0

    for (const field of listFields(answer)) {
      for (const value of wrongValuesOf(field)) {
        const broken = withField(answer, field, value)
        if (!isSingleEventResponse(broken)) continue
        accepted += 1

        // Runs the checks inside one function: both a crash and a failed expectation throw, and
        // the message below then names the field and the value.
        const show = () => {
          const sportEvent = new DetailsAdapter(broken).sportEventDetails
          const prices = sportEvent.markets.flatMap(fillRunnerGrid).flatMap((row) => row.map((runner) => runner?.value))
          const { outrightName, championshipName, periods = [] } = sportEvent
          const texts = [outrightName, championshipName, ...prices].filter((text) => text != null)
          getSportEventSeoMetaInfo({ sportEvent })
          expect(texts.filter((text) => typeof text !== 'string')).toEqual([])
          expect(periods.filter(({ duration }) => typeof duration !== 'number')).toEqual([])
        }
        expect(show, `${field} = ${JSON.stringify(value)}`).not.toThrow()
      }
    }
    // A league with nothing but an id must be refused, which shows that the guard looks into
    // nested records.
    expect(isSingleEventResponse(withField(answer, 'league', { id: 101 }))).toBe(false)
    expect(accepted).toBeGreaterThan(100)
  },
)
