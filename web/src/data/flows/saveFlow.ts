import {
  type DocumentReference,
  deleteDoc,
  deleteField,
  doc,
  getDocFromCache,
  serverTimestamp,
  setDoc,
  updateDoc,
  waitForPendingWrites,
} from 'firebase/firestore'
import type { Flow, FlowTrigger } from '../../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { recordOf } from '../../../../shared/stored.ts'
import { db } from '../../services/database.ts'
import { delivered, reached } from '../../services/delivered.ts'
import { holdingPage } from '../../services/pageWork.ts'
import { flowsOf, type StoredFlow } from './flows.ts'
import { isHalfSaved, lacksLinkCode, withLinkCodes } from './linkCodes.ts'

interface SavedFlow {
  id: string
  /** The last write. It lies on the device, and everything that needs a connection has been done. */
  written: Promise<void>
}

/**
 * Stores the automation of a form. `place` is the stored one that it replaces, which stays on or off, since somebody
 * may have switched it meanwhile; or the id of a new one, under which it can be saved again if something cuts it off.
 */
export const saveFlow = (
  wsId: string,
  flow: Flow,
  uid: string,
  place: StoredFlow | string,
): Promise<SavedFlow> => holdingPage(() => store(wsId, flow, uid, place))

async function store(wsId: string, flow: Flow, uid: string, place: StoredFlow | string): Promise<SavedFlow> {
  const flows = flowsOf(wsId)
  const { version, name, enabled, template, publicReply, publicReplies, likeComment, steps } = flow
  const trigger = { ...flow.trigger, armedAt: armedAt(flow, typeof place === 'string' ? null : place) }
  const updatedAt = serverTimestamp()
  const fields = { version, name, template, publicReply, publicReplies, likeComment, updatedAt }

  if (typeof place !== 'string') {
    // One that was made without a connection may still be on its way.
    if (steps.some(lacksLinkCode)) await reached(waitForPendingWrites(db))
    const changes = {
      ...fields,
      ...triggerChanges(trigger, place.trigger),
      steps: await withLinkCodes(wsId, place.id, steps),
      // Where older documents kept the trigger's channels.
      channelIds: deleteField(),
    }
    return { id: place.id, written: delivered(updateDoc(doc(flows, place.id), changes)) }
  }

  const created = await freePlace(doc(flows, place))
  const { id } = created
  const whole = { ...fields, trigger, steps, enabled, createdBy: uid, createdAt: serverTimestamp() }
  if (!steps.some(lacksLinkCode)) return { id, written: delivered(setDoc(created, whole)) }

  // A link's code belongs to a stored automation, which must not answer anybody before it has its codes.
  const undo = () => deleteDoc(created).catch(() => {})
  try {
    await reached(setDoc(created, { ...whole, enabled: false }))
    const codedSteps = await withLinkCodes(wsId, id, steps)
    const write = updateDoc(created, { steps: codedSteps, enabled, updatedAt: serverTimestamp() })
    write.catch(undo)
    return { id, written: delivered(write) }
  } catch (failure) {
    undo()
    throw failure
  }
}

/** The fields of a trigger one by one, so that unknown ones stay. Those that only the former one has go. */
const triggerChanges = (trigger: FlowTrigger, former: FlowTrigger): Record<string, unknown> =>
  Object.fromEntries(
    Object.keys({ ...former, ...trigger }).map((field) => [
      `trigger.${field}`,
      field in trigger ? trigger[field as keyof FlowTrigger] : deleteField(),
    ]),
  )

/** Somebody may have finished by hand what was cut off. Then it is theirs, and this becomes another one. */
async function freePlace(place: DocumentReference): Promise<DocumentReference> {
  const stored = await getDocFromCache(place).catch(() => null)
  return !stored?.exists() || isHalfSaved(normalizeFlow(stored.data())) ? place : doc(place.parent)
}

/** An automation for the next post answers on posts from then on, and keeps the one that it has found. */
function armedAt({ trigger }: Flow, existing: StoredFlow | null): unknown {
  if (trigger.postIds !== 'next') return null
  return needsArming(existing) ? serverTimestamp() : existing?.trigger.armedAt
}

const needsArming = (flow: Flow | null): boolean =>
  flow?.trigger.postIds !== 'next' ||
  !Object.values(recordOf(flow.resolvedPosts)).some((post) => recordOf(post).postId)
