/**
 * For "mousedown". Without it a tap on a key would end the editing, and any other button, switch or link would move
 * from under the finger as the keypad closes, and miss the tap.
 */
export function keepStakeFocused(event: MouseEvent): void {
  const isEditing = document.activeElement?.matches('[data-stake-input]')
  if (isEditing && event.target instanceof Element && event.target.closest('button, label, a, [data-keypad]')) {
    event.preventDefault()
  }
}
