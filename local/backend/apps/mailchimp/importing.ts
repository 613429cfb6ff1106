/*
 * Previews and runs the import of a Mailchimp list into a workspace's contacts. Both operations go
 * through the list in batches, but the preview only counts, while a run saves people with
 * importList. A run starts by storing a record as `running`, and finishImport closes it as `done`
 * or `failed`. That record also serves as the lock, since a new run is refused while one is
 * `running`. A stopped server leaves it behind, so failInterruptedImports has to close it before
 * the workspace can import again.
 */
import {
  isMailchimpImport,
  MAILCHIMP_COUNTS,
  type MailchimpCounts,
  type MailchimpImportPreview,
  type MailchimpImportResult,
} from '../../../../shared/apps/mailchimp.ts'
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import type { SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { STANDARD_FIELD_TEXTS, STANDARD_FIELDS } from '../../../../shared/inbox/standardFields.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { mergeRecord, newId, type RecordData, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Fields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import { workspaceLocaleOf } from '../../../language.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { type Call, type OperationsOf, refuse, refuseWith, requireOwner } from '../../call.ts'
import { buildPersonWrites } from '../../inbox/contactImport/buildPersonWrites.ts'
import { createTagFinder } from '../../inbox/contactImport/createTagFinder.ts'
import { buildFieldWrites } from '../../inbox/contactImport/importFields.ts'
import { importPathOf, requireImporter } from '../../inbox/contactImport/importRecord.ts'
import { buildStandardFieldWrites } from '../../inbox/contactImport/standardFields.ts'
import { REFUSALS } from '../refusals.ts'
import { requireList } from './connection.ts'
import {
  hasIpForPhone,
  isAddedByHand,
  type ListPerson,
  type OpenList,
  openMailchimpList,
} from './openMailchimpList.ts'

export const importing = {
  previewMailchimpImport(call) {
    const { workspace } = requireImporter(call, requireOwner)
    const list = requireList(call, workspace, call.argument.listId)
    return buildPreview(call, workspace, openMailchimpList(call, workspace, list))
  },

  runMailchimpImport(call) {
    const { workspace, uid } = requireImporter(call, requireOwner)
    const { records, clock } = call
    const list = requireList(call, workspace, call.argument.listId)
    if (!call.argument.confirmed) refuse('Confirm that these people asked for your emails.')
    if (getWorkspaceFlags(records, workspace).isSuspended) refuseWith(call, REFUSALS, 'suspended')
    // The first check works on the stored fields and narrows the list cheaply. isRunning then
    // keeps only Mailchimp imports, so other kinds don't block this one.
    if (records.list(collectionPath(workspace, 'imports'), isStoredAsRunning).some(isRunning)) {
      refuseWith(call, REFUSALS, 'isMoving')
    }
    const path = importPathOf(workspace, newId())
    const startedAt = new Date(clock.now())
    const run = { from: 'mailchimp', status: 'running', startedAt, startedBy: uid, listName: list.name }
    // Stored before the list is opened, so that a failure there is recorded too. Nothing is
    // awaited between the check above and this line, so no other call can slip in between.
    records.set(path, { ...run, attestedBy: uid, attestedAt: startedAt })
    try {
      const { result, counts } = importList(call, path, uid, openMailchimpList(call, workspace, list))
      finishImport(call, path, { status: 'done', result, counts })
      return { result }
    } catch (error) {
      // Closes the record first, as it would otherwise block later imports, and then lets the
      // caller see the error.
      finishImport(call, path, { status: 'failed' })
      throw error
    }
  },
} satisfies Partial<OperationsOf<AppOperations>>

const isStoredAsRunning = (_id: string, { status }: Fields) => status?.stringValue === 'running'
const isRunning = (stored: RecordData) => isMailchimpImport(stored) && stored.status === 'running'

function finishImport({ records, clock }: RecordServices, path: string, outcome: RecordData): void {
  records.merge(path, { ...outcome, finishedAt: new Date(clock.now()) })
}

/**
 * Can't tell an interrupted run from a live one, so it may only be called while no import is in
 * progress, such as at startup.
 */
export function failInterruptedImports(services: Services): void {
  for (const { id: wsId } of services.records.list('workspaces')) {
    const imports = collectionPath(`workspaces/${wsId}`, 'imports')
    for (const { id } of services.records.list(imports, isStoredAsRunning).filter(isRunning)) {
      finishImport(services, `${imports}/${id}`, { status: 'failed', error: 'interrupted' })
    }
  }
}

const COUNT_OF_REASON: Partial<Record<SkippedReason, keyof MailchimpCounts>> = {
  unsubscribed_in_file: 'unsubscribed',
  complained_in_file: 'unsubscribed',
  unsubscribed_here: 'keptUnsubscribed',
  bounced_in_file: 'cleaned',
  bounced_here: 'cleaned',
  pending_here: 'pending',
  dm_collected: 'pending',
}

/**
 * No reason to skip the person means `subscribed`, and `bounced_here` gives `cleaned`. A reason
 * outside the table gives `pending` or `other`, depending on the member's status in Mailchimp.
 * Everybody gets exactly one count.
 */
function chooseCount({ reason, member }: ListPerson): keyof MailchimpCounts {
  if (!reason) return 'subscribed'
  return COUNT_OF_REASON[reason] ?? (member.status === 'pending' ? 'pending' : 'other')
}

function buildPreview({ records }: Services, workspace: string, list: OpenList): MailchimpImportPreview {
  const counts = Object.fromEntries(MAILCHIMP_COUNTS.map((name) => [name, 0])) as MailchimpCounts
  const tags = new Map<string, number>()
  for (const { people, invalid, duplicate } of list.batches()) {
    counts.invalid += invalid
    counts.duplicate += duplicate
    counts.contacts += people.length
    for (const person of people) {
      counts[chooseCount(person)]++
      if (isAddedByHand(person.member)) counts.addedByHand++
      if (hasIpForPhone(person.member)) counts.ipInPhone++
      // The set makes a tag count once per person, even if the row repeats it.
      for (const name of new Set(person.row.tags)) tags.set(name, (tags.get(name) ?? 0) + 1)
    }
  }
  const texts = STANDARD_FIELD_TEXTS[workspaceLocaleOf(records, workspace)]
  // Targets that aren't standard fields are dropped here. The workspace's own fields come from
  // `list.fields` below.
  const standard = list.mapping.flatMap((target) => parseOption(target, STANDARD_FIELDS) ?? [])
  return {
    counts,
    fields: [
      ...standard.map((key) => ({ key, label: texts[`contacts.field.${key}`] })),
      ...list.fields.map(({ key, column }) => ({ key, label: list.headers[column] ?? key })),
    ],
    tags: Array.from(tags, ([name, n]) => ({ name, n })),
  }
}

/**
 * If a batch can't be saved, its people count as `failed`, and the next batches are still imported. `cleaned` is
 * Mailchimp's word for bounced addresses.
 */
function importList(
  call: Call,
  path: string,
  uid: string,
  list: OpenList,
): { result: MailchimpImportResult; counts: Pick<MailchimpCounts, 'invalid' | 'cleaned'> } {
  const { records, clock } = call
  const workspace = workspaceOf(path)
  const at = new Date(clock.now())
  // Fields are saved before the people who have values for them. This is outside the `try` below,
  // so a failure here ends the whole run and not just one batch.
  records.commit([
    ...buildFieldWrites(call, workspace, list, list.fields, uid),
    ...buildStandardFieldWrites(call, workspace, list.mapping, uid),
  ])
  let result: MailchimpImportResult = { created: 0, merged: 0, consents: 0, failed: 0 }
  const counts = { invalid: 0, cleaned: 0 }
  for (const { people, invalid } of list.batches()) {
    counts.invalid += invalid
    counts.cleaned += people.filter((person) => chooseCount(person) === 'cleaned').length
    // Tag writes join the batch's own `writes`. A finder shared between batches could hand out
    // tags whose commit had failed.
    const findTags = createTagFinder(records, workspace, uid, at)
    const writes: Write[] = []
    const newPeople = people.filter(({ known }) => known.contacts.length === 0)
    // A copy, so a batch that fails leaves the totals alone. With 10 created so far and a batch of
    // 5 people, 3 of them new, `created` becomes 13 and `merged` grows by 2.
    const nextResult = {
      ...result,
      created: result.created + newPeople.length,
      merged: result.merged + people.length - newPeople.length,
      consents: result.consents + people.filter(({ reason }) => !reason).length,
    }
    try {
      for (const { row, known, reason } of people) {
        const tags = findTags(row.tags, writes)
        writes.push(
          ...buildPersonWrites({ workspace, importId: idInPath(path), at, row, reason, tags }, known),
        )
      }
      // Progress is part of the same commit as the people, so the stored totals never include
      // anybody who wasn't saved.
      records.commit([...writes, mergeRecord(path, { movedAt: new Date(clock.now()), result: nextResult })])
      result = nextResult
    } catch (error) {
      console.error(`[local] ${path}`, error)
      // Changes the current totals, which the next batch copies, so the number reaches the record
      // with the next commit or at the end of the run.
      result.failed += people.length
    }
  }
  return { result, counts }
}
