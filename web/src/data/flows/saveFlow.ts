import { deleteDoc, deleteField, doc, serverTimestamp, setDoc, updateDoc } from 'firebase/firestore'
import type { Flow, FlowLink, FlowStep, StepOf } from '../../../../shared/flows/flow.ts'
import { toRecord } from '../../../../shared/stored.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { updateDocument } from '../../services/writeDocument.ts'
import { createLink } from './flowActions.ts'
import { flowsRef, type StoredFlow } from './flows.ts'

/**
 * Returns the auto-reply's id. Saving an existing auto-reply does not switch it on or off, since a colleague may have
 * paused it meanwhile.
 */
export async function saveFlow(
  wsId: string,
  { version, name, enabled, template, trigger, publicReply, publicReplies, likeComment, steps }: Flow,
  uid: string,
  existing: StoredFlow | null = null,
): Promise<string> {
  const flowRef = existing ? doc(flowsRef(wsId), existing.id) : doc(flowsRef(wsId))
  const fields = {
    version,
    name,
    template,
    trigger: { ...trigger, armedAt: chooseArmedAt(trigger, existing) },
    publicReply,
    publicReplies,
    likeComment,
  }
  if (existing) {
    const stepsWithCodes = await createLinkCodes(wsId, flowRef.id, steps)
    // Older versions stored the trigger's channels in `channelIds`.
    await updateDocument(flowRef, { ...fields, steps: stepsWithCodes, channelIds: deleteField() })
    return flowRef.id
  }

  const lacksCodes = steps.some(lacksLinkCode)
  const creation = setDoc(flowRef, {
    ...fields,
    steps,
    // Codes can only be created for a stored auto-reply, which must not answer anybody before it has them all.
    enabled: enabled && !lacksCodes,
    createdBy: uid,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  })
  try {
    await requireDelivery(creation)
    if (lacksCodes) {
      const stepsWithCodes = await createLinkCodes(wsId, flowRef.id, steps)
      await requireDelivery(
        updateDoc(flowRef, { steps: stepsWithCodes, enabled, updatedAt: serverTimestamp() }),
      )
    }
    return flowRef.id
  } catch (failure) {
    // Otherwise, the next press would create a second one.
    deleteDoc(flowRef).catch(() => {})
    throw failure
  }
}

const lacksLinkCode = (step: FlowStep): step is StepOf<'message'> & { link: FlowLink } =>
  step.type === 'message' && step.link !== null && !step.link.code

async function createLinkCodes(wsId: string, flowId: string, steps: FlowStep[]): Promise<FlowStep[]> {
  const result = [...steps]
  for (const [stepIndex, step] of steps.entries()) {
    if (!lacksLinkCode(step)) continue
    const { code } = await createLink({ wsId, flowId, stepIndex, url: step.link.url })
    result[stepIndex] = { ...step, link: { ...step.link, code } }
  }
  return result
}

/**
 * When an auto-reply for "the next post" began to wait, or was last saved while waiting. Once it has found a post, the
 * time must stay the same. With a new time, the auto-reply would wait for another post.
 */
function chooseArmedAt({ postIds }: Flow['trigger'], existing: StoredFlow | null): unknown {
  if (postIds !== 'next') return null
  const hasFoundPost =
    existing?.trigger.postIds === 'next' &&
    Object.values(toRecord(existing.resolvedPosts)).some((post) => toRecord(post).postId)
  return hasFoundPost ? existing.trigger.armedAt : serverTimestamp()
}
