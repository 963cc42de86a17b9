/*
 * Sends every entry of SPORTLINE_REQUESTS to a stubbed fetch and compares the path, the parameter
 * that carried the typed value, and the flags. The results are compared in list order, so adding
 * or moving a request means changing the expected lines too.
 */
import { setUpApp } from '@testing/setUpApp'
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { BetlineFlag } from '@/sportline/data/wire/betline'
import { SPORTLINE_REQUESTS } from './sportlineRequests'

test('each request reaches its own resource with the typed value and the chosen flags', async () => {
  await setUpApp()
  vi.spyOn(logger, 'error').mockReturnValue()
  let url = new URL('http://unused')
  // Each call overwrites url, so a request that fetches a ctag first leaves its own address behind
  // and not that of the ctag. The one answer serves both calls.
  vi.stubGlobal('fetch', async (address: string) => {
    url = new URL(address, 'http://unused')
    return Response.json({ ctag: 'fresh' })
  })
  // NoDuplicate is among the flags so that the headline requests, which drop it, can be seen to
  // send urlv2 alone.
  const settings = { flags: [BetlineFlag.NoDuplicate, BetlineFlag.UrlNamesV2], curLang: 'en_US', LMCE: true }

  const sent: string[] = []
  for (const { parameter, send } of SPORTLINE_REQUESTS) {
    // To most of them this answer is malformed, which is not the matter here.
    await send(settings, '7').catch(() => {})
    const query = url.searchParams
    // The search sends its value as q though its parameter is called query. Where the value goes
    // into the path, as in /betline/league/7, nothing is found and join leaves an empty place,
    // hence the two spaces.
    const typed = parameter && [parameter, 'q'].find((name) => query.get(name) === '7')
    sent.push([url.pathname.replace('/api-2', ''), typed, query.get('flags') ?? query.get('betlineFlags')].join(' '))
  }
  expect(sent).toEqual([
    '/betline/ctag  ',
    '/betline/count/all  nodup,urlv2',
    '/betline/daily-combo  nodup,urlv2',
    '/betline/event/all eventId nodup,urlv2',
    '/betline/events/all  nodup,urlv2',
    '/betline/changes/all vtag nodup,urlv2',
    '/betline/headline-matches  urlv2',
    '/betline/headline-matches/changes allVtag urlv2',
    '/betline/league-matches/7  nodup,urlv2',
    '/matches-of-the-day  nodup,urlv2',
    '/betline/related/all eventId nodup,urlv2',
    '/betline/sport/7  nodup,urlv2',
    '/betline/region/7  nodup,urlv2',
    '/betline/league/7  nodup,urlv2',
    '/betline/sports  nodup,urlv2',
    '/betline/search q nodup,urlv2',
  ])
})
