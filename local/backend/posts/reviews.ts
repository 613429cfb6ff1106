import type { MainLanguage } from '../../../shared/locales.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import type { PostOperations } from '../../../shared/posts/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { hashText } from '../../accounts/tokens.ts'
import { mergeRecord } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import { StatusError } from '../../status.ts'
import { issueAdditionalToken } from '../account/hashedTokens.ts'
import { requireValidEmail } from '../account/requireValidEmail.ts'
import { type Call, isRetry, type OperationsOf, refusalText, requireEditor } from '../call.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import { REFUSALS } from './refusals.ts'

const MAX_POSTS = 30

/** A member's request to a client to approve posts. The client is a person, who gets a link and needs no account. */
export interface ReviewRequest {
  postIds: string[]
  clientName: string
  message: string
  askedAt?: Date
  askedBy: string
  /** Notes that the client has typed but not sent yet, by post id. */
  notes?: Record<string, string>
}

interface Texts {
  subject(business: string, posts: number): string
  greeting(client: string): string
  request: string
  open: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    subject: (business, posts) =>
      `${business} would like you to look at ${posts === 1 ? 'a post' : `${posts} posts`}`,
    greeting: (client) => `Hi ${client},`,
    request: 'Please approve each post, or say what should change.',
    open: 'Review the posts',
  },
  sv: {
    subject: (business, posts) => `${business} vill att du tittar på ${posts === 1 ? 'ett' : posts} inlägg`,
    greeting: (client) => `Hej ${client}!`,
    request: 'Godkänn varje inlägg, eller skriv vad som ska ändras.',
    open: 'Titta på inläggen',
  },
}

export const reviews = {
  createReview(call) {
    const { workspace, caller } = requireEditor(call)
    const { clientName, clientEmail: typedEmail, message } = call.argument
    const { postIds } = call.argument
    const reviewableIds = postIds.slice(0, MAX_POSTS).filter((id) => {
      const status = call.records.readIn(workspace, 'posts', id)?.status
      return status === 'draft' || status === 'scheduled'
    })
    if (reviewableIds.length === 0 || postIds.length > MAX_POSTS) {
      throw new StatusError(
        'INVALID_ARGUMENT',
        refusalText(call, REFUSALS, 'reviewedPosts', { n: MAX_POSTS }),
      )
    }
    const clientEmail = typedEmail ? requireValidEmail(call, typedEmail) : ''
    // A retry has the same `attemptId` and posts, and so the same path.
    const reviewId = hashText([call.argument.attemptId, ...postIds].join()).slice(0, 20)
    const path = recordPath(workspace, 'reviews', reviewId)
    const isPending = (id: string) =>
      call.records.field(recordPath(workspace, 'posts', id), 'review', 'state') === 'pending'
    const { askedAt } = call.records.get<ReviewRequest>(path) ?? {}
    if (isRetry(call, askedAt)) {
      // The earlier attempt has already mailed the client, if there is an address.
      return {
        url: buildReviewUrl(call, issueAdditionalToken(call, 'review', path)),
        emailed: clientEmail !== '',
      }
    }
    if (clientEmail) refuseSuspended(call, workspace)

    const at = new Date(call.clock.now())
    const request: ReviewRequest = {
      postIds: reviewableIds,
      clientName,
      message,
      askedAt: at,
      askedBy: caller.uid,
    }
    const review = { state: 'pending', clientName, note: '', at }
    // Earlier links stay valid, since the client may have one open.
    const url = buildReviewUrl(call, issueAdditionalToken(call, 'review', path))
    const name = cleanBusinessName(call.records.field(workspace, 'name')) || 'Brindlemark'
    const texts = TEXTS[mainLanguageOf(call.records, workspace)]
    const mail = {
      to: clientEmail,
      subject: texts.subject(name, reviewableIds.length),
      text: `${texts.greeting(cleanBusinessName(clientName))}\n\n${message || texts.request}`,
      link: { label: texts.open, url },
    }
    // In one commit: if the mail can't be queued, no post is marked as waiting for the client.
    call.outbox.sendAll(
      clientEmail ? [mail] : [],
      mergeRecord(path, { ...request }),
      // A retry after more than an hour gets here too. It must not overwrite what the client has answered meanwhile.
      ...reviewableIds
        .filter((id) => !askedAt || isPending(id))
        .map((id) => mergeRecord(recordPath(workspace, 'posts', id), { review })),
    )
    return { url, emailed: clientEmail !== '' }
  },
} satisfies Partial<OperationsOf<PostOperations>>

const buildReviewUrl = (call: Call, token: string): string => `${call.origin}/r/${token}`
