import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { AppEmitter } from './AppEmitter'

const emitterKey = defineScoped('app-emitter/emitter', () => new AppEmitter())

/** The application's stand-alone emitter; it shares nothing with the events bus. */
export function useAppEmitter(): AppEmitter {
  return useScoped(emitterKey)
}
