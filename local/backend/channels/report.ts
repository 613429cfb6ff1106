import { formatUtcDay } from '../../../shared/channels/analytics.ts'
import type { ChannelOperations } from '../../../shared/channels/operations.ts'
import { HOUR_MS } from '../../../shared/durations.ts'
import { html } from '../../../shared/html.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { normalizeMember } from '../../../shared/workspaces/members.ts'
import { createSecret } from '../../accounts/tokens.ts'
import { mergeRecord, pathPatternOf, type RecordData } from '../../documents/records.ts'
import type { Handler } from '../../http.ts'
import { mainLanguageOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { isWorkspaceSuspended } from '../../workspaceFlags.ts'
import { type Call, type OperationsOf, requireMember, requireOwner } from '../call.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import { loadMonthNumbers } from './loadMonthNumbers.ts'
import { renderReportPdf } from './renderReportPdf.ts'
import { fillPlaceholders, formatMonth, REPORT_TEXTS } from './reportTexts.ts'

export const report = {
  async monthlyReport(call) {
    const { wsId, workspace } = requireMember(call)
    refuseSuspended(call, workspace)
    return { url: await createReport(call, wsId, requireMonth(call)) }
  },

  setReportMail(call) {
    const { workspace, caller } = requireOwner(call)
    const path = recordPath(workspace, 'members', caller.uid)
    const { on } = call.argument
    // Turning the mail on twice must not set `reportMailedAt` again: a mail that is due would then be skipped.
    if (call.records.readOrEmpty('members', path).reportMail === on) return
    // Moved back by 8 hours. Otherwise, an owner who turns the mail on at 07:00 UTC on 1 May, an hour before it goes
    // out, would wait until June.
    const mailedAt = new Date(call.clock.now() - MAIL_HOUR * HOUR_MS)
    call.records.merge(path, { reportMail: on, ...(on && { reportMailedAt: mailedAt }) })
  },
} satisfies Partial<OperationsOf<ChannelOperations>>

const MAX_AGE_YEARS = 2

function requireMonth(call: Call<{ month: string }>): string {
  const { month } = call.argument
  const current = formatUtcDay(call.clock.now()).slice(0, 7)
  const oldest = `${Number(current.slice(0, 4)) - MAX_AGE_YEARS}${current.slice(4)}`
  if (!/^\d{4}-(?:0[1-9]|1[0-2])$/.test(month) || month > current || month < oldest) {
    throw new StatusError('INVALID_ARGUMENT', 'Choose this month or one of the last two years.')
  }
  return month
}

/** `/r/{workspace}/{month}-{language}/{secret}`. The report opens without signing in. */
export const REPORT_PATH = /^\/r\/([^/]+)\/(\d{4}-\d\d)-(en|sv)\/([0-9a-f]+)$/

const folderOf = (wsId: string, month: string, lang: string) => `workspaces/${wsId}/reports/${month}-${lang}/`

async function createReport(services: Services, wsId: string, month: string): Promise<string> {
  const { files, records, clock, origin } = services
  const lang = mainLanguageOf(records, `workspaces/${wsId}`)
  const numbers = loadMonthNumbers(services, wsId, month)
  const pdf = await renderReportPdf(numbers, lang, clock.now())
  const folder = folderOf(wsId, month, lang)
  // Keeps the URL of an earlier report, so that a forwarded link shows the newest numbers.
  const path = files.list(folder)[0] ?? `${folder}${createSecret()}`
  files.write(path, pdf, 'application/pdf')
  return `${origin}/r/${wsId}/${month}-${lang}/${path.slice(folder.length)}`
}

export function reportHandler({ files, records }: Services): Handler {
  return (_request, response, url) => {
    const [, wsId = '', month = '', lang = '', secret = ''] = REPORT_PATH.exec(url.pathname) ?? []
    const path = `${folderOf(wsId, month, lang)}${secret}`
    if (!files.get(path) || isWorkspaceSuspended(records, path)) {
      const texts = REPORT_TEXTS[lang as MainLanguage]
      sendPage(response, texts.title, html`<p>${texts.gone}</p>`, lang)
      return
    }
    const { name = '' } = records.readOrEmpty('workspaces', `workspaces/${wsId}`)
    // `encodeURIComponent` throws on half a surrogate pair. It doesn't escape '()*, which `filename*` forbids.
    const fileName = encodeURIComponent(`${name.replace(/\p{Cs}/gu, '')} ${month}.pdf`).replace(
      /['()*]/g,
      (character) => `%${character.charCodeAt(0).toString(16)}`,
    )
    response
      .writeHead(200, {
        'Content-Type': 'application/pdf',
        'Content-Disposition': `inline; filename*=UTF-8''${fileName}`,
        'Cache-Control': 'no-store',
        'X-Robots-Tag': 'noindex',
      })
      .end(files.read(path))
  }
}

/** The monthly report is mailed at 08:00 UTC on the first, when the old month is over even in California. */
const MAIL_HOUR = 8

function mailDueAt(member: RecordData | undefined): number | undefined {
  const { role, reportMail } = normalizeMember(member, '')
  if (role !== 'owner' || !reportMail) return undefined
  const last = new Date(timestampMs(member?.reportMailedAt))
  return Date.UTC(last.getUTCFullYear(), last.getUTCMonth() + 1, 1, MAIL_HOUR)
}

/** Sends only last month's report, even if earlier ones were missed while the server was off. */
export const reportMailJob = (services: Services): Job => ({
  path: pathPatternOf('members'),
  dueAt: mailDueAt,
  async run(path) {
    const { records, clock, accounts, outbox } = services
    const [, wsId = '', , uid = ''] = path.split('/')
    const now = new Date(clock.now())
    // Skips this month's mail, because the report's link doesn't open while the workspace is suspended.
    if (isWorkspaceSuspended(records, path)) {
      records.merge(path, { reportMailedAt: now })
      return
    }
    const month = formatUtcDay(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - 1)).slice(0, 7)
    const url = await createReport(services, wsId, month)
    const lang = mainLanguageOf(records, `workspaces/${wsId}`)
    const email = accounts.get(uid)?.email
    // The owner may have left or turned the mail off while the report was drawn.
    if (!email || mailDueAt(records.get(path)) === undefined) return
    const texts = REPORT_TEXTS[lang]
    const { name = '' } = records.readOrEmpty('workspaces', `workspaces/${wsId}`)
    const values = { name, month: formatMonth(month, lang) }
    outbox.send(
      {
        to: email,
        subject: fillPlaceholders(texts.mailSubject, values),
        text: fillPlaceholders(texts.mailText, values),
        link: { label: texts.mailLink, url },
      },
      mergeRecord(path, { reportMailedAt: now }),
    )
  },
})
