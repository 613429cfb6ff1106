import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import { postAt } from '../../publishing/postRecord.ts'
import { StatusError } from '../../status.ts'
import { issueToken } from '../account/oneTimeTokens.ts'
import { editorOf, type Operations, textOf } from '../call.ts'

const MAX_POSTS = 30

/** One request for a client's opinion. */
export interface ReviewRequest {
  postIds: string[]
  clientName: string
  message: string
  /** Who hears of the answers. */
  askedBy: string
}

export const reviews: Operations = {
  createReview(call) {
    const { workspace, caller } = editorOf(call)
    const clientName = textOf(call, 'clientName', { required: true, max: 60 })
    const clientEmail = textOf(call, 'clientEmail', { max: 320 })
    const message = textOf(call, 'message', { max: 500 })
    const { postIds } = call.argument
    const asked = Array.isArray(postIds)
      ? postIds.filter((id) => typeof id === 'string' && !id.includes('/'))
      : []
    const found = asked.filter((id) => {
      const status = postAt(call.records, `${workspace}/posts/${id}`)?.status
      return status === 'draft' || status === 'scheduled'
    })
    if (found.length === 0 || asked.length > MAX_POSTS) {
      throw new StatusError('INVALID_ARGUMENT', `Pick 1 to ${MAX_POSTS} drafts or scheduled posts.`)
    }
    if (clientEmail && !/^[^\s@]+@[^\s@]+$/.test(clientEmail)) {
      throw new StatusError('INVALID_ARGUMENT', 'This email address is not complete.')
    }

    const path = `${workspace}/reviews/${newId()}`
    const request: ReviewRequest = { postIds: found, clientName, message, askedBy: caller.uid }
    const review = { state: 'pending', clientName, note: '', at: new Date(call.clock.now()) }
    call.records.commit([
      setRecord(path, { ...request }),
      ...found.map((id) => mergeRecord(`${workspace}/posts/${id}`, { review })),
    ])
    const url = `${call.origin}/r/${issueToken(call, 'review', path)}`
    if (clientEmail) {
      const name = call.records.get<{ name?: string }>(workspace)?.name ?? 'Brindlemark'
      call.outbox.send({
        to: clientEmail,
        subject: `${name} would like you to look at ${found.length === 1 ? 'a post' : `${found.length} posts`}`,
        text: `Hi ${clientName},\n\n${message || 'Please approve each post, or say what should change.'}`,
        link: { label: 'Review the posts', url },
      })
    }
    return { url, emailed: clientEmail !== '' }
  },
}
