import { type DocumentReference, deleteField, doc, serverTimestamp } from 'firebase/firestore'
import type { Flow, FlowTrigger } from '../../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { toRecord } from '../../../../shared/stored.ts'
import { i18nError } from '../../i18n/errorText.ts'
import {
  changeDocument,
  createDocument,
  createReader,
  readFromServer,
  runServerTransaction,
} from '../../services/changeDocument.ts'
import { runBlockingUnload } from '../../services/runningWork.ts'
import { flowsRef, type StoredFlow } from './flows.ts'
import { createMissingLinkCodes, isHalfSaved, lacksLinkCode, reuseLinkCodes } from './linkCodes.ts'

const READER = createReader(
  (stored, id): StoredFlow => ({ ...normalizeFlow(stored), id }),
  'flows.err.notFound',
)

/**
 * `buildFlow` gets the server's version, or null for a new auto-reply, and is called several times. Saving does not
 * turn an existing auto-reply on or off. Pass `creatorUid` only for a new one.
 */
export const saveFlow = (
  wsId: string,
  flowId: string,
  buildFlow: (stored: StoredFlow | null) => Flow,
  creatorUid?: string,
): Promise<void> =>
  runBlockingUnload(async () => {
    const flowRef = doc(flowsRef(wsId), flowId)
    const existing = await readFromServer(flowRef, READER)
    if (!existing && !creatorUid) throw i18nError(READER.notFound, 'Somebody has deleted it.')
    const isNew = creatorUid !== undefined && (!existing || isHalfSaved(existing))
    const flow = buildFlow(isNew ? null : existing)
    const { enabled } = flow
    const steps = reuseLinkCodes(flow.steps, existing?.steps ?? [])
    if (!existing) {
      await createDocument(flowRef, {
        ...pickFormFields(flow),
        trigger: { ...flow.trigger, armedAt: chooseArmedAt(flow, null) },
        steps,
        // Link codes can only be created for a stored auto-reply, which must not answer anybody before it has them all.
        enabled: enabled && !steps.some(lacksLinkCode),
        createdBy: creatorUid,
        createdAt: serverTimestamp(),
        updatedAt: serverTimestamp(),
      })
    }
    const stepsWithCodes = await createMissingLinkCodes(wsId, flowId, steps).catch(async (failure) => {
      if (isNew) await deleteHalfSaved(flowRef).catch(() => {})
      throw failure
    })
    await changeDocument(flowRef, READER, (stored) => {
      const latest = buildFlow(isNew ? null : stored)
      return {
        ...pickFormFields(latest),
        ...buildTriggerChanges({ ...latest.trigger, armedAt: chooseArmedAt(latest, stored) }, stored.trigger),
        steps: reuseLinkCodes(latest.steps, [...stepsWithCodes, ...stored.steps]),
        // Older versions stored the trigger's channels here.
        channelIds: deleteField(),
        ...(isNew && { enabled }),
      }
    })
  })

const deleteHalfSaved = (flowRef: DocumentReference): Promise<void> =>
  runServerTransaction(async (transaction) => {
    const stored = READER.toItem(await transaction.get(flowRef))
    if (stored && isHalfSaved(stored)) transaction.delete(flowRef)
  })

const pickFormFields = ({ version, name, template, publicReply, publicReplies, likeComment }: Flow) => ({
  version,
  name,
  template,
  publicReply,
  publicReplies,
  likeComment,
})

/** Writes each field of the trigger on its own, so that fields that this build doesn't know are kept. */
const buildTriggerChanges = (trigger: FlowTrigger, former: FlowTrigger): Record<string, unknown> =>
  Object.fromEntries(
    Object.keys({ ...former, ...trigger }).map((field) => [
      `trigger.${field}`,
      field in trigger ? trigger[field as keyof FlowTrigger] : deleteField(),
    ]),
  )

/**
 * When an auto-reply for "the next post" began to wait, or was last saved while waiting. Once it has found a post, the
 * time must stay the same. With a new time, the auto-reply would wait for another post.
 */
function chooseArmedAt({ trigger }: Flow, existing: StoredFlow | null): unknown {
  if (trigger.postIds !== 'next') return null
  return needsArming(existing) ? serverTimestamp() : existing?.trigger.armedAt
}

const needsArming = (flow: Flow | null): boolean =>
  flow?.trigger.postIds !== 'next' ||
  !Object.values(toRecord(flow.resolvedPosts)).some((post) => toRecord(post).postId)
