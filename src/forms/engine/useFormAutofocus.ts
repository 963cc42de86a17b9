import { inject, nextTick, onMounted, ref, toValue, type MaybeRefOrGetter } from 'vue'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'
import { ScrollbarProvidableContext } from '@/ui-kit/scroll/scrollbarContext'

function getDefaultAutofocus({ fields = {} }: FormUiSchema): string | undefined {
  return Object.entries(fields).find(([, field]) => field.options?.autofocus || field.autofocus)?.[0]
}

/** Decides which field is told to take the focus. */
export function useFormAutofocus(uiSchema: MaybeRefOrGetter<FormUiSchema>) {
  const scrollbar = inject(ScrollbarProvidableContext, { isReady: true, scrollTop: 0 })
  const { performOnLoad } = useOnAppContentLoadedCallback()
  const focusedId = ref(getDefaultAutofocus(toValue(uiSchema)))

  const getFieldNames = () => Object.keys(toValue(uiSchema).fields ?? {})
  const hasAutofocus = (name: string) => scrollbar.isReady && name === focusedId.value

  function focus(name = focusedId.value ?? getFieldNames()[0]) {
    // A control focuses itself when its flag turns true, so the flag must be seen false first.
    focusedId.value = undefined
    void nextTick(() => (focusedId.value = name))
  }

  function focusByName(name: string | undefined) {
    if (name !== undefined && getFieldNames().includes(name)) focus(name)
  }

  function focusByIndex(index: number) {
    focusByName(getFieldNames()[index])
  }

  function focusStart() {
    if (focusedId.value) focus()
  }

  // While the application is still starting, the form may be out of sight and unable to take the focus.
  onMounted(() => performOnLoad(focusStart, { onlyIfNotLoaded: true }))

  return { hasAutofocus, focus, focusByName, focusByIndex }
}
