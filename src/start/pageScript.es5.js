// What the page's own scripts share. The build puts it in front of each, and supplies `dictionaries` and `aliases`.
/* oxlint-disable no-unused-vars -- the scripts behind it use them */

function chooseDictionary() {
  var code;
  try {
    code = localStorage.getItem('lang');
  } catch (error) {
    // Without storage the browser's language decides.
  }
  code = code || (navigator.language || '').replace('-', '_');
  return dictionaries[aliases[code] || code] || dictionaries.DEFAULT;
}

function append(parent, tag, properties) {
  var element = document.createElement(tag);
  for (var name in properties) element[name] = properties[name];
  return parent.appendChild(element);
}

