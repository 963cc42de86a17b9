// For a game that sends its frame to the application's own "game-exit" address instead of the exit page.
(function () {
  var address = location.href;
  if (window.top === window || address.indexOf('game-exit') < 0) return;

  var hash = new URL(address.indexOf('%23') < 0 ? address : decodeURIComponent(address)).hash;
  if (hash.indexOf('game-exit') < 0) return;

  var match = /[?&]url=([^&]*)/.exec(hash);
  var url = match && match[1].replace(/%2F/g, '/');

  function relay() {
    if (window.top) window.top.postMessage({ type: 'game:exit', url: url }, '*');
    else setTimeout(relay, 100);
  }

  console.log('REDIRECT URL', url);
  relay();
  console.log('[EGS]: Exit game', address);
})();
