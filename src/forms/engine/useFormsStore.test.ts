/*
 * Checks that fetched schemas are kept side by side and outlive a failed request, and that
 * unusable text is refused.
 */
import { expect, test, vi } from 'vitest'
import { ValidationSchema } from '@/api/enums/settings'
import { parseFormSchema } from '@/forms/schema/parseFormSchema'
import { setUpApp } from '@testing/setUpApp'
import { useFormsStore } from './useFormsStore'

test('schemas loaded together are all kept, also through a later failure', async () => {
  const { backend } = await setUpApp()
  const forms = useFormsStore()
  expect(forms.restoreBySendSms).toBeUndefined()
  // The requests overlap, so each answer must be merged into what the store holds on its arrival;
  // a copy taken before the request would lose the others.
  await Promise.all(Object.values(ValidationSchema).map((name) => forms.fetchSchema(name)))

  backend.addFault({ operation: 'getFormSchema', error: { errorCode: 'TECHNICAL' } })
  await expect(forms.fetchSchema(ValidationSchema.CHANGE_PASSWORD)).rejects.toThrow()
  expect(forms.restoreBySendSms?.required).toEqual(['phone'])
  expect(forms.restoreBySendLinkToEmail?.required).toEqual(['email'])
  expect(forms.changePasswordSchema?.required).toEqual(['oldPassword', 'newPassword'])
})

// The first text is broken JSON; the second parses as JSON but is still refused.
test.each(['{', '{"type":"object"}'])('the text %s is refused as a schema', (text) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  expect(() => parseFormSchema(text)).toThrow()
})
