import { createHash } from 'node:crypto'
import {
  buildPostContent,
  enabledTargets,
  type Post,
  SERVER_TARGET_FIELDS,
} from '../../../../shared/posts/post.ts'
import { isRecord } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'

/** A hash of a post's content and scheduled time, to detect later changes. */
export function hashPost(post: Post): string {
  const content = buildPostContent(post)
  const { baseText, mediaIds, link, automation } = content
  const channels = Object.fromEntries(enabledTargets(content))
  const at = post.status === 'scheduled' && timestampMs(post.scheduledAt)
  const state = { baseText, mediaIds, link, automation, at, channels }
  return createHash('sha256').update(JSON.stringify(state, normalizeFields)).digest('base64url')
}

const SERVER_FIELDS: readonly string[] = SERVER_TARGET_FIELDS

/**
 * Makes the hash independent of the order of fields, of empty fields, and of fields that the backend writes while
 * publishing.
 */
const normalizeFields = (_key: string, value: unknown) =>
  isRecord(value)
    ? Object.fromEntries(
        Object.entries(value)
          .filter(
            ([name, field]) =>
              field !== undefined && field !== null && field !== '' && !SERVER_FIELDS.includes(name),
          )
          .sort(([one], [other]) => (one < other ? -1 : 1)),
      )
    : value
