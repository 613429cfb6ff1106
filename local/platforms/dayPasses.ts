/*
 * Simulates the passing of a day by moving the dates stored in a conversation and its messages
 * back 24 hours, while the clock stays as it is.
 */
import { isRecord } from '../../shared/stored.ts'
import { type RecordData, setRecord } from '../documents/records.ts'
import type { RecordServices } from '../services.ts'

const DAY_MS = 86_400_000

/** Makes all of a conversation a day older, as if nothing had been written since. */
export function letDayPass({ records }: RecordServices, conversationPath: string): void {
  const conversation = records.get(conversationPath)
  if (!conversation) return
  const messages = `${conversationPath}/messages`
  // One commit moves everything together, so the conversation and its messages keep their
  // distances in time.
  records.commit([
    setRecord(conversationPath, dayOlder(conversation) as RecordData),
    ...records
      .list(messages)
      .map(({ id, ...message }) => setRecord(`${messages}/${id}`, dayOlder(message) as RecordData)),
  ])
}

/**
 * Descends into nested records, so dates at deeper levels move too; other values stay unchanged.
 */
function dayOlder(value: unknown): unknown {
  if (value instanceof Date) return new Date(value.getTime() - DAY_MS)
  if (!isRecord(value)) return value
  return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, dayOlder(entry)]))
}
