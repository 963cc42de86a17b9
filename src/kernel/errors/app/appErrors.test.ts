/*
 * Pins down what the application's errors hand on to the log and the screen: code, message, flags
 * and metadata. Each test builds an error from a hand-made cause and reads its fields or the
 * result of `getSerializable`. The stack parser is tested by itself at the end, and once more
 * through a rejection whose stack is set by hand.
 */
import { mount } from '@vue/test-utils'
import { describe, expect, test } from 'vitest'
import { defineComponent, h } from 'vue'
import { AppError, ModalOpenedRouteError } from './AppError'
import { ComponentError, ComponentWarning } from './ComponentError'
import { setRouteLogReader } from './logMetadata'
import { formatStackSummary, getStackChunkFiles, parseStackTrace } from './stackTrace'
import { UnhandledRejection } from './UnhandledRejection'

/**
 * A plain object in the place of the browser's rejection event, so a test has to choose only the
 * reason.
 */
const rejectionOf = (reason: unknown) => ({ reason, isTrusted: true, timeStamp: 7, target: null })

test('an ignored error is neither shown nor logged', () => {
  expect(new ModalOpenedRouteError().getSerializable()).toMatchObject({
    name: 'ModalOpenedRouteError',
    code: 'APP_IGNORED_ERROR',
    silent: true,
    loggable: false,
  })
})

describe('component errors', () => {
  // An original error's message comes first and is joined to `message` by "; ". An error with an
  // empty message still wins, so the text is empty and not "y". A thrown string is passed over in
  // favour of `message`.
  test.each([
    { options: { originalError: new Error('x'), message: 'y' }, text: 'x; y' },
    { options: { originalError: new Error(''), message: 'y' }, text: '' },
    { options: { originalError: 'thrown text', message: 'y' }, text: 'y' },
    { options: {}, text: 'Component Error' },
  ])('the message ends in "$text"', ({ options, text }) => {
    expect(new ComponentError(options).message).toBe(`[UI COMPONENT ERROR]: ${text}`)
  })

  test('the metadata names the props without their values', () => {
    const Input = defineComponent({ name: 'PasswordInput', props: ['value', 'error'], render: () => h('input') })
    // The form has two classes, which the metadata joins with a comma. `error` is declared but not
    // passed, so it must be missing from the listed props.
    const form = mount(() => h('form', { class: 'login wide' }, h(Input, { value: 'secret' })))
    expect(new ComponentError({ vm: form.findComponent(Input).vm }).metaData).toEqual({
      componentName: 'PasswordInput',
      props: ['value'],
      parentElement: 'login,wide',
    })
  })

  test('a warning takes the component from its trace, and leaves the values of props out of it', () => {
    // The first value holds a " > " of its own. Cutting each tag at its first ">" would leave the
    // rest of that value in the trace.
    const trace = 'at <CodeInput value="12 > 3" key=0 > \n  at <LoginForm login="ada" > \n  at <App>'
    const warning = new ComponentWarning({ message: 'bad prop', trace })
    // A warning goes by the name `ComponentError`, so it has to be told by its code or its level.
    expect(warning).toMatchObject({ name: 'ComponentError', logLevel: 'WARN', silent: true, loggable: true })
    expect(warning.code.toString()).toBe('COMPONENT_WARNING')
    expect(warning.metaData).toEqual({
      componentName: 'CodeInput',
      trace: 'at <CodeInput>\n  at <LoginForm>\n  at <App>',
    })
  })
})

describe('unhandled rejections', () => {
  test('a failed resource is silent and names its address', () => {
    // The reason is no error but an object shaped like the load event of an element. In the
    // reported address the name `sign` stays and its value is masked.
    const event = rejectionOf({ target: { src: 'https://cdn.test/a.png?sign=1' } })
    expect(new UnhandledRejection({ event }).getSerializable()).toMatchObject({
      code: 'RESOURCE_LOAD_ERROR',
      message: 'External resource failed to load',
      silent: true,
      loggable: true,
      interactive: true,
      metaData: { failingResourceUrl: 'https://cdn.test/a.png?sign=***' },
    })
  })

  test('an error gets its stack, route and cause described, but only when it will be logged', () => {
    // Without a reader `getRouteLogMetadata` gives an empty object, and the route fields expected
    // below would be missing.
    setRouteLogReader(() => ({ currentRouteName: 'LOGIN', fullUrl: '/login?token=abc', path: '/login' }))
    const reason = new Error('boom', { cause: new AppError({ log: 'hint' }) })
    // The real stack would name the files of the test run. This one has a single frame, from which
    // `main.js` is taken.
    reason.stack = 'Error: boom\n    at run (https://a.test/assets/main.js:1:2)'
    const event = rejectionOf(reason)

    expect(new UnhandledRejection({ event }).getSerializable()).toMatchObject({
      code: 'UNHANDLED_REJECTION',
      message: 'boom',
      silent: false,
      metaData: {
        chunkFiles: ['main.js'],
        currentRoute: 'LOGIN',
        currentRouteFullUrl: '/login?token=***',
        causeMetadata: { log: 'hint' },
        causeErrorCode: 'UNEXPECTED_ERROR',
      },
    })
    const { metaData } = new UnhandledRejection({ event, loggable: false })
    // The keys are compared in order. Neither the stack, the route nor the cause may appear here,
    // though the event is the same as above.
    expect(Object.keys(metaData)).toEqual(['eventTimeStamp', 'isRootTarget'])
  })
})

describe('stack parsing', () => {
  // The forms with "at" and with "@", a frame without a function, and code from an extension,
  // which gets no chunk name. Port 8080 must stay in the address, and "?v=2" must not end up in
  // the chunk name.
  test.each([
    { raw: '  at run (https://a.test/x/main.js:10:20)', functionName: 'run', chunkName: 'main.js' },
    { raw: 'run@https://a.test/x/main.js?v=2:10:20', functionName: 'run', chunkName: 'main.js' },
    { raw: 'at https://a.test:8080/x/main.js:10:20', functionName: undefined, chunkName: 'main.js' },
    { raw: 'at spy (chrome-extension://id/content.js:10:20)', functionName: 'spy', chunkName: undefined },
  ])('$raw', (frame) => {
    expect(parseStackTrace(frame.raw)).toMatchObject([{ ...frame, lineNumber: 10, columnNumber: 20 }])
  })

  test('the summary names three frames, and the chunk list each file once', () => {
    // The heading counts as a frame and the blank line does not, so three places hold the heading
    // and two calls. The third call lies in `b.js` again and adds nothing to the chunk list.
    const frames = parseStackTrace('Error: x\n\nat a (/b.js:1:2)\nat /a.js:3:4\nat c (/b.js:5:6)')
    expect(formatStackSummary(frames)).toBe('Error: x <- a (/b.js:1:2) <- /a.js:3:4')
    expect(getStackChunkFiles(frames)).toEqual(['b.js', 'a.js'])
  })
})
