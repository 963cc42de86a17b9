/*
 * Runs the validator on two rule groups and compares its lines, each as message and status.
 */
import { beforeEach, expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { usePasswordValidator } from './usePasswordValidator'

beforeEach(async () => void (await setUpApp()))

const rule = (message: string, regexp: string) => ({ message, regexp })
const groups = [
  { rules: [rule('long', '.{4}')], requiredValidRules: 1 },
  { rules: [rule('lower', '[a-z]'), rule('upper', '[A-Z]'), rule('digit', '\\d')], requiredValidRules: 2 },
]

// "a1" meets two of the second group's three rules, so "upper" is left out, while the unmet "long"
// is listed as an error. For "aaaa" the second group fails, and `singleError` keeps only its first
// failing rule.
test.each([
  [{ password: 'a', isFocused: true }, 'long DEFAULT, lower SUCCESS, upper DEFAULT, digit DEFAULT'],
  [{ password: 'a1' }, 'long ERROR, lower SUCCESS, digit SUCCESS'],
  [{ password: 'aaaa', singleError: true }, 'upper ERROR'],
  [{ password: 'aaa1', successMessage: 'good' }, 'good SUCCESS'],
  [{ password: 'aaa1', error: 'taken' }, 'taken ERROR'],
])('%o lists %s', (props, lines) => {
  const { templates } = usePasswordValidator({ groups, ...props })
  expect(templates.value.map(({ message, status }) => `${message} ${status}`).join(', ')).toBe(lines)
})
