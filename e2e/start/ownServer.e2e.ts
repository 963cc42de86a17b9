/*
 * Plays the back end from the examples in the documents, so that a document which no longer fits
 * the app fails a test. The pages are read and parsed once, when the module loads, and the tests
 * share the resulting answers. The first test serves them to the browser with the documented shell
 * and security policy and walks from odds to a bet; the others compare field names, licence
 * notices and resources with the validator, the build output and the local back end. The built app
 * must exist already, as several steps read its folder.
 */
import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { isRecord } from '@/kernel/guards/guards'
import { isSingleEventResponse } from '@/sportline/data/wire/eventResponse'
import { loadEnglishTexts } from '@backend/core/texts'
import { outputFolders } from '../../build/outputFolders'
import { slipSheet } from '../slip/slipSheet'
import { closeDialog } from '../support/closeDialog'
import { goOn } from '../support/goOn'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

// What the documents tell an operator's engineer is tried here as it stands there.

interface Query {
  id: string
  operationName: string
  query: string
  variables: { options: Record<string, unknown> }
}

const readPage = (name: string) => readFileSync(`docs/${name}.md`, 'utf8')
const readExamples = (text: string, language = '') =>
  Array.from(text.matchAll(new RegExp(`\`\`\`${language}\n([^]*?)\`\`\``, 'g')), ([, example = '']) => example)

const [protocol = '', leastAnswers = ''] = readPage('wire').split('## The least answers')
/**
 * The order of the JSON blocks in the protocol part matters: the first is the request, the second
 * its answer and the third the refusals.
 */
const [request, answer, refusal] = readExamples(protocol, 'json').map((example) => JSON.parse(example))
/**
 * The blocks merge into one table, keyed by operation name or by path. When two blocks share a
 * key, the later one wins.
 */
const answers = Object.assign({}, ...readExamples(leastAnswers, 'json').map((example) => JSON.parse(example)))
const [shell = ''] = readExamples(readPage('shell'), 'js').filter((example) => example.includes('sendRequest'))

/** The fields down to the result's envelope, as the query names them. */
function wrap({ query }: Query, data: unknown) {
  // For "query getBalance { queries { finance { getBalance { ts data" the words before the
  // envelope are query, getBalance, queries, finance, getBalance. The first two are dropped, and
  // the rest nest from the inside out into queries, finance, getBalance around ts and data.
  // Arguments in brackets go first, as their words would count as fields.
  const [path = ''] = query.replace(/\(.*?\)/g, '').split('{ ts data')
  const [, , ...fields] = path.match(/\w+/g) ?? []
  return { data: fields.reduceRight<unknown>((inner, field) => ({ [field]: inner }), { ts: 1767225600000, data }) }
}

function readPolicy(): string {
  const files = readPage('shell').split('## The files')[1] ?? ''
  // The policy stands indented in the document, so two leading spaces are taken off each line
  // before the fences are searched.
  const [policy = ''] = readExamples(files.replace(/^ {2}/gm, ''))
  const [command = ''] = readExamples(files, 'sh')
  const hashes = execFileSync('sh', ['-c', command], { cwd: dirname(outputFolders.app), encoding: 'utf8' })
  // A header value cannot hold line breaks, so all white space shrinks to single spaces.
  return policy.replace('HASHES', hashes).replace(/\s+/g, ' ').trim()
}

test.use({ isFirstLaunch: true })

