/*
 * Checks how a picture's address is chosen from a server record, and how the mounted component
 * follows its props. The first tests call the plain functions; the others mount `VImage` and look
 * for its `img` element.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { getImageSourceFromRawImageData, getImageSrcByDensity } from './imageSource'
import VImage from './VImage.vue'

// The pixel ratio and the hash are global, and would otherwise leak into the next test.
afterEach(() => {
  vi.unstubAllGlobals()
  location.hash = ''
})

const source = { src: 'any', x1: 'one', x2: 'two', x3: null, x1webp: 'one.webp', x2webp: '', x3webp: 'three.webp' }

// At ratio 2 the WebP address is empty, so `x2` is used. At 3 without WebP, `x3` is null and `src`
// is left. A missing ratio counts as 1.
test.each([
  { ratio: 1, webp: true, address: 'one.webp' },
  { ratio: 1.9, webp: false, address: 'one' },
  { ratio: 2, webp: true, address: 'two' },
  { ratio: 4, webp: true, address: 'three.webp' },
  { ratio: 3, webp: false, address: 'any' },
  { ratio: 0.75, webp: true, address: 'any' },
  { ratio: undefined, webp: false, address: 'one' },
])('a ratio of $ratio with WebP $webp chooses $address', ({ ratio, webp, address }) => {
  vi.stubGlobal('devicePixelRatio', ratio)
  expect(getImageSrcByDensity(source, webp)).toBe(address)
})

test('a server record loses its empty variants, and is no picture without `src`', () => {
  // Strict equality also fails on keys that are present but undefined, so empty variants must be
  // left out altogether.
  expect(getImageSourceFromRawImageData({ src: 'a', x1: '', x2: 'b', x3: null })).toStrictEqual({ src: 'a', x2: 'b' })
  expect(getImageSourceFromRawImageData({ x1: 'a' })).toBeUndefined()
})

test('a picture follows its address, reports its loading and goes with it', async () => {
  const image = mount(VImage, { props: { src: 'a.png' } })
  await image.setProps({ src: 'b.png' })
  expect(image.get('img').attributes('src')).toBe('b.png')
  await image.get('img').trigger('load')
  expect(image.emitted('image-loaded')).toHaveLength(1)
  await image.setProps({ src: null })
  expect(image.find('img').exists()).toBe(false)
})

test('with the observer method an unseen picture stays out of the page until it is forced', async () => {
  // The hash is set before the application starts, so that the setting is there to be read.
  location.hash = '#/?feature-lazy-img-type=observer'
  await setUpApp()
  const image = mount(VImage, { props: { src: 'a.png', isLazy: true } })
  expect(image.emitted('lazy-image-mounted')).toHaveLength(1)
  expect(image.find('img').exists()).toBe(false)

  image.vm.forceShowImage()
  await image.vm.$nextTick()
  expect(image.find('img').exists()).toBe(true)
  // Hiding wins even after the picture was forced to show.
  await image.setProps({ forceHideImage: true })
  expect(image.find('img').exists()).toBe(false)
})
