/*
 * Supplies the Russian built-in texts for the time before the translations load. They belong to
 * the locale ru_RU, to which the aliases ru, ru_KZ, ru_UZ and ru_UA lead. The stored language wins
 * over the browser's, so a stored ru_KZ gives these texts even in a German browser.
 * loadBootstrapTranslations imports the module when that locale is in use, and a failed import
 * leaves the English texts in place.
 */
import type { BootstrapDictionary } from './englishTexts'

/**
 * The compiler checks the keys against BootstrapDictionary, while the values may differ freely in
 * length and tone from the other languages. The support text contains an HTML line break, so a
 * place that shows it as plain text would show the tag itself. The loader picks russianTexts from
 * the imported module by name, so a rename must be made there too. The tests expect the exact text
 * of TOVU_ERROR.
 */
export const russianTexts: BootstrapDictionary = {
  TOVU_ERROR: 'Ошибка',
  TOVU_SESSION_EXPIRED: 'Сессия истекла',
  CONNECTION_ERROR: 'Ошибка соединения. Пожалуйста, проверьте соединение с интернетом и повторите попытку.',
  TOVU_UNEXPECTED_ERROR: 'Произошла непредвиденная ошибка. Обновите страницу или повторите попытку позже.',
  TOVU_TECHNICAL_ERROR: 'Произошла техническая ошибка. Обновите страницу или повторите попытку позже.',
  JSP_PCL_FBOT_CLOSE: 'Закрыть',
  JS_CAPTION_ATTENTION: 'Внимание',
  TOVU_DO_LOGIN: 'Войти',
  JSPNAV_USTAT_REGISTER: 'Регистрация',
  TOVU_ERROR_503_TITLE_V2: 'Сайт Мирк временно недоступен',
  TOVU_ERROR_503_TEXT1_V2: 'Проводятся технические работы по обновлению сайта.',
  TOVU_ERROR_503_TEXT2_V2: 'Совсем скоро мы снова будем с вами.',
  TOVU_ERROR_503_TEXT3_V2: 'Приносим извинения за неудобства.',
  TOVU_ERROR_503_BTN_UPDATE_V2: 'Обновить',
  TOVU_ERROR_BTN_GO_HOME: 'На главную',
  TOVU_ERROR_BTN_SUPPORT: 'Служба поддержки',
  TOVU_ERROR_TEXT_SUPPORT: 'Возникли трудности?<br> Мы всегда рады помочь',
  TOVU_ERROR_404_TITLE: 'Страница не найдена',
  TOVU_ERROR_404_MSG: 'Возможно, ее не существует или она была удалена.',
  TOVU_ERROR_403_TITLE: 'Доступ запрещен',
  TOVU_ERROR_403_MSG: 'Доступ к этой странице ограничен. Пожалуйста, вернитесь на Главную.',
  TOVU_CONNECTION_ERROR_CAPTION: 'Ошибка соединения',
  TOVU_CONNECTION_ERROR_DESCRIPTION:
    'Произошла ошибка при подключении к серверу. Проверьте ваше интернет-соединение и повторите попытку.',
  TOVU_CONNECTION_ERROR_BTN_RETRY: 'Повторить',
  TOVU_MOBILE_LOADING_APK_TITLE: 'Идет обновление',
  TOVU_MOBILE_LOADING_APK_MESSAGE: 'Пожалуйста, дождитесь полной загрузки обновлений.',
  TOVU_MOBILE_UPDATE_APK_TITLE: 'Обновить приложение?',
  TOVU_MOBILE_UPDATE_APK_MESSAGE: 'В нашем приложении появились обновления. Установите их, чтобы продолжить игру.',
  TOVU_MOBILE_UPDATE_APK_BTN_UPDATE: 'Обновить',
  TOVU_MOBILE_UPDATE_APK_BTN_POSTPONE: 'Не сейчас',
  TOVU_IP_BLOCKED_ERROR: 'Сервис недоступен в вашей стране.',
  TOVU_UPDATE_IOS_TITLE: 'Обновите iOS',
  TOVU_UPDATE_IOS_MESSAGE:
    'Текущая версия iOS не поддерживается. Пожалуйста, обновите ваше устройство, чтобы получить доступ ко всем функциям сайта.',
  TOVU_UPDATE_IOS_BUTTON: 'Обновить',
  TOVU_UPDATE_ANDROID_TITLE: 'Обновите Android',
  TOVU_UPDATE_ANDROID_MESSAGE:
    'Текущая версия Android не поддерживается. Пожалуйста, обновите ваше устройство, чтобы получить доступ ко всем функциям сайта.',
  TOVU_UPDATE_ANDROID_BUTTON: 'Обновить',
  TOVU_APK_UPDATE_DOWNLOAD_ERROR:
    'Не удалось загрузить обновление приложения. Пожалуйста, попробуйте позже или обновите вручную.',
  TOVU_APK_UPDATE_DOWNLOAD_ERROR_ENOSPC:
    'Не удалось загрузить обновление приложения. На устройстве не осталось свободного места.',
  TOVU_APK_UPDATE_INSTALL_ERROR: 'Не удалось установить обновление приложения.',
}
