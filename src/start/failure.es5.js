// The page of a start that failed. It stands in index.html itself, because a broken update may have left nothing else.
// It is shipped as it stands, so it must stay ES5. The build puts pageScript.es5.js in front of it.

var startFailure;
var splash;

function hideShellSplash() {
  var plugin = window.NativePlugins && window.NativePlugins.splash;
  if (plugin) plugin.hide();
}

function showStartFailure() {
  if (startFailure) return;
  var texts = chooseDictionary();
  var logo = document.querySelector('.start-screen__logo');
  splash = document.getElementById('splash');

  startFailure = append(document.body, 'main', { className: 'start-screen' });
  if (logo) startFailure.appendChild(logo.cloneNode(true));
  append(startFailure, 'p', {
    className: 'start-screen__message',
    textContent: texts.TOVU_TECHNICAL_ERROR
  }).setAttribute('role', 'alert');
  append(startFailure, 'button', {
    className: 'start-screen__button',
    textContent: texts.TOVU_ERROR_503_BTN_UPDATE_V2,
    onclick: function () {
      location.reload();
    }
  });

  if (splash) splash.parentNode.removeChild(splash);
  hideShellSplash();
  // A shell that is still starting has no plugins yet.
  document.addEventListener('deviceready', hideShellSplash);
}

function hideStartFailure() {
  if (!startFailure) return;
  if (splash) document.body.appendChild(splash);
  document.body.removeChild(startFailure);
  startFailure = undefined;
}

window.__startFailure = { show: showStartFailure, hide: hideStartFailure };

// The entry script has run by now, unless a file of it is missing or cut.
document.addEventListener('DOMContentLoaded', function () {
  if (!window.__prepareChunk) showStartFailure();
});
