/*
 * Plays, fades and rewinds the spin and win sounds through the page's audio elements. While an
 * element is not rendered, calls for it do nothing. A fade lowers the spin player's own volume, so
 * resetSpinSound has to restore it before the next spin is heard; unmounting resets both players
 * and ends a fade that still runs.
 */
import { onBeforeUnmount, useTemplateRef } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { noop } from '@/kernel/values/functions'

const FADE_STEPS = 100
const FADE_STEP_TIME = 100

type Player = HTMLAudioElement | null

/** A browser may refuse to play; the wheel then turns in silence. */
const play = (player: Player) => void player?.play().catch(noop)

function rewind(player: Player) {
  if (!player) return
  player.pause()
  player.currentTime = 0
}

/** Drives the page's two players, which carry the refs "audioPlayerSpin" and "audioPlayerWin". */
export function useWheelSounds() {
  const spin = useTemplateRef<HTMLAudioElement>('audioPlayerSpin')
  const win = useTemplateRef<HTMLAudioElement>('audioPlayerWin')
  let spinBaseVolume = 1
  let fade: number | undefined

  function fadeOutSpinSound() {
    const player = spin.value
    if (!player) return
    if (spinBaseVolume === 1) spinBaseVolume = player.volume
    Timer.clearInterval(fade)
    let step = 0
    fade = Timer.setInterval(() => {
      step += 1
      // With a base of 0.8, step 25 gives 0.8 × 0.75 = 0.6, and step 100 gives 0.
      player.volume = spinBaseVolume * (1 - step / FADE_STEPS)
      if (step === FADE_STEPS) Timer.clearInterval(fade)
    }, FADE_STEP_TIME)
  }

  function resetSpinSound() {
    // Stopped before the volume is restored, or the next step would lower it again.
    Timer.clearInterval(fade)
    rewind(spin.value)
    if (spin.value) spin.value.volume = spinBaseVolume
  }

  const resetWinSound = () => rewind(win.value)

  onBeforeUnmount(() => {
    resetSpinSound()
    resetWinSound()
  })

  return {
    playSpinSound: () => play(spin.value),
    playWinSound: () => play(win.value),
    fadeOutSpinSound,
    resetSpinSound,
    resetWinSound,
  }
}
