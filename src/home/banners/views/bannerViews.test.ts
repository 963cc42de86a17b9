/*
 * Checks how banners report taps and views, and when the fading carousel draws slides and loads
 * pictures. setUpViews builds the app, records each activity event as a string such as "view b0",
 * and replaces the intersection observer and the timers, so a test decides what is in sight and
 * how much time passes. The views must be mounted after it, or they would get the real observer
 * and timers.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { BannerLocation, PathType } from '@/api/enums/banners'
import type { Banner } from '@/api/types/banners'
import MainBannerItem from '@/home/banners/headline/MainBannerItem.vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { addSampleRoutes } from '@testing/routing/sampleRoutes'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import FadeCarouselBanner from './FadeCarouselBanner.vue'
import StaticBanner from './StaticBanner.vue'
import SwiperBanner from './SwiperBanner.vue'

/**
 * The id doubles as headline and picture name, so the carousel test can read "b0" and "/b0.png"
 * back from the page.
 */
function banner(id: string, pathType = PathType.INTERNAL_PATH): Banner {
  const content = { headline: id, url: '/?from=banner', image: { src: `/${id}.png` } }
  return { id, bannerId: id, location: BannerLocation.TOP, pathType, content }
}

function groupOf(count: number) {
  const banners = Array.from({ length: count }, (_, index) => banner(`b${index}`))
  return { id: 'group', name: 'Group', weight: 1, autoplayDelay: 5000, banners }
}

async function setUpViews() {
  const { app } = await setUpApp()
  const router = await setUpRouter(app, addSampleRoutes)
  const activity: string[] = []
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.BANNER_ACTIVITY_EVENT, ({ type, bannerId }) => activity.push(`${type} ${bannerId}`))

  const watched = new Map<Element, (entries: object[]) => void>()
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(
        private report: (entries: object[]) => void,
        private options: IntersectionObserverInit,
      ) {}
      /**
       * Only observers with a non-zero threshold are tracked; any others are ignored, and
       * scrollIntoSight never reports to them.
       */
      observe = (target: Element) => this.options.threshold && watched.set(target, this.report)
      unobserve = (target: Element) => this.options.threshold && watched.delete(target)
      disconnect() {}
    },
  )
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'requestAnimationFrame', 'cancelAnimationFrame'] })

  async function scrollIntoSight(intersectionRatio: number) {
    // Every entry claims to intersect, even at 0.89, so a view passes only if it goes by the
    // ratio.
    for (const [target, report] of watched) report([{ target, intersectionRatio, isIntersecting: true }])
    await vi.advanceTimersByTimeAsync(20)
  }
  return { router, activity, scrollIntoSight }
}

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

// The lead is expected in all three cases. A drag holds back both the navigation and the click
// event of a link, while a plain block passes its click on even then.
test.each([
  { kind: 'an internal link', pathType: PathType.INTERNAL_PATH, isDragged: false, goes: true, isPassedOn: true },
  { kind: 'a link during a drag', pathType: PathType.INTERNAL_PATH, isDragged: true, goes: false, isPassedOn: false },
  { kind: 'a plain block', pathType: PathType.MARKETING_ZERADURO, isDragged: true, goes: false, isPassedOn: true },
])('a tap on $kind is a lead; navigates: $goes', async ({ pathType, isDragged, goes, isPassedOn }) => {
  const { router, activity } = await setUpViews()
  // The spy replaces the real navigation, so only the number of calls counts.
  const push = vi.spyOn(router, 'push').mockResolvedValue(undefined)
  const item = mount(MainBannerItem, { props: { banner: banner('a', pathType), isRedirectDisabled: isDragged } })

  await item.trigger('click')

  expect(activity).toEqual(['lead a'])
  expect(push).toHaveBeenCalledTimes(Number(goes))
  expect(item.emitted('click')).toEqual(isPassedOn ? [['/?from=banner']] : undefined)
  item.unmount()
})

test.each([
  { name: 'static list', view: StaticBanner, seen: ['view b0', 'view b1'] },
  { name: 'swiper', view: SwiperBanner, seen: ['view b0', 'view b1'] },
  { name: 'carousel', view: FadeCarouselBanner, seen: ['view b0'] },
])('the $name reports what it shows once for each time it comes 90 % into sight', async ({ view, seen }) => {
  const { activity, scrollIntoSight } = await setUpViews()
  const wrapper = mount(view, { props: { bannerGroup: groupOf(2) } })

  // 0.89 is too little, 0.9 reports, and 1 must not report again. The five steps of both loops
  // take 100 ms in all, far from the 5000 ms of autoplay, so the carousel stays on b0.
  for (const share of [0.89, 0.9, 1]) await scrollIntoSight(share)
  expect(activity).toEqual(seen)

  // Falling to 0.5 ends the sighting, so the return to 1 counts as a new one.
  for (const share of [0.5, 1]) await scrollIntoSight(share)
  expect(activity).toEqual([...seen, ...seen])
  wrapper.unmount()
})

test('the carousel draws three slides, and loads a picture three seconds before its turn', async () => {
  const { activity, scrollIntoSight } = await setUpViews()
  const carousel = mount(FadeCarouselBanner, { props: { bannerGroup: groupOf(5) } })
  const drawn = () => carousel.findAll('p').map((heading) => heading.text())
  const pictures = () => carousel.findAll('img').map((picture) => picture.attributes('src'))
  await scrollIntoSight(1)
  // With b0 shown, its neighbours in the ring of five are b1 and b4. They are drawn, but without
  // pictures.
  expect([drawn(), pictures()]).toEqual([['b0', 'b1', 'b4'], ['/b0.png']])

  // Autoplay takes 5000 ms and pictures are due 3000 ms ahead, so the second one appears after
  // 2000 ms.
  await vi.advanceTimersByTimeAsync(2000)
  expect(pictures()).toEqual(['/b0.png', '/b1.png'])

  // The 5000 ms are now over and b1 is shown, which swaps b4 for b2 among the drawn slides.
  await vi.advanceTimersByTimeAsync(3000)
  expect(drawn()).toEqual(['b0', 'b1', 'b2'])

  // Going from five banners to four sends the carousel back to its first slide, hence the second
  // view of b0.
  await carousel.setProps({ bannerGroup: groupOf(4) })
  await flushPromises()
  expect(activity).toEqual(['view b0', 'view b1', 'view b0'])
  carousel.unmount()
})
