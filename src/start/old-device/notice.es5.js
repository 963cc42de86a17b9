// Tells the customer that Android 6 and older are not supported, while the application starts underneath.
// It is shipped as it stands, so it must stay ES5. The build puts pageScript.es5.js in front of it.

var FONT_FAMILIES = [
  'Roboto+Condensed:ital,wght@0,100..900;1,100..900',
  'Roboto:ital,wght@0,300;0,400;0,500;0,700;0,800;1,400',
  'Mulish:wght@400;700;900',
  'Prompt:ital,wght@0,100;0,200;0,300;0,400;0,500;0,600;0,700;0,800;0,900;' +
    '1,100;1,200;1,300;1,400;1,500;1,600;1,700;1,800;1,900',
  'Oswald:wght@200..700',
  'Rubik:ital,wght@0,300..900;1,300..900',
  'Pacifico'
];
/**
 * An Android intent address for the system's update settings, which is why it is opened with the
 * `_system` target.
 */
var SYSTEM_UPDATE_URL = 'intent:#Intent;action=android.settings.SYSTEM_UPDATE_SETTINGS;end';
/**
 * In milliseconds.
 */
var RENDER_CHECK_INTERVAL = 300;

/**
 * Both closing controls start with `visibility:hidden`, which keeps their place in the layout, so
 * nothing moves when an inline style shows them later. The light rules apply once an element
 * around the notice has the theme class.
 */
var STYLES = [
  '#old-device{position:fixed;top:0;right:0;bottom:0;left:0;z-index:100001;overflow:auto;padding:24vh 32px 32px;' +
    'background:#1c1e27;color:#f3f6f9;font:400 16px/24px Roboto,sans-serif;text-align:center}',
  '#old-device h1{margin:24px 0 12px;font:700 22px/28px Roboto,sans-serif}',
  '#old-device p{max-width:320px;margin:0 auto 32px;color:#a9b4c6}',
  '#old-device svg{display:block;margin:0 auto;fill:none;stroke:#ffb224;stroke-width:1.5;' +
    'stroke-linecap:round;stroke-linejoin:round}',
  '#old-device button{display:block;width:100%;max-width:320px;height:48px;margin:0 auto 12px;border:0;' +
    'border-radius:10px;background:#ffb224;color:#231703;font:700 16px Roboto,sans-serif}',
  '#old-device #button__close{visibility:hidden;background:#303b4f;color:inherit}',
  '#old-device #icon__close{visibility:hidden;position:absolute;top:28px;right:8px;width:48px;' +
    'background:none;color:inherit;font:400 28px/1 sans-serif}',
  '.app__theme--light #old-device{background:#fefefe;color:#1c1e27}',
  '.app__theme--light #old-device p{color:#525d70}',
  '.app__theme--light #old-device #button__close{background:#e3e9f0}'
].join('');

var PICTURE =
  '<svg width="88" height="88" viewBox="0 0 24 24" aria-hidden="true">' +
  '<rect x="6" y="2" width="12" height="20" rx="2.5"/><path d="M12 14V8m-2.5 2.5L12 8l2.5 2.5M11 18.5h2"/></svg>';

function assert(condition, message) {
  if (condition) return;
  var error = new Error(message || 'Assert failed');
  error.name = 'AssertionError';
  throw error;
}

/**
 * Merges stylesheet addresses into one request by joining their queries:
 * `/css2?family=A&display=swap` and `/css2?family=B&display=swap` give
 * `/css2?family=A&display=swap&family=B&display=swap`. The first address supplies the base, so the
 * list must not be empty, and one with another base throws.
 */
function combineFontUrls(urls) {
  var base = urls[0].split('?')[0];
  var queries = urls.map(function (url) {
    var parts = url.split('?');
    assert(parts[0] === base, 'Unable to combine google fonts with different domains');
    return parts[1];
  });
  return base + '?' + queries.join('&');
}

function loadFonts() {
  // Without a configured origin no font is requested, and the notice uses the Roboto or sans-serif
  // of the device.
  var origin = window.NativeApp && window.NativeApp.config.webFontsOrigin;
  if (!origin) return;
  var urls = FONT_FAMILIES.map(function (family) {
    return origin + '/css2?family=' + family + '&display=swap';
  });
  append(document.head, 'link', { rel: 'stylesheet', href: combineFontUrls(urls) });
}

function openSystemUpdate() {
  window.NativePlugins.inAppBrowser.open(SYSTEM_UPDATE_URL, '_system');
}

// Closing the notice earlier would only uncover an empty page.
function showWhenAppHasRendered(controls) {
  // Looked up again on each pass. An `#app` without a child element counts as not rendered, and
  // there is no limit to the number of passes.
  var app = document.getElementById('app');
  if (!app || !app.firstElementChild) {
    // The third argument hands the same controls to the next pass.
    setTimeout(showWhenAppHasRendered, RENDER_CHECK_INTERVAL, controls);
    return;
  }
  controls.forEach(function (control) {
    control.style.visibility = 'visible';
  });
}

function showNotice(system) {
  var texts = chooseDictionary();
  // The system's name picks the texts: 'android' gives `TOVU_UPDATE_ANDROID`, to which `_TITLE`,
  // `_MESSAGE` and `_BUTTON` are added.
  var prefix = 'TOVU_UPDATE_' + system.toUpperCase();
  loadFonts();
  append(document.head, 'style', { textContent: STYLES });

  // The picture is set as `innerHTML` at creation, before the other children; setting it later
  // would wipe them out.
  var notice = append(document.body, 'div', { id: 'old-device', innerHTML: PICTURE });
  notice.setAttribute('role', 'alertdialog');
  notice.setAttribute('aria-label', texts[prefix + '_TITLE']);
  // Hidden controls take no taps, so this runs only after the render check has shown them and
  // stopped.
  function close() {
    document.body.removeChild(notice);
  }

  append(notice, 'h1', { textContent: texts[prefix + '_TITLE'] });
  append(notice, 'p', { textContent: texts[prefix + '_MESSAGE'] });
  append(notice, 'button', { textContent: texts[prefix + '_BUTTON'], onclick: openSystemUpdate });
  var button = append(notice, 'button', { id: 'button__close', textContent: texts.JSP_PCL_FBOT_CLOSE, onclick: close });
  var icon = append(notice, 'button', { id: 'icon__close', textContent: '\u00d7', onclick: close });
  // The icon's text is just a multiplication sign, so screen readers get the word for closing
  // instead.
  icon.setAttribute('aria-label', texts.JSP_PCL_FBOT_CLOSE);
  showWhenAppHasRendered([button, icon]);
}

/**
 * The notice is built before the splash goes, so no bare page shows between them. Whatever throws
 * here, such as a missing plugin, ends in a warning and does not disturb the application's own
 * start.
 */
function start() {
  try {
    showNotice('android');
    window.NativePlugins.splash.hide();
  } catch (error) {
    console.warn('Failed to detect OS version', error);
  }
}

// While the document is still being parsed the body may not exist yet; once it is parsed the event
// may have passed, so the notice starts directly.
if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', start);
else start();
