// Stand-ins for the captcha providers' scripts. Each shows a button or two and hands out a random token.

const HELPERS = `
  const createToken = (prefix) => prefix + '-' + Math.random().toString(36).slice(2)
  function addButton(parent, label, onclick) {
    const button = Object.assign(document.createElement('button'), { type: 'button', textContent: label, onclick })
    button.style.cssText = 'min-height: 44px; margin: 16px 4px; padding: 0 16px; border: 1px solid #8793a6;' +
      'border-radius: 10px; color: #1c1e27; background: #f3f6f9; font: 600 14px system-ui'
    parent.append(button)
    return button
  }`

/** Version 2: a box to tick, or an invisible check that always puts a challenge over the page. */
export const RECAPTCHA_V2_SCRIPT = `{${HELPERS}
  let options

  function showChallenge() {
    const cover = document.createElement('div')
    cover.style.cssText = 'position: fixed; inset: 0; z-index: 2000000000; display: grid; place-content: center;' +
      'background: rgb(0 0 0 / 60%); visibility: hidden'
    const card = cover.appendChild(document.createElement('div'))
    // The client watches for a frame of this address, which it expects two levels below the cover.
    const frame = Object.assign(document.createElement('iframe'), { src: 'about:blank#bframe', hidden: true })
    card.append(frame)
    const hide = () => {
      cover.style.visibility = 'hidden'
      setTimeout(() => cover.remove())
    }
    addButton(card, 'Solve the puzzle', () => { options.callback(createToken('challenge')); hide() })
    addButton(card, 'Dismiss', hide)
    document.body.append(cover)
    cover.style.visibility = 'visible'
  }

  window.grecaptcha = {
    render(element, given) {
      if (!given.sitekey) throw new Error('Missing required parameters: sitekey')
      options = given
      if (given.size === 'invisible') return
      const box = addButton(element, 'I am not a robot', () => {
        Object.assign(box, { disabled: true, textContent: 'Thank you' })
        given.callback(createToken('checkbox'))
      })
    },
    execute: showChallenge,
    reset() {},
  }
  window[new URL(document.currentScript.src).searchParams.get('onload')]()
}`

/** Version 3: a token that begins with the name of its action. */
export const RECAPTCHA_V3_SCRIPT = `{${HELPERS}
  window.grecaptcha = {
    ready: (callback) => setTimeout(callback),
    execute: async (siteKey, { action }) => createToken(action),
  }
}`

/**
 * Nothing appears until `show` is called, which adds both buttons to the given container. Solving
 * reports `ret` 0 with a fresh ticket such as 'ticket-k3x9', and dismissing reports `ret` 2 with a
 * null ticket, so the caller must look at `ret` first. Neither button removes itself: they stay
 * until `destroy`, which empties the container of everything in it, and a second `show` before
 * that adds another pair. The outer braces keep the `const createToken` of the helpers inside a
 * block. Without them, a page that loads two of these scripts would fail on declaring that name
 * twice.
 */
export const TENCENT_SCRIPT = `{${HELPERS}
  window.TencentCaptcha = class {
    constructor(container, apiKey, onResult) {
      this.show = () => {
        addButton(container, 'Solve the puzzle', () => onResult({ ret: 0, ticket: createToken('ticket'), randstr: '@abc' }))
        addButton(container, 'Dismiss', () => onResult({ ret: 2, ticket: null }))
      }
      this.destroy = () => container.replaceChildren()
    }
  }
}`
