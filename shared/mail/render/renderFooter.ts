/*
 * Builds the band below an e-mail's content that names the sender, gives the reason for the e-mail
 * and offers the links to unsubscribe, as HTML and as plain text. The raw sender and footer values
 * are cleaned once, and both versions are made from that one result. Drawing the HTML also adds
 * the footer's counted links to the list in the shared `state`, so the footer must be drawn after
 * the blocks for its link numbers to follow theirs.
 */
import { computeLuminance } from '../../colors.ts'
import { type Html, type HtmlPart, html, joinHtml } from '../../html.ts'
import { shortenUrl } from '../../links.ts'
import { parseList, parseOption, toRecord } from '../../stored.ts'
import {
  type LogoBlock,
  MAIL_LIMITS,
  type MailDocument,
  SOCIAL_NETWORKS,
  type SocialLink,
} from '../document/mailDocument.ts'
import type { ResolvedMailTheme } from '../document/mailTheme.ts'
import { cleanMailLine, sanitizeMailHref } from '../document/mailValues.ts'
import { type FooterTexts, footerTextsOf } from './footerTexts.ts'
import {
  alignedTable,
  boldLinkCss,
  LINK_SEPARATOR,
  mailTextCss,
  renderMailImage,
  renderMailLink,
  TABLE_ATTRIBUTES,
  underlinedCss,
} from './mailHtml.ts'
import { joinNonEmpty, SOCIAL_LABELS } from './plainText.ts'
import type { MailUrls, RenderState } from './renderContext.ts'

/** The folder on Brindlemark's website with the icons of social networks, such as "instagram-dark.png". */
export const MAIL_ICON_FOLDER = 'email-icons'

/**
 * Cuts the shortened URL at its first slash, question mark or hash, so that `brindlemark.com/en`
 * gives `brindlemark.com`.
 */
