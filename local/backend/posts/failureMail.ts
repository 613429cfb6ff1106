/*
 * Writes to members when a post that the schedule published has failed on some or all accounts.
 * The job finds such posts by their `unattended` flag, composes one mail in the workspace's main
 * language and addresses it to each member who may edit and is listed for these notices. The flag
 * is cleared along with the sending, which ends the job for that post.
 */
import { shortText } from '../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { hasFailed, type Post } from '../../../shared/posts/post.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { mergeRecord, pathPatternOf, type RecordData, workspaceOf } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { listMemberAddresses } from '../account/listMemberAddresses.ts'
import { formatAccounts } from '../manager/agent/formatPost.ts'
import { formatWorkspaceTime } from '../workspaces/formatWorkspaceTime.ts'

interface Texts {
  failed: string
  partial: string
  quote(text: string): string
  planned(when: string): string
  missingOn(accounts: string): string
  advice: string
  open: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    failed: 'A post did not go out',
    partial: 'A post did not go out everywhere',
    quote: (text) => `"${text}"`,
    planned: (when) => `It was planned for ${when}.`,
    missingOn: (accounts) => `Missing on: ${accounts}.`,
    advice: 'Open it to see what went wrong, and send it once more.',
    open: 'Open the post',
  },
  sv: {
    failed: 'Ett inlägg gick inte ut',
    partial: 'Ett inlägg gick inte ut överallt',
    quote: (text) => `”${text}”`,
    planned: (when) => `Det skulle ha gått ut ${when}.`,
    missingOn: (accounts) => `Saknas på: ${accounts}.`,
    advice: 'Öppna det, så ser du vad som gick fel och kan skicka det en gång till.',
    open: 'Öppna inlägget',
  },
}

// `unattended` means that the schedule, not a member, started publishing the post.
const needsFailureMail = (post: RecordData | undefined) =>
  post?.unattended === true && hasFailed(post as Partial<Post>)

export const failureMailJob = (services: Services): Job => ({
  path: pathPatternOf('posts'),
  // 0 lies in the past, so the mail is due at once. Undefined means that there is nothing to do
  // for this post.
  dueAt: (post) => (needsFailureMail(post) ? 0 : undefined),
  async run(path) {
    const { records, outbox } = services
    const post = records.read('posts', path)
    // Looks at the record again, since the post may have been deleted or sent once more after the
    // job became due.
    if (!post || !needsFailureMail(records.get(path))) return
    const mail = buildFailureMail(services, workspaceOf(path), post)
    const addresses = listMemberAddresses(services, workspaceOf(path), 'publishFailures', mayEdit)
    outbox.sendAll(
      addresses.map((to) => ({ to, ...mail })),
      // Without this, the job would send the e-mail again.
      mergeRecord(path, { unattended: false }),
    )
  },
})

/**
 * Leaves out what is unknown. Without a text, a planned time or accounts, both the excerpt and the
 * joined details are empty, and the filter keeps just the advice, with no blank paragraphs around
 * it.
 */
function buildFailureMail(services: Services, workspace: string, post: Post): Omit<Mail, 'to'> {
  const texts = TEXTS[mainLanguageOf(services.records, workspace)]
  // A post without a planned time gives no positive number here, and the check below then drops
  // the sentence instead of naming a day in 1970.
  const plannedAt = timestampMs(post.scheduledAt)
  const excerpt = shortText(post.baseText)
  // Keeps the accounts the post didn't reach. If it went out on two of three, the mail names just
  // the third.
  const unpublishedTargets = Object.entries(post.targets ?? {}).filter(
    ([, { status }]) => status !== 'published',
  )
  const accounts = formatAccounts(services, workspace, { targets: Object.fromEntries(unpublishedTargets) })
  const details = [
    plannedAt > 0 && texts.planned(formatWorkspaceTime(services, workspace, plannedAt)),
    accounts && texts.missingOn(accounts),
  ]
  // The link opens this very post, where the advice tells members to look for the cause.
  return {
    subject: post.status === 'partial' ? texts.partial : texts.failed,
    text: [excerpt && texts.quote(excerpt), details.filter(Boolean).join(' '), texts.advice]
      .filter(Boolean)
      .join('\n\n'),
    link: { label: texts.open, url: screenUrl(services, workspace, `compose/${post.id}`) },
  }
}
