/*
 * Checks the slip's analytics from two sides. The events group sets up an app, calls the logging
 * composable and reads what reached the data layer last. The payloads group calls the builder
 * functions directly and compares their results, so it needs no app.
 */
import { describe, expect, test } from 'vitest'
import { getDataLayer } from '@/analytics/service/dataLayer'
import { MarketStatus } from '@/api/enums/bets'
import { setUpApp } from '@testing/setUpApp'
import { idOf, slipEntry, slipRecord, stakeRecord } from '@testing/slip/slipRecords'
import { getBetDeleteLabel, getLogBetDeleteAllPayload, getLogBetDeletePayload } from './deletePayloads'
import { getLogBetSubmitItems, getLogEntriesFromHistoryItem } from './logItems'
import { getLogPriceValueString, setToPipedString } from './logTexts'
import { SlipCtaEventDescription, SlipSystemEventDescription } from './slipEventEnums'
import { useSlipEventLogging } from './useSlipEventLogging'

/**
 * A function, so that each expectation reads the layer anew. It shows the newest event alone, so
 * an expectation must come before the next log call.
 */
const lastEvent = () => getDataLayer().at(-1)

describe('events', () => {
  test('a status and a message are sent only when there is one', async () => {
    await setUpApp()
    const log = useSlipEventLogging()
    log.logSystemEvent(SlipSystemEventDescription.AUTO_CONFIRM_TOTALS, false)
    // The status false must arrive as the text 'false'. A truthiness check in the logger would
    // drop it and fail here.
    expect(lastEvent()).toMatchObject({
      event: 'systemEvent',
      click_text: 'Auto-confilrm totals/handicaps',
      status: 'false',
    })
    log.logSystemEvent(SlipSystemEventDescription.EDIT_FAST_BETS)
    expect(lastEvent()).not.toHaveProperty('status')
    // An empty message counts as none, and the property itself has to be absent, which
    // toMatchObject alone would not show.
    log.logCtaButtonClick(SlipCtaEventDescription.LOGIN, '')
    expect(lastEvent()).toMatchObject({
      event: 'ctaButton',
      event_action: 'Login start click',
      event_label: 'Bet slip',
    })
    expect(lastEvent()).not.toHaveProperty('message')
  })

  test('a placed bet keeps its own action, and has the usual one otherwise', async () => {
    await setUpApp()
    const log = useSlipEventLogging()
    log.logBetSubmit({ event_action: 'Bet submit completion | MOTD', value: '5' })
    expect(lastEvent()).toMatchObject({ event: 'betSubmit', event_action: 'Bet submit completion | MOTD', value: '5' })
    // An explicit undefined must fall back as well. Left in the payload, it would overwrite the
    // default action when the payload is spread.
    log.logBetSubmit({ event_action: undefined })
    expect(lastEvent()).toMatchObject({
      event_action: 'Bet submit completion',
      currency: expect.stringMatching(/^[A-Z]{3}$/),
    })
  })

  test('a bet without a code is downloaded as closed, but shared with an empty code', async () => {
    await setUpApp()
    const log = useSlipEventLogging()
    // The record has no shareCode, which triggers both fallbacks, and its mode is in capitals to
    // show the lower-casing.
    const record = { betMode: 'EXPRESS', eventsCount: 2, odds: '4.00', eventSource: 'bet_slip', isBetBuilder: false }
    log.logShareSuccess(record)
    expect(lastEvent()).toMatchObject({ event: 'bet_share', bet_type: 'express', bet_share_code: '' })
    log.logSharedBetImageDownload(record)
    expect(lastEvent()).toMatchObject({ event: 'bet_download', event_action: 'Download', bet_share_code: 'BET_CLOSED' })
  })
})

