/*
 * Renders a campaign's mail from stored content and a sender snapshot. Real mails, test mails and
 * the listing of links all go through `renderFor` and differ in the context they give to
 * `renderMail`. The listing and the real mail have to produce the same link keys, because a click
 * brings back only a key's number, which is looked up among the links stored at the start.
 */
import { html } from '../../../../shared/html.ts'
import { isWebLink } from '../../../../shared/links.ts'
import type { MailRenderContext, RenderedMail } from '../../../../shared/mail/render/renderContext.ts'
import { renderMail } from '../../../../shared/mail/render/renderMail.ts'
import type { Mail } from '../../../outbox/outbox.ts'
import type { Services } from '../../../services.ts'
import { getMailUrls } from '../getMailUrls.ts'
import {
  type MailVersion,
  mailsPath,
  mailUrl,
  mailVersionPath,
  type SenderSnapshot,
  type SentMail,
} from './sentRecords.ts'

type RenderServices = Pick<Services, 'origin' | 'records'>

interface RenderedSentMail extends Mail {
  html: string
  headers: Record<string, string>
}

/**
 * Gives undefined if the mail's record, its sender snapshot or the campaign is missing. A mail
 * without an `edition` uses the snapshot that `prepareCampaign` stored.
 */
export function renderSentMail(
  services: RenderServices,
  campaign: string,
  id: string,
): RenderedSentMail | undefined {
  const { records } = services
  const sent = records.get<SentMail>(`${mailsPath(campaign)}/${id}`)
  const senderSnapshot = records.get<SenderSnapshot & Partial<MailVersion>>(
    mailVersionPath(campaign, sent?.edition),
  )
  const stored = records.get<{ content?: unknown; countsOpens?: boolean }>(campaign)
  if (!sent || !senderSnapshot || !stored) return undefined

  const unsubscribeUrl = mailUrl(services, 'm/u', campaign, id)
  // Content stored with the mail's version wins; otherwise the campaign's content is used as it
  // stands now.
  const mail = renderFor(services, senderSnapshot.content ?? stored.content, senderSnapshot, sent.to, {
    mode: 'send',
    contact: sent.contact,
    unsubscribeUrl,
    abuseUrl: mailUrl(services, 'm/a', campaign, id),
    // Use only the number of the link's key, to keep the URL short. An automation's e-mail may have several versions.
    // `edition` says which one the number belongs to.
    wrapLink: (url, key) => {
      // The key `pay-11` gives `11`, or `11.e2` for a mail of edition `e2`. The click handler
      // splits this at the dot.
      const lastPart = [parseLinkNumber(key), sent.edition].filter(Boolean).join('.')
      return isWebLink(url) ? mailUrl(services, 'c', campaign, lastPart) : url
    },
  })
  // A sender line on the mail's own record wins over the snapshot's. The pixel's URL ends in
  // `open.gif` instead of the mail's id, so it doesn't tell which recipient opened the mail. The
  // headers let mail programs unsubscribe with a POST to the same URL that readers open.
  return {
    ...mail,
    from: sent.from ?? mail.from,
    html: stored.countsOpens
      ? addTrackingPixel(mail.html, mailUrl(services, 'o', campaign, 'open.gif'))
      : mail.html,
    headers: {
      'List-Unsubscribe': `<${unsubscribeUrl}>`,
      'List-Unsubscribe-Post': 'List-Unsubscribe=One-Click',
    },
  }
}

/** The number at the end of a link's key: "11" for `pay-11`. */
export const parseLinkNumber = (linkKey: string): string => linkKey.slice(linkKey.lastIndexOf('-') + 1)

/**
 * Does a full render just to make `renderMail` call `wrapLink`, which notes each web link and
 * returns it unchanged. The mail itself is thrown away, hence the empty recipient.
 */
export function listCountedLinks(
  services: Pick<Services, 'origin'>,
  content: unknown,
  senderSnapshot: SenderSnapshot,
): [key: string, url: string][] {
  const links: [string, string][] = []
  const wrapLink = (url: string, key: string) => {
    if (isWebLink(url)) links.push([key, url])
    return url
  }
  renderFor(services, content, senderSnapshot, '', { mode: 'send', wrapLink })
  return links
}

/** A test mail counts no clicks and has no unsubscribe link. */
export const renderTestMail = (
  services: Pick<Services, 'origin'>,
  content: unknown,
  senderSnapshot: SenderSnapshot,
  to: string,
): Mail => renderFor(services, content, senderSnapshot, to, { mode: 'test' })

function renderFor(
  services: Pick<Services, 'origin'>,
  content: unknown,
  senderSnapshot: SenderSnapshot,
  to: string,
  context: Omit<MailRenderContext, 'urls'>,
) {
  return toMail(senderSnapshot, to, renderMail(content, buildContext(services, senderSnapshot, context)))
}

/**
 * `urls`, `sender` and `footer` come after the spread, so a caller's context can't replace them.
 */
const buildContext = (
  services: Pick<Services, 'origin'>,
  { sender, footer }: SenderSnapshot,
  context: Omit<MailRenderContext, 'urls'>,
): MailRenderContext => ({ ...context, urls: getMailUrls(services), sender, footer })

const toMail = ({ from, replyTo }: SenderSnapshot, to: string, { subject, text, html }: RenderedMail) => ({
  from,
  replyTo,
  to,
  subject,
  text,
  html,
})

/**
 * Matches only the closing body and html tags at the very end; markup that ends otherwise comes
 * back without a pixel. The replacement is a function because `replace` would give `$` in a string
 * a special meaning.
 */
const addTrackingPixel = (markup: string, url: string): string => {
  const picture = html`<img src="${url}" width="1" height="1" alt="" style="display:block;width:1px;height:1px;border:0;">`
  return markup.replace(/(?=<\/body><\/html>$)/, () => picture.markup)
}
