import { toRegExp } from '@/kernel/text/regExps'

export interface PasswordRule {
  regexp: string
  message: string
}

export interface PasswordRuleGroup {
  rules: readonly PasswordRule[]
  /** How many of the rules must match. */
  requiredValidRules: number
}

export enum PasswordRuleStatus {
  DEFAULT = 'DEFAULT',
  SUCCESS = 'SUCCESS',
  ERROR = 'ERROR',
}

/** Lists every rule of a group that is not satisfied, and only the matching rules of one that is. */
export function getPasswordRuleResults(groups: readonly PasswordRuleGroup[], password: string) {
  return groups.flatMap(({ rules, requiredValidRules }) => {
    const results = rules.map(({ regexp, message }) => ({ message, isValid: toRegExp(regexp).test(password) }))
    const valid = results.filter(({ isValid }) => isValid)
    return valid.length >= requiredValidRules ? valid : results
  })
}
