import { luminanceOf } from '../../colors.ts'
import { type Html, type HtmlPart, html, joinHtml } from '../../html.ts'
import { itemsOf, oneOf, recordOf } from '../../stored.ts'
import {
  type LogoBlock,
  MAIL_LIMITS,
  type MailDocument,
  SOCIAL_NETWORKS,
  type SocialLink,
} from '../document/mailDocument.ts'
import type { ResolvedMailTheme } from '../document/mailTheme.ts'
import { cleanMailLine, sanitizeMailHref } from '../document/mailValues.ts'
import { joinFilled, SOCIAL_LABELS } from './plainText.ts'
import { DOT } from './renderBlock.ts'
import type { Drawing, MailService } from './renderContext.ts'
import { alignedTable, mailTextCss, renderMailImage, renderMailLink, TABLE } from './writers.ts'

interface FooterTexts {
  reason: (name: string) => string
  unsubscribe: string
  abuse: string
  poweredBy: string
}

/** By the e-mail's language. */
const FOOTER_TEXTS: Record<string, FooterTexts> = {
  en: {
    reason: (name) => `You get this email because you signed up with ${name}.`,
    unsubscribe: 'Unsubscribe',
    abuse: 'Report abuse',
    poweredBy: 'Powered by',
  },
  sv: {
    reason: (name) => `Du får det här mejlet för att du har anmält dig hos ${name}.`,
    unsubscribe: 'Avregistrera dig',
    abuse: 'Anmäl missbruk',
    poweredBy: 'Skickat med',
  },
  de: {
    reason: (name) => `Sie erhalten diese E-Mail, weil Sie sich bei ${name} angemeldet haben.`,
    unsubscribe: 'Abmelden',
    abuse: 'Missbrauch melden',
    poweredBy: 'Versendet mit',
  },
  fr: {
    reason: (name) => `Vous recevez cet e-mail parce que vous vous êtes inscrit auprès de ${name}.`,
    unsubscribe: 'Se désabonner',
    abuse: 'Signaler un abus',
    poweredBy: 'Envoyé avec',
  },
  es: {
    reason: (name) => `Recibes este correo porque te suscribiste a ${name}.`,
    unsubscribe: 'Darse de baja',
    abuse: 'Denunciar abuso',
    poweredBy: 'Enviado con',
  },
  pt: {
    reason: (name) => `Você recebe este e-mail porque se inscreveu em ${name}.`,
    unsubscribe: 'Cancelar inscrição',
    abuse: 'Denunciar abuso',
    poweredBy: 'Enviado com',
  },
  it: {
    reason: (name) => `Ricevi questa email perché ti sei iscritto a ${name}.`,
    unsubscribe: 'Annulla iscrizione',
    abuse: 'Segnala un abuso',
    poweredBy: 'Inviato con',
  },
}

const footerTextsOf = (lang: string): FooterTexts =>
  (Object.hasOwn(FOOTER_TEXTS, lang) ? FOOTER_TEXTS[lang] : FOOTER_TEXTS.en) as FooterTexts

/** Beside this folder lie the networks' icons, as "instagram-dark.png". */
export const MAIL_ICON_FOLDER = 'email-icons'

