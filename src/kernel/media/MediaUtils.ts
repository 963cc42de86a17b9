import { getLocationOrigin } from '@/kernel/environment/environment'

function stopTracks(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop()
}

/** The camera and sounds. Each instance holds at most one camera stream. */
export class MediaUtils {
  private request?: Promise<MediaStream>
  private stream?: MediaStream

  static async hasCamera(): Promise<boolean> {
    const devices = (await navigator.mediaDevices?.enumerateDevices?.()) ?? []
    return devices.some(({ kind }) => kind === 'videoinput')
  }

  static isSupportedByBrowser(): boolean {
    return Boolean(navigator.mediaDevices) && typeof MediaRecorder !== 'undefined'
  }

  static async isSupported(): Promise<boolean> {
    return MediaUtils.isSupportedByBrowser() && MediaUtils.hasCamera()
  }

  static async playSound(name: string): Promise<void> {
    try {
      await new Audio(`${getLocationOrigin()}/sounds/${name}`).play()
    } catch {
      // The platform refuses sound before the first touch, and nothing depends on it.
    }
  }

  async getStream(): Promise<MediaStream> {
    const request = (this.request ??= navigator.mediaDevices.getUserMedia({ video: true }))
    try {
      const stream = await request
      // Stopped while the permission prompt was open: the camera must not stay on.
      if (this.request === request) this.stream = stream
      else stopTracks(stream)
      return stream
    } catch (error) {
      if (this.request === request) this.request = undefined
      throw error
    }
  }

  stopStream(): void {
    if (this.stream) stopTracks(this.stream)
    this.stream = undefined
    this.request = undefined
  }
}
