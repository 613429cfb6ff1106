import {
  collection,
  deleteDoc,
  deleteField,
  doc,
  serverTimestamp,
  setDoc,
  updateDoc,
} from 'firebase/firestore'
import type { Flow, FlowStep, FlowTrigger } from '../../../../shared/flows/flow.ts'
import { recordOf } from '../../../../shared/stored.ts'
import { db } from '../../services/database.ts'
import { delivered, isQueued } from '../../services/delivered.ts'
import { createLink } from './flowActions.ts'
import type { StoredFlow } from './flows.ts'

/**
 * Stores the automation of a form and gives its id. It takes the place of `existing`, which stays on or off, since
 * somebody may have switched it meanwhile; without that it is a new one.
 */
export async function saveFlow(
  wsId: string,
  flow: Flow,
  uid: string,
  existing: StoredFlow | null = null,
): Promise<string> {
  const flows = collection(db, 'workspaces', wsId, 'flows')
  const { version, name, enabled, template, publicReply, publicReplies, likeComment, steps } = flow
  const trigger = { ...flow.trigger, armedAt: armedAt(flow, existing) }
  const updatedAt = serverTimestamp()
  const fields = { version, name, template, publicReply, publicReplies, likeComment, updatedAt }

  if (existing) {
    const codedSteps = await withLinkCodes(wsId, existing.id, steps)
    const changes = {
      ...fields,
      ...triggerChanges(trigger, existing.trigger),
      steps: codedSteps,
      // Where older documents kept the trigger's channels.
      channelIds: deleteField(),
    }
    await delivered(updateDoc(doc(flows, existing.id), changes))
    return existing.id
  }

  const created = doc(flows)
  const whole = { ...fields, trigger, steps, enabled, createdBy: uid, createdAt: serverTimestamp() }
  if (!steps.some(lacksLinkCode)) {
    await delivered(setDoc(created, whole))
    return created.id
  }
  // A link's code belongs to a stored automation, which must not answer anybody before it has its codes.
  try {
    await kept(setDoc(created, { ...whole, enabled: false }))
    const codedSteps = await withLinkCodes(wsId, created.id, steps)
    await kept(updateDoc(created, { steps: codedSteps, enabled, updatedAt: serverTimestamp() }))
  } catch (failure) {
    deleteDoc(created).catch(() => {})
    throw failure
  }
  return created.id
}

/** The fields of a trigger one by one, so that unknown ones stay. Those that only the former one has go. */
const triggerChanges = (trigger: FlowTrigger, former: FlowTrigger): Record<string, unknown> =>
  Object.fromEntries(
    Object.keys({ ...former, ...trigger }).map((field) => [
      `trigger.${field}`,
      field in trigger ? trigger[field as keyof FlowTrigger] : deleteField(),
    ]),
  )

/** Waits until the server has the write, or it is clear that there is no connection now. */
const kept = (write: Promise<void>): Promise<void> =>
  delivered(write).catch((failure) => {
    if (!isQueued(failure)) throw failure
  })

/** An automation for the next post answers on posts from then on, and keeps the one that it has found. */
function armedAt({ trigger }: Flow, existing: StoredFlow | null): unknown {
  if (trigger.postIds !== 'next') return null
  return needsArming(existing) ? serverTimestamp() : existing?.trigger.armedAt
}

const needsArming = (flow: Flow | null): boolean =>
  flow?.trigger.postIds !== 'next' ||
  !Object.values(recordOf(flow.resolvedPosts)).some((post) => recordOf(post).postId)

const lacksLinkCode = (step: FlowStep): boolean =>
  step.type === 'message' && step.link !== null && !step.link.code

async function withLinkCodes(wsId: string, flowId: string, steps: FlowStep[]): Promise<FlowStep[]> {
  const coded = [...steps]
  for (const [stepIndex, step] of steps.entries()) {
    if (step.type !== 'message' || !step.link || step.link.code) continue
    const { code } = await createLink({ wsId, flowId, stepIndex, url: step.link.url })
    coded[stepIndex] = { ...step, link: { ...step.link, code } }
  }
  return coded
}
