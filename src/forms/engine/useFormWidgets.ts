import { computed, ref, shallowReactive, toValue, watch, type Component, type MaybeRefOrGetter } from 'vue'
import type { FormControlType } from '@/forms/schema/FormControlType'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { getWidget, isFormWidget } from '@/forms/schema/uiFields'
import { formWidgetLoaders, formWidgets, type FormWidgetMap } from '@/forms/widgets/formWidgets'
import { importComponent } from '@/routing/lazy/importComponent'

const loadedWidgets = /* @__PURE__ */ shallowReactive(new Map<FormControlType, Component>())

/** Makes the widgets available to every form, all at the same moment. */
export async function loadFormWidgets(names: readonly FormControlType[]): Promise<void> {
  const widgets = await Promise.all(
    names.map(async (name) => {
      const loader = formWidgetLoaders[name]
      return { name, widget: loader && (await importComponent(loader, { componentName: name })) }
    }),
  )
  for (const { name, widget } of widgets) if (widget) loadedWidgets.set(name, widget)
}

/**
 * Loads the widgets that a UI schema names. A form only holds its fields' places while `isWaitingForWidgets`; a screen that has a
 * loader can keep it up for that time, so that nothing moves.
 */
export function useFormWidgets(
  uiSchema: MaybeRefOrGetter<FormUiSchema | null | undefined>,
  ownWidgets?: MaybeRefOrGetter<FormWidgetMap | undefined>,
) {
  function findWidget(name: FormControlType): Component | undefined {
    return isFormWidget(name)
      ? (toValue(ownWidgets)?.[name] ?? formWidgets[name] ?? loadedWidgets.get(name))
      : undefined
  }

  // Hidden fields count too: the screen may show them at any moment.
  const names = computed(() => Object.values(toValue(uiSchema)?.fields ?? {}).map(getWidget))
  const missingNames = computed(() =>
    names.value.filter((name) => isFormWidget(name) && formWidgetLoaders[name] && !findWidget(name)),
  )
  // Fields that are on the screen stay there, with their focus, when a later schema names another widget.
  const hasShownFields = ref(false)

  watch(
    missingNames,
    async (missing) => {
      try {
        if (missing.length > 0) await loadFormWidgets(missing)
      } finally {
        // A failed load reaches the error handler, and the form shows the fields that it can.
        hasShownFields.value ||= names.value.length > 0
      }
    },
    { immediate: true },
  )

  return { findWidget, isWaitingForWidgets: computed(() => !hasShownFields.value && missingNames.value.length > 0) }
}
