/*
 * Sends seeded random e-mails through storing, rendering and checking, and fails at the first one
 * that breaks a rule. Each e-mail has to survive encoding, JSON and decoding unchanged, and its
 * rendered pages may contain nothing but the listed markup. That list is a regular expression,
 * which is fast enough for every page, while a slower look through jsdom is taken only now and
 * then. The result of `checkMail` is ignored, so there it only matters that nothing is thrown.
 */
import { setImmediate } from 'node:timers/promises'
import { isDeepStrictEqual } from 'node:util'
import { JSDOM } from 'jsdom'
import { expect, test } from 'vitest'
import { checkMail } from '../../shared/mail/check/checkMail.ts'
import { fillMediaSrc, toStoredMail } from '../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../shared/mail/document/normalizeMail.ts'
import { renderMail, renderMailFooterCanvas } from '../../shared/mail/render/renderMail.ts'
import { TestMails } from './testMails.ts'
import { decodeFields, encodeFields } from './values.ts'
import { isFields } from './wellFormed.ts'

/** MAILS=1000000 tests a million e-mails. With different SEEDs, several runs can share the work. */
const { MAILS = '2000', SEED = '1' } = process.env
/**
 * Allows 50 ms for each e-mail, so the default of 2000 may take 100 seconds.
 */
const timeout = Number(MAILS) * 50

const URLS = { site: 'https://brindlemark.com', linkHost: 'brindlemark.com' }

/** `normalizeMail` may cut a text right after a blank, and removes that blank when it is called again. */
const withoutLastBlanks = (mail: MailDocument) =>
  JSON.stringify(mail).replace(
    /("(?:subject|preheader|fb|alt|label|src|mediaId|postId)":"(?:[^"\\]|\\.)*?) "/g,
    '$1"',
  )

function expectUnchangedWhenStored(mail: MailDocument): void {
  const stored = toStoredMail(mail)
  const fields = encodeFields({ ...stored })
  const written = JSON.stringify(fields)
  // The database refuses a list directly inside a list.
  const isStorable = isFields(fields) && !/[[,]\{"arrayValue"/.test(written)
  // Reading from the JSON text, not from `fields`, also reveals what JSON itself would drop or
  // change.
  const read = decodeFields(JSON.parse(written))
  if (!isStorable || !isDeepStrictEqual(read, stored)) throw new Error('The database refuses it.')
  // Compares text, so even a different order of the keys counts as a change.
  if (JSON.stringify(normalizeMail(read)) !== withoutLastBlanks(mail))
    throw new Error('It comes back changed.')
}

const SAFE_URL = String.raw`(?:(?:https?:\/\/|mailto:)[^"<>]*|#)`
/**
 * `href`, `src` and `style` have patterns of their own. A style has no parentheses in its pattern,
 * so `url(…)` doesn't match. A tag with any unlisted attribute isn't recognised as a whole.
 */
const ATTRIBUTE = [
  `(?:href|src)="${SAFE_URL}"`,
  `style="[\\w #%!.,:;'-]*"`,
  '(?:align|alt|aria-hidden|bgcolor|border|cellpadding|cellspacing|charset|class|content|cx|cy|d|data-block|data-tag|dir|fill|height|lang|name|r|role|target|valign|viewBox|width|xmlns(?::[ov])?)="[^"<>]*"',
].join('|')
const TAG_NAMES =
  'a|body|br|circle|div|em|h1|h2|head|html|img|li|meta|noscript|o:OfficeDocumentSettings|o:PixelsPerInch|ol|p|path|rect|span|strong|style|svg|table|td|title|tr|ul|xml'

const MARKUP = new RegExp(
  `<!DOCTYPE html>|<!--\\[if mso\\]>|<!\\[endif\\]-->|<\\/?(?:${TAG_NAMES})(?: (?:${ATTRIBUTE}))*\\/?>`,
  'gi',
)

function expectHarmless(html: string): void {
  // Once all known markup is cut out, no angle bracket may be left. `<script>` isn't among the tag
  // names, so it stays and is reported with up to 80 characters after its bracket.
  const [unexpected] = /[<>].{0,80}/s.exec(html.replace(MARKUP, '')) ?? []
  if (unexpected) throw new Error(`This doesn't belong into an e-mail: ${unexpected}`)
}

/** Parses the HTML as a browser does, including the markup that only Outlook reads. */
function expectHarmlessInBrowser(html: string): void {
  const { window } = new JSDOM(html.replace(/<!--\[if mso\]>|<!\[endif\]-->/g, ''))
  const { document } = window
  const urls = [...document.querySelectorAll('[href], [src]')].map(
    (element) => element.getAttribute('href') ?? element.getAttribute('src') ?? '',
  )
  expect(document.querySelectorAll('script, iframe, object, embed, form, input, base, link')).toHaveLength(0)
  // The `$` belongs to `#` alone: a bare `#` passes, `#top` doesn't.
  expect(urls.filter((url) => !/^(?:https?:\/\/|mailto:|#$)/i.test(url))).toEqual([])
  const attributes = new Set(
    [...document.querySelectorAll('*')].flatMap((element) => element.getAttributeNames()),
  )
  expect([...attributes].filter((name) => /^on|^srcdoc$|^action$|^formaction$/.test(name))).toEqual([])
  window.close()
}

test(`${MAILS} random e-mails are stored unchanged, rendered without unsafe markup, and checked`, {
  timeout,
}, async () => {
  // One generator serves the whole run. To repeat a failure, keep the SEED and let MAILS reach the
  // number in the message.
  const mails = new TestMails(Number(SEED))
  for (let number = 1; number <= Number(MAILS); number++) {
    const value = mails.mail()
    const context = { urls: URLS, ...mails.context() }
    try {
      const mail = fillMediaSrc(value, { m1: mails.text(), city: 'https://cafe.example/a.jpg' })
      expectUnchangedWhenStored(mail)
      const pages = (['preview', 'canvas', 'send', 'test'] as const).map(
        (mode) => renderMail(value, { ...context, mode }).html,
      )
      pages.push(renderMailFooterCanvas(mail, context))
      for (const html of pages) expectHarmless(html)
      // With 2000 e-mails, this parses the five pages of numbers 500, 1000, 1500 and 2000. Below
      // 500 e-mails, it never runs.
      if (number % 500 === 0) {
        for (const html of pages) expectHarmlessInBrowser(html)
        // jsdom frees a closed window only after a turn of the event loop.
        await setImmediate()
      }
      // The last two options are invalid on purpose.
      checkMail(value, { ...context, fieldKeys: value, imageBytes: mail.theme as never })
    } catch (cause) {
      throw new Error(`With SEED=${SEED}, e-mail ${number} fails.`, { cause })
    }
  }
})
