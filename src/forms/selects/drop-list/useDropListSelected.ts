/*
 * Keeps the chosen values as an array in both modes and derives from it the label and the picture
 * for the button. A choice changes this local copy at once, without waiting for the owner; a
 * changed selected prop then overwrites it. Labels are looked up in the unfiltered options.
 */
import { computed, shallowRef, watch } from 'vue'
import {
  flattenGroups,
  getMultipleSelectionText,
  getSelectedOption,
  toggleValue,
  toOptionGroups,
} from './dropListOptions'
import type { DropListSelectProps } from './dropListProps'

/** What is chosen, and how the button shows it. A search does not hide it there. */
export function useDropListSelected(props: DropListSelectProps) {
  // Brings the prop to one shape: undefined gives an empty array, "a" gives ["a"], and a list
  // gives a copy of itself.
  const readSelected = () => [props.selected ?? []].flat()
  const selectedValues = shallowRef(readSelected())
  const selectedValue = computed(() => (props.isMultiselectMode ? undefined : selectedValues.value[0]))

  const options = computed(() => flattenGroups(toOptionGroups(props.options ?? [])))
  const selectedOption = computed(() => getSelectedOption(options.value, selectedValue.value))
  // Several labels follow the order of the options, not of the choosing: "y" and then "x" still
  // reads "x, y". Values without an option are left out.
  const selectedLabel = computed(() =>
    props.isMultiselectMode
      ? getMultipleSelectionText(options.value, selectedValues.value)
      : (selectedOption.value?.label ?? ''),
  )
  // The placeholder steps in when no option is found. An option that has no picture of its own
  // gives undefined, not the placeholder.
  const picture = computed(() => {
    const option = props.showSelectedIcon ? selectedOption.value : undefined
    const { imageSrc, icon } = option ?? { imageSrc: props.placeholderImg, icon: props.placeholderIcon }
    return imageSrc || icon ? { imageSrc, icon } : undefined
  })

  function choose(value: string) {
    // A new array is needed each time, as a shallowRef does not notice changes inside the old one.
    selectedValues.value = props.isMultiselectMode ? toggleValue(selectedValues.value, value) : [value]
  }

  // By content: an owner may build an equal list on each of its renders.
  watch(
    () => JSON.stringify(props.selected),
    () => (selectedValues.value = readSelected()),
  )

  return { selectedValue, selectedValues, selectedOption, selectedLabel, picture, choose }
}
