/*
 * Lists single mails and campaigns together, the newest first. The single ones come from
 * `localMails`, and a campaign appears through the stored version of its mail. Both are sorted as
 * raw documents and cut to one page, and only the entries on that page are turned into HTML, each
 * by the section function for its kind.
 */
import { type Html, html } from '../../shared/html.ts'
import { normalizeMail } from '../../shared/mail/document/normalizeMail.ts'
import { mergeMailLine } from '../../shared/mail/render/mailHtml.ts'
import { collectionPath, recordPath } from '../../shared/recordPath.ts'
import { mailVersionPath } from '../backend/mail/sending/sentRecords.ts'
import type { StoredDocument } from '../documents/document.ts'
import { idInPath } from '../documents/store.ts'
import { compareTimes } from '../documents/values.ts'
import type { Services } from '../services.ts'
import type { OutboxMail } from './outbox.ts'
import { paginate } from './paginate.ts'

export function renderMailList(services: Services, url: URL): Html[] {
  const { records, documents } = services
  // A campaign without a stored mail version gives an empty array, which `flatMap` drops.
  const campaignSnapshots = Array.from(documents.collection('workspaces'), ({ path }) => [
    ...documents.collection(collectionPath(path, 'campaigns')),
  ])
    .flat()
    .flatMap(({ path }) => documents.get(mailVersionPath(path)) ?? [])
  // Two sources are merged here, so everything has to be sorted before a page can be cut from it.
  const entries = [...documents.collection('localMails'), ...campaignSnapshots].sort((a, b) =>
    compareTimes(b.updateTime, a.updateTime),
  )
  const { shown, older } = paginate(entries, url)
  const articles = shown.map((entry) => {
    const mail = entry.path.startsWith('localMails/') && records.get<OutboxMail>(entry.path)
    return html`<article>${mail ? mailSection(mail, idInPath(entry.path)) : campaignSection(services, entry)}</article>`
  })
  // This also appears when `from` in the URL lies beyond the last entry.
  return articles.length > 0 ? [...articles, html`${older}`] : [html`<p>Nothing here yet.</p>`]
}

/**
 * Keeps the time up to the minute: `T14:07:31` at the end becomes ` 14:07`.
 */
const timeHtml = (time: string) => html`<time>${time.slice(0, 16).replace('T', ' ')}</time>`

const mailSection = ({ from, to, subject, text, link, html: markup, sentAt }: OutboxMail, id: string): Html =>
  html`<h2>${subject}</h2><p>${from ? `From ${from} to` : 'To'} ${to}, ${timeHtml(sentAt.toISOString())}</p>${
    markup
      ? html`<p><a href="/local/outbox/${id}">Open the email</a></p>`
      : html`<p style="white-space: pre-line">${text}</p>`
  }${link && html`<p><a href="${link.url}">${link.label}</a></p>`}`

function campaignSection({ records }: Services, { path, updateTime }: StoredDocument): Html {
  // The path is that of the mail version, whose second and fourth segments are taken as the two
  // ids, so this depends on how `mailVersionPath` nests it.
  const [, wsId = '', , campaignId = ''] = path.split('/')
  const { content, counts, kind } = records.readOrEmpty(
    'campaigns',
    recordPath(`workspaces/${wsId}`, 'campaigns', campaignId),
  )
  // The subject and the count come from the campaign's record, but the sender and the time from
  // the stored version.
  return html`<h2>${mergeMailLine(normalizeMail(content).subject, {})}</h2>
    <p>From ${records.get<{ from: string }>(path)?.from}, ${timeHtml(updateTime)}</p>
    <p><a href="/local/outbox/${wsId}/${campaignId}">People who got it${kind === 'campaign' && `: ${counts.total}`}</a></p>`
}
