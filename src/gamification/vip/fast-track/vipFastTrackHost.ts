import type { InjectionKey, Ref } from 'vue'

/** What the page around the fast track does for it. */
export interface VipFastTrackHost {
  /** The registration form in use. */
  currentFormName: Readonly<Ref<string>>
  /** A registration that is completed then leads back to this route. */
  setRedirectFrom(routeName: string): Promise<unknown>
  navigateToVipVerification(): Promise<unknown>
}

export const vipFastTrackHostKey: InjectionKey<VipFastTrackHost> = Symbol('landingVipFastTrackHost')
