import { reactive } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'

/** Stands in for a form: keeps what the controls report, by name, and hands it back. */
export function useSampleValues(initial: Record<string, string> = {}) {
  const values = reactive({ ...initial })

  function keep({ target }: InputValueEvent) {
    values[target.name] = target.value
  }

  const bind = (name: string, key = name) => ({ name, value: values[key], onInput: keep, onChange: keep })

  return { values, bind }
}
