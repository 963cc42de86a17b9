import { onBeforeUpdate, ref, type Ref } from 'vue'

/** Whether a slot is given. Slots are not reactive, so a computed value over them would go stale. */
export function useSlotPresence<Slots>(slots: Slots, name: keyof Slots): Readonly<Ref<boolean>> {
  const isPresent = ref(!!slots[name])
  onBeforeUpdate(() => (isPresent.value = !!slots[name]))
  return isPresent
}
