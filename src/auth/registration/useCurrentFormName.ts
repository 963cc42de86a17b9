import { ref, type Ref } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

/** Stands for the form's name until the server has sent one. */
export const PLACEHOLDER_FORM_NAME = 'default'

const formNameKey = defineScoped('registration/form-name', () => ref(PLACEHOLDER_FORM_NAME))

/** Kept apart from the registration store, so that the header can report it without loading the forms. */
export function useCurrentFormName(): Ref<string> {
  return useScoped(formNameKey)
}
