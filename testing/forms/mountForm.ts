/*
 * Puts the form into the document body for a single test and returns shortcuts to its instance,
 * its named fields and its emitted outputs. The cleanup is registered with the running test, so
 * the helper has to be called from inside one.
 */
import { mount } from '@vue/test-utils'
import { onTestFinished } from 'vitest'
import type { FormWidgetSlotProps, VFormProps } from '@/forms/engine/formContract'
import VForm from '@/forms/engine/VForm.vue'
import type { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'

type WidgetSlots = { [Widget in FormControlType]?: (field: FormWidgetSlotProps) => unknown }

/** Mounts a form in the page. Call `setUpApp` first. */
export function mountForm(props: VFormProps, slots: WidgetSlots = {}) {
  const wrapper = mount(VForm, { props, slots, attachTo: document.body })
  onTestFinished(() => wrapper.unmount())

  return {
    wrapper,
    form: wrapper.vm,
    field: (name: string) => wrapper.get<HTMLInputElement>(`[name="${name}"]`),
    // An event that was never emitted gives an empty list, not an error.
    outputs: (event: string) => (wrapper.emitted<[FormOutput]>(event) ?? []).map(([output]) => output),
  }
}