const bareAddress = (url: string) => url.replace(/^https?:\/\//i, '').replace(/\/$/, '')

const hostOf = ({ site }: MailService) => bareAddress(site).replace(/[/?#].*/s, '')

const isLogo = (block: MailDocument['blocks'][number]): block is LogoBlock =>
  block.type === 'logo' && block.src !== ''

/** What ends every e-mail: who sends it, why, and how to get no more. */
export function renderMailFooter(
  mail: MailDocument,
  theme: ResolvedMailTheme,
  drawing: Drawing,
): { html: Html; text: string } {
  const { service, mode } = drawing
  const { onBand, band, radius } = theme
  const texts = footerTextsOf(mail.lang)
  const company = cleanMailLine(drawing.sender?.companyName, 100)
  const address = cleanMailLine(drawing.sender?.postalAddress, 200)
  const website = sanitizeMailHref(drawing.footer?.website)
  const social = itemsOf(drawing.footer?.social, socialLinkOf).slice(0, MAIL_LIMITS.links)
  const reason = cleanMailLine(drawing.reason, 300) || texts.reason(company)
  const poweredBy = drawing.footer?.poweredBy !== false && hostOf(service)

  const line = (content: HtmlPart, margin: string, size = 13, weight = 400, extra?: Html) => {
    const css = mailTextCss(theme, {
      size,
      weight,
      color: onBand,
      margin,
      extra: html`text-align:center;${extra}`,
    })
    return html`<p style="${css}">${content}</p>`
  }
  const linkCss = html`margin:0;padding:0;font-size:inherit;font-weight:700;line-height:inherit;color:${onBand};text-decoration:none;`
  const wayOutCss = html`margin:0;padding:0;font-size:inherit;font-weight:inherit;line-height:inherit;color:${onBand};text-decoration:underline;`

  const logo = mail.blocks.find(isLogo)
  const where = [
    address && html`${address}`,
    website && renderMailLink(website, bareAddress(website), linkCss, drawing, 'footer'),
  ].filter((part) => part !== '')
  const tone = luminanceOf(onBand) > 0.5 ? 'light' : 'dark'
  const icons = social.map(({ net, href }) =>
    renderMailLink(
      href,
      html`<img src="${service.site}/${MAIL_ICON_FOLDER}/${net}-${tone}.png" width="24" height="24" alt="${SOCIAL_LABELS[net]}" style="display:inline-block;width:24px;height:24px;border:0;outline:none;margin:0;padding:0;">`,
      html`display:inline-block;margin:0 8px;padding:0;border:0;font-size:0;line-height:0;text-decoration:none;`,
      drawing,
      'footer',
    ),
  )
  // Nobody can leave a preview, but it shows where the way out will be.
  const nowhere = mode === 'canvas' || mode === 'preview' ? '#' : ''
  // Neither counted nor led through a counter: these work for everybody, always.
  const waysOut = [
    { url: drawing.unsubscribeUrl || nowhere, label: texts.unsubscribe },
    { url: drawing.abuseUrl || nowhere, label: texts.abuse },
  ].flatMap(({ url, label }) =>
    url ? [html`<a href="${url}" target="_blank" style="${wayOutCss}">${label}</a>`] : [],
  )

  const parts = [
    logo &&
      html`<div style="margin:0 0 16px 0;padding:0;text-align:center;">${alignedTable(
        renderMailImage(logo, Math.min(logo.w || 160, 140), theme, { ...drawing, images: undefined }, onBand),
        'center',
      )}</div>`,
    company && line(company, '0', 15, 700),
    where.length > 0 && line(joinHtml(where, DOT), '6px 0 0 0'),
    icons.length > 0 && line(icons, '16px 0 0 0', 14),
    line(reason, '18px 0 0 0', 12),
    waysOut.length > 0 && line(joinHtml(waysOut, DOT), '8px 0 0 0', 12),
    poweredBy &&
      line(
        html`${texts.poweredBy} <a href="${service.site}/?utm_source=brindlemail&amp;utm_medium=email&amp;utm_campaign=footer" target="_blank" style="${linkCss}">${poweredBy}</a>`,
        '20px 0 0 0',
        11,
        400,
        html`opacity:0.75;`,
      ),
  ]
  return {
    html: html`<table ${TABLE} width="100%" bgcolor="${band}" style="background:${band};border-collapse:separate;border-radius:${radius}px;margin-top:16px;"><tr><td style="padding:32px 32px 28px 32px;">${parts}</td></tr></table>`,
    text: joinFilled(
      [
        joinFilled([company, address], ', '),
        website,
        ...social.map(({ net, href }) => `${SOCIAL_LABELS[net]}: ${href}`),
        reason,
        drawing.unsubscribeUrl ? `${texts.unsubscribe}: ${drawing.unsubscribeUrl}` : '',
        drawing.abuseUrl ? `${texts.abuse}: ${drawing.abuseUrl}` : '',
        poweredBy ? `${texts.poweredBy} ${poweredBy}` : '',
      ],
      '\n',
    ),
  }
}

function socialLinkOf(value: unknown): SocialLink | undefined {
  const { net, href } = recordOf(value)
  const [network, address] = [oneOf(net, SOCIAL_NETWORKS), sanitizeMailHref(href)]
  return network && address ? { net: network, href: address } : undefined
}
