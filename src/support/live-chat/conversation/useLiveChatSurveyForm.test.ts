import { type LiveChatSurveyFormProps, useLiveChatSurveyForm } from './useLiveChatSurveyForm'
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'

function setUp(given: LiveChatSurveyFormProps = {}) {
  const props = reactive(given)
  const emit = vi.fn<(event: string, survey: unknown) => void>()
  return { props, emit, form: useLiveChatSurveyForm(props, emit) }
}

test('the one-shot form keeps its first star, and ends only when the service has accepted it', () => {
  const { props, emit, form } = setUp()
  expect(form.isSendDisabled.value).toBe(true)
  form.onRating(4)
  form.onRating(1)
  form.send()
  expect(emit.mock.calls).toEqual([['survey-submit-full', { rating: 4, comment: '' }]])
  expect(form.isFormAvailable.value).toBe(true)

  props.isAccepted = true
  expect(form.isFormAvailable.value).toBe(false)
})

test.each([
  { props: { surveyRating: 3 }, sends: false, hasForm: false },
  { props: { isEditEnabled: true, surveyRating: 3 }, sends: true, hasForm: true },
  { props: { isEditEnabled: true, lastSurveyTries: 0 }, sends: false, hasForm: true },
  { props: { isEditEnabled: true, processing: true }, sends: false, hasForm: true },
  { props: { isEditEnabled: true, surveyMessage: 'Fine' }, sends: false, hasForm: false },
])('with $props a star is sent: $sends; the form shows: $hasForm', ({ props, sends, hasForm }) => {
  const { emit, form } = setUp(props)
  form.onRating(5)
  expect(emit.mock.calls).toEqual(sends ? [['survey-submit', { rating: 5, comment: null }]] : [])
  expect(form.isFormAvailable.value).toBe(hasForm)
})
