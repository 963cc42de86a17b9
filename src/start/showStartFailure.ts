/*
 * Logs the error, then builds a small page from plain DOM calls: logo, message and a button that
 * reloads. The splash goes last, so the page is already in place when it disappears.
 */
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { hideSplashscreen } from '@/native/screen/hideSplashscreen'

function createElement(tag: string, className: string, ...children: (Node | string)[]): HTMLElement {
  const element = document.createElement(tag)
  element.className = className
  element.append(...children)
  return element
}

/** For a start that failed before the application could show anything. Its styles are in index.html. */
export function showStartFailure(error: unknown): void {
  console.error(error)
  const texts = getBootstrapTranslations()

  // Appending a node that is already in the document moves it, so the logo leaves its old place
  // and is not doubled.
  const logo = document.querySelector('.start-screen__logo') ?? ''
  const message = createElement('p', 'start-screen__message', texts.TOVU_TECHNICAL_ERROR)
  message.setAttribute('role', 'alert')
  const reloadButton = createElement('button', 'start-screen__button', texts.TOVU_ERROR_503_BTN_UPDATE_V2)
  reloadButton.addEventListener('click', () => location.reload())

  document.body.append(createElement('main', 'start-screen', logo, message, reloadButton))
  hideSplashscreen()
}