test('the documented answers, shell and security policy lead to odds, a login and a bet', async ({
  page,
  loginPage,
}) => {
  const texts = await loadEnglishTexts()
  // Each refusal is used up by one attempt: the first two logins and the first bet fail, and the
  // next try of each gets the documented answer.
  const refusals: Record<string, object[]> = {
    doLogin: [refusal['4cfdff2a'], { data: null, errors: [{ message: 'The login is closed for an hour' }] }],
    makeBatchSlip: [{ data: null, errors: [{ message: 'Your limit is reached' }] }],
  }
  const sent: Record<string, Query> = {}
  let isCustomerLoggedIn = false

  function reply(query: Query): object {
    const { operationName, variables } = query
    const refused = refusals[operationName]?.shift()
    sent[operationName] = query
    // The root settings report this flag, so it has to follow the outcome of the latest login.
    if (operationName === 'doLogin') isCustomerLoggedIn = !refused
    if (refused) return refused
    // An operation that the documents do not mention is answered with null data, which the app has
    // to cope with.
    const data = answers[operationName] ?? null
    if (operationName === 'getRootSettingsInternational') return wrap(query, { ...data, isCustomerLoggedIn })
    if (operationName !== 'getTranslations') return wrap(query, data)
    const keys = Array.isArray(variables.options.keys) ? variables.options.keys : []
    return wrap(query, { translations: keys.map((key) => ({ key, value: texts.get(key) })) })
  }

  // Plain resources are looked up by path alone, without their query. Playwright asks the route
  // registered last first, so the batches of /api-1 go to the handler below.
  await page.route(/\/api-\d\//, (route) => {
    const json = answers[new URL(route.request().url()).pathname]
    return route.fulfill(json ? { json } : { status: 404, json: { errorCode: 'MISSING', message: 'Missing' } })
  })
  await page.route(/\/api-1/, (route) => {
    const queries: Query[] = route.request().postDataJSON()
    // The answer to a batch is an object keyed by the ids of its queries, not a list in their
    // order.
    return route.fulfill({ json: Object.fromEntries(queries.map((query) => [query.id, reply(query)])) })
  })

  const policy = readPolicy()
  const violations: string[] = []
  page.on('console', (message) => {
    if (message.text().includes('Content Security Policy')) violations.push(message.text())
  })
  // Only an address that ends right after the port and a slash matches, which is the document
  // itself; its scripts and other files pass untouched.
  await page.route(/:\d+\/$/, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, headers: { ...response.headers(), 'content-security-policy': policy } })
  })
  await page.addInitScript(shell)

  const slip = slipSheet(page)
  await openApp(page)
  await expect(slip.runner('Draw')).toContainText('4.15')

  await loginPage.open()
  await loginPage.submit()
  await expect(page.getByText('Wrong e-mail or password')).toBeVisible()
  await loginPage.submit()
  await closeDialog(page, 'The login is closed for an hour')
  await loginPage.submit()
  await expect(page.getByRole('banner')).toContainText('1,000')

  await slip.runner('Draw').click()
  await slip.tab.click()
  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('Your limit is reached')
  await slip.button('Close').click()
  await slip.placeButton.click()
  await expect(slip.sheet).toContainText('Accepted once')
  await slip.button('My bets').click()
  await expect(slip.rows).toContainText(/Draw.*Match result · Harbour City/s)
  await goOn(page, '/bets')
  await expect(page.getByRole('main')).toContainText(/Football.*Northland/s)

  // The id may differ from the documented one, so any string will do.
  expect(sent.doLogin).toMatchObject({ ...request[0], id: expect.any(String) })
  // This ties the helper to the document: the envelope built for the documented request must equal
  // the documented answer.
  expect({ [request[0].id]: wrap(request[0], answers.doLogin) }).toEqual(answer)
  const inputs = Array.from(leastAnswers.matchAll(/^\| `(\w+)` \| `(\{ .+\})` \|/gm))
  // Without this count, a table whose layout had changed would leave the loop below empty and the
  // test green.
  expect(inputs).toHaveLength(2)
  for (const [, name = '', input = ''] of inputs) expect(sent[name]?.variables.options).toMatchObject(JSON.parse(input))
  expect(violations).toEqual([])
  // The policy names the hashes of these scripts, which must hold for every build of the same sources.
  const changing = await page.evaluate(() =>
    Array.from(document.scripts, ({ text }) => text).filter(
      (text) => text.includes(__appGitCommit) || text.includes('assets/'),
    ),
  )
  expect(changing).toEqual([])
})

/** The names of the fields without which the event can still be read. */
function findOptionalFields(event: unknown, record = event): string[] {
  // The items of a list are searched but not removed themselves, so only named fields are ever
  // reported.
  if (Array.isArray(record)) return record.flatMap((item) => findOptionalFields(event, item))
  if (!isRecord(record)) return []
  return Object.entries(record).flatMap(([field, value]) => {
    // One field at a time is taken out of the event, the whole event is checked, and the value is
    // put back before the search goes deeper. Otherwise a field could seem required only because
    // its parent was missing.
    delete record[field]
    const isOptional = isSingleEventResponse(event)
    record[field] = value
    return [...(isOptional ? [field] : []), ...findOptionalFields(event, value)]
  })
}

test('the documents name the fields that an event can lack', () => {
  const [event] = structuredClone(answers['/api-2/betline/headline-matches'].live.events)
  const [sentences = ''] = /^Of the fields of an event[^]*?left out/m.exec(leastAnswers) ?? []
  const names = Array.from(sentences.matchAll(/`(\w+)`/g), ([, name]) => name)
  // Equal sets work both ways: a field that the documents forget fails, and so does one they
  // wrongly call optional. A name found at several depths counts once.
  expect(new Set(findOptionalFields(event))).toEqual(new Set(names))
})

test('the notices of the code, the font and the drawings travel with the files', () => {
  const notices = readFileSync(join(outputFolders.app, 'licenses.md'), 'utf8')
  for (const name of ['pinia', '@fontsource-variable/inter', 'Tabler Icons', 'Material Design Icons', 'Circle Flags'])
    expect(notices).toMatch(new RegExp(`^## ${name} .*\n\n.*(copyright|license)`, 'im'))
})

test('the other documented resources, and the card service, are those of the local back end', async ({
  page,
  logIn,
}) => {
  await logIn()
  const [line = ''] = leastAnswers.split('### A customer')
  const rows = Array.from(line.matchAll(/^\| (`.+?`) \|/gm), ([, resources = '']) => resources)
  // One cell can name several resources, so a row with `a`, `b` gives two entries.
  const resources = rows.flatMap((row) => row.replaceAll('`', '').split(', '))
  // A known entry shows that the table was found at all; an empty list would let the loop pass.
  expect(resources).toContain('sports')
  for (const resource of resources)
    expect((await page.request.get(`/api-2/betline/${resource}`)).ok(), resource).toBe(true)
  const [, path = '', sent = '', expected = ''] =
    /`POST (\S+)` sends `(.+?)` and expects `(.+?)`/.exec(leastAnswers) ?? []
  const card = await page.request.post(path, { data: JSON.parse(sent) })
  // Only the names of the fields and their order are compared, as the values may differ.
  expect(Object.keys(await card.json())).toEqual(Object.keys(JSON.parse(expected)))
})