describe('payloads', () => {
  test('a deletion names the combos that it touches, in ascending order', () => {
    // Entry 1 belongs to combos 9 and 10, and entry 2 to combo 5, so removing entry 1 touches two
    // of the three. The ids 9 and 10 sort differently as text, which would expose a sort without
    // numbers.
    const deletion = {
      allSelectedComboDays: { 10: [idOf(1)], 5: [idOf(2)], 9: [idOf(1), idOf(3)] },
      stakeValue: '5',
      entries: [slipEntry(1, { marketStatus: MarketStatus.CLOSED })],
    }
    expect(getLogBetDeletePayload({ ...deletion, removedIds: [idOf(1)] })).toEqual({
      value: '5',
      comboDaySettingId: '9 | 10',
      bb_bet: false,
      items: [{ event_id: '1', bet_line: 'PREMATCH', bet_count: 1, error_code: 'CLOSED' }],
      bet_count: 1,
      event_label: 'One bet | standard',
    })
    // Deleting all names every combo in the map, even 5, whose entry is not in the entries list.
    expect(getLogBetDeleteAllPayload(deletion)).toMatchObject({
      comboDaySettingId: '5 | 9 | 10',
      event_label: 'All bets',
    })
    expect(getLogBetDeleteAllPayload({ ...deletion, allSelectedComboDays: {} }).comboDaySettingId).toBeUndefined()
  })

  test('a deletion from a bet builder is labelled by how many entries go', () => {
    const entries = [slipEntry(1, { betBuilderOdds: 1 }), slipEntry(2)]
    // One id looks at the entry itself. In the next case the second entry has no builder odds, yet
    // two ids are enough for the group label.
    expect(getBetDeleteLabel([idOf(1)], entries)).toBe('Runner | bb')
    expect(getBetDeleteLabel([idOf(1), idOf(2)], entries)).toBe('Group | bb')
  })

  test('the items of a result pair its transfer with its entries, or fail', () => {
    const result = { accepted: true, slipInfo: slipRecord([slipEntry(1)]), betTransfer: { items: [{ eventId: 1 }] } }
    expect(getLogBetSubmitItems(result)).toEqual([{ event_id: '1', bet_line: 'PREMATCH', bet_count: 1 }])
    expect(() => getLogBetSubmitItems({ ...result, betTransfer: null })).toThrow('unexpected bet result value')
    // Without entries, item 0 of the transfer has no partner at its index, which is the second way
    // to fail.
    expect(() => getLogBetSubmitItems({ ...result, slipInfo: slipRecord([]) })).toThrow('doesnt match')
  })

  test('a bet of the history gives its items, or else itself', () => {
    const betItems = [{ eventUrl: { eventId: 4 }, betLine: 'LIVE' }]
    expect(getLogEntriesFromHistoryItem({ betEventId: 1, betItems })).toMatchObject([
      { event_id: '4', bet_line: 'LIVE' },
    ])
    // An empty list counts as no items, so the bet describes itself, and without a betEventId it
    // gets the placeholder. toEqual ignores undefined properties, so bet_line need not be listed.
    expect(getLogEntriesFromHistoryItem({ betItems: [] })).toEqual([{ event_id: 'NOT PROVIDED', bet_count: 1 }])
  })

  test('lists are joined: a stake for each single, and a field’s values once each', () => {
    const multiSinglesMetaInfo = { a: stakeRecord('1'), b: stakeRecord('2') }
    const singles = { stakeInputValue: '5', multiSinglesMetaInfo, isMultiSinglesMode: true }
    expect(getLogPriceValueString({ ...singles, sameStakeForSingles: false })).toBe('1 | 2')
    expect(getLogPriceValueString({ ...singles, sameStakeForSingles: true })).toBe('5 | 5')
    expect(setToPipedString([slipEntry(5), slipEntry(5), slipEntry(7)], 'event')).toBe('5 | 7')
    // A field without a value throws instead of leaving a gap in the list.
    expect(() => setToPipedString([slipEntry(5)], 'kickoff')).toThrow('Field kickoff is not defined in the source')
  })
})