const hostOf = ({ site }: MailUrls) => shortenUrl(site).replace(/[/?#].*/s, '')

interface FooterContent {
  texts: FooterTexts
  company: string
  address: string
  website: string
  social: SocialLink[]
  reason: string
  /** The host of Brindlemark's website, or an empty text if the footer must not mention it. */
  poweredBy: string
}

function collectFooterContent(
  { lang }: MailDocument,
  { sender, footer, reason, urls }: RenderState,
): FooterContent {
  const texts = footerTextsOf(lang)
  // Needed before the other values, because the default reason names the company.
  const company = cleanMailLine(sender?.companyName, 100)
  // The social links are cut to the limit after the invalid ones are dropped, so bad entries don't
  // use up places: one bad and twelve good links still give ten icons. Only an explicit `false`
  // hides the mention of the website; a missing setting keeps it.
  return {
    texts,
    company,
    address: cleanMailLine(sender?.postalAddress, 200),
    website: sanitizeMailHref(footer?.website),
    social: parseList(footer?.social, socialLinkOf).slice(0, MAIL_LIMITS.links),
    reason: cleanMailLine(reason, 300) || texts.reason(company),
    poweredBy: footer?.poweredBy === false ? '' : hostOf(urls),
  }
}

/**
 * Returns undefined unless both the network is a known one and the address is accepted, so that no
 * icon is drawn without a link. `toRecord` lets an entry such as null end here too, without an
 * error.
 */
function socialLinkOf(value: unknown): SocialLink | undefined {
  const { net, href } = toRecord(value)
  const [network, address] = [parseOption(net, SOCIAL_NETWORKS), sanitizeMailHref(href)]
  return network && address ? { net: network, href: address } : undefined
}

export function renderMailFooter(
  mail: MailDocument,
  theme: ResolvedMailTheme,
  state: RenderState,
): { html: Html; text: string } {
  const footer = collectFooterContent(mail, state)
  return { html: drawFooter(mail, footer, theme, state), text: footerText(footer, state) }
}

/**
 * A logo block without a picture is passed over, so the footer takes the first one that has
 * something to show, whether or not that block has a band.
 */
const isLogo = (block: MailDocument['blocks'][number]): block is LogoBlock =>
  block.type === 'logo' && block.src !== ''

function drawFooter(
  mail: MailDocument,
  footer: FooterContent,
  theme: ResolvedMailTheme,
  state: RenderState,
): Html {
  const { onBand, band, radius } = theme
  const { texts, company, address, website, social, reason, poweredBy } = footer
  const { site } = state.urls

  // Draws one centred paragraph. `extra` comes after the centring, and when it is undefined it
  // leaves nothing in the style.
  const line = (content: HtmlPart, margin: string, size = 13, weight = 400, extra?: Html) => {
    const centred = html`text-align:center;${extra}`
    const css = mailTextCss(theme, { size, weight, color: onBand, margin, extra: centred })
    return html`<p style="${css}">${content}</p>`
  }

  const logo = mail.blocks.find(isLogo)
  // `renderMailLink` numbers the links in the order of its calls, and clicks are counted by these numbers. So render
  // the website's link before the icons, as readers see them.
  const contactDetails = [
    address,
    website && renderMailLink(website, shortenUrl(website), boldLinkCss(onBand), state, 'footer'),
  ].filter(Boolean)
  // Follows the text colour and not the band itself: white text on a dark band gives the "light"
  // icons, dark text on a white band the "dark" ones.
  const tone = computeLuminance(onBand) > 0.5 ? 'light' : 'dark'
  const icons = social.map(({ net, href }) =>
    renderMailLink(
      href,
      html`<img src="${site}/${MAIL_ICON_FOLDER}/${net}-${tone}.png" width="24" height="24" alt="${SOCIAL_LABELS[net]}" style="display:inline-block;width:24px;height:24px;border:0;outline:none;margin:0;padding:0;">`,
      html`display:inline-block;margin:0 8px;padding:0;border:0;font-size:0;line-height:0;text-decoration:none;`,
      state,
      'footer',
    ),
  )
  // Written as plain anchors instead of with `renderMailLink`, so they are also absent from the
  // list `links`.
  const unsubscribeLinks = listUnsubscribeLinks(texts, state).map(
    ({ url, label }) => html`<a href="${url}" target="_blank" style="${underlinedCss(onBand)}">${label}</a>`,
  )

  // Values that are false or empty leave no markup, so each part can switch itself off. The arrays
  // need a check of their length, as an empty array is truthy.
  const parts = [
    logo &&
      html`<div style="margin:0 0 16px 0;padding:0;text-align:center;">${alignedTable(
        // `renderMailImage` adds each picture to the list `images`. The logo block adds this one, so the footer must
        // not.
        renderMailImage(logo, Math.min(logo.w, 140), theme, { ...state, images: undefined }, onBand),
        'center',
      )}</div>`,
    company && line(company, '0', 15, 700),
    contactDetails.length > 0 && line(joinHtml(contactDetails, LINK_SEPARATOR), '6px 0 0 0'),
    icons.length > 0 && line(icons, '16px 0 0 0', 14),
    line(reason, '18px 0 0 0', 12),
    unsubscribeLinks.length > 0 && line(joinHtml(unsubscribeLinks, LINK_SEPARATOR), '8px 0 0 0', 12),
    poweredBy &&
      line(
        html`${texts.poweredBy} <a href="${site}/?utm_source=brindlemail&amp;utm_medium=email&amp;utm_campaign=footer" target="_blank" style="${boldLinkCss(onBand)}">${poweredBy}</a>`,
        '20px 0 0 0',
        11,
        400,
        html`opacity:0.75;`,
      ),
  ]
  return html`<table ${TABLE_ATTRIBUTES} width="100%" bgcolor="${band}" style="background:${band};border-collapse:separate;border-radius:${radius}px;margin-top:16px;"><tr><td style="padding:32px 32px 28px 32px;">${parts}</td></tr></table>`
}

/** These links bypass the click counter, so that they work even if the counter doesn't. */
function listUnsubscribeLinks(texts: FooterTexts, { unsubscribeUrl, abuseUrl, mode }: RenderState) {
  // A preview has no URLs for these links, but shows where they will be.
  const placeholderUrl = mode === 'canvas' || mode === 'preview' ? '#' : ''
  // With neither a URL nor a placeholder, as in the modes "send" and "test", a link is dropped
  // instead of pointing nowhere.
  return [
    { url: unsubscribeUrl || placeholderUrl, label: texts.unsubscribe },
    { url: abuseUrl || placeholderUrl, label: texts.abuse },
  ].filter(({ url }) => url)
}

/**
 * Uses the readers' real addresses, not the ones that count clicks, and takes no placeholders: a
 * missing URL to unsubscribe leaves out its line, even in a preview.
 */
function footerText(footer: FooterContent, { unsubscribeUrl, abuseUrl }: RenderState): string {
  const { texts, company, address, website, social, reason, poweredBy } = footer
  const lines = [
    joinNonEmpty([company, address], ', '),
    website,
    ...social.map(({ net, href }) => `${SOCIAL_LABELS[net]}: ${href}`),
    reason,
    unsubscribeUrl && `${texts.unsubscribe}: ${unsubscribeUrl}`,
    abuseUrl && `${texts.abuse}: ${abuseUrl}`,
    poweredBy && `${texts.poweredBy} ${poweredBy}`,
  ]
  return joinNonEmpty(lines, '\n')
}
