import { escapeHtml } from '@/kernel/html/htmlEntities'

const TEMPLATE_PREFIX = 'data:text/html;base64,'
const FORM_NAME = 'paymentsRedirectForm'
const SUBMIT_DELAY = 500

/** The empty page on which a redirect form is shown and sent. */
export const templateUrl =
  TEMPLATE_PREFIX + btoa('<html><head lang="en"><meta charset="UTF-8" /></head><body></body></html>')

export function isTemplateUrl(url = ''): boolean {
  return url.startsWith(TEMPLATE_PREFIX)
}

export interface RedirectForm {
  redirectUrl: string
  redirectMethod?: string | null
  redirectCharset?: string
  redirectFormParams: Readonly<Record<string, unknown>>
}

const SPINNER_STYLE = `<style>
.lds-dual-ring { width: 30px; height: 30px; margin: 30px auto 0 }
.lds-dual-ring::after { content: ""; display: block; width: 24px; height: 24px; margin: 8px; border-radius: 50%;
  border: 3px solid #fff; border-color: #fff transparent; opacity: 0.5; animation: lds-dual-ring 1.2s linear infinite }
@keyframes lds-dual-ring { from { transform: rotate(0deg) } to { transform: rotate(360deg) } }
</style>`

/** Line breaks too: a provider may sign the values, and a parser would change a bare one. */
function toAttribute(value: unknown): string {
  return escapeHtml(String(value ?? '')).replace(/[\r\n]/g, (lineBreak) => `&#${lineBreak.charCodeAt(0)};`)
}

/** A spinner, and a form of hidden fields that leads to the provider. */
export function createRedirectDocument(form: RedirectForm): string {
  const fields = Object.entries(form.redirectFormParams).map(
    ([name, value]) => `<input type="hidden" name="${toAttribute(name)}" value="${toAttribute(value)}">`,
  )
  const attributes = [
    `name="${FORM_NAME}"`,
    `accept-charset="${toAttribute(form.redirectCharset)}"`,
    `action="${toAttribute(form.redirectUrl)}"`,
    `method="${toAttribute(form.redirectMethod || 'POST')}"`,
  ]
  const formHtml = `<form ${attributes.join(' ')}>${fields.join('')}</form>`
  return `${SPINNER_STYLE}<div id="redirectForm"><div class="lds-dual-ring"></div>${formHtml}</div>`
}

/** The script that fills the template page and sends its form. */
export function createTemplateScript(html = '', formName = FORM_NAME): string {
  // Through the prototype, because a field named "submit" hides the form's own method.
  return `document.body.innerHTML = ${JSON.stringify(html.replace(/\r?\n/g, ''))};
setTimeout(function () {
  HTMLFormElement.prototype.submit.call(document.forms.namedItem(${JSON.stringify(formName)}));
}, ${SUBMIT_DELAY});`
}
