/*
 * Checks that the avatar icon renders a new image element for a new source, and that the avatar
 * image takes the background colour it is given.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import AvatarIcon from './AvatarIcon.vue'
import AvatarImage from './AvatarImage.vue'

test('a new picture does not wait behind the last one', async () => {
  await setUpApp()
  const avatar = mount(AvatarIcon, { props: { imageSrc: 'fox.svg' } })
  const last = avatar.get('img').element
  await avatar.setProps({ imageSrc: 'owl.svg' })
  expect(avatar.get('img').attributes('src')).toBe('owl.svg')
  // A reused element could go on showing the fox until the owl has loaded.
  expect(avatar.get('img').element).not.toBe(last)
})

test('the default avatar has the chosen colour', async () => {
  await setUpApp()
  const avatar = mount(AvatarImage, { props: { backgroundColor: 'green' } })
  expect(avatar.get('.avatar-image__picture').attributes('style')).toContain('background-color: green')
})
