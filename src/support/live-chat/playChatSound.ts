/*
 * Plays the chat's message sound through the shared media helper.
 */
import { MediaUtils } from '@/kernel/media/MediaUtils'

export function playChatSound(): Promise<void> {
  return MediaUtils.playSound('message.mp3')
}
